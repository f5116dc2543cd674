namespace Tavolix.Foundation;

/// <summary>A range of whole numbers, both ends included.</summary>
public struct IntRange(int min, int max)
{
    public int m_Min = min;
    public int m_Max = max;

    public readonly int GetRandomValue() => m_Min == m_Max ? m_Min : RandomSource.Shared.Range(m_Min, m_Max + 1);
}

/// <summary>A range, both ends included, from which values of one decimal place are drawn.</summary>
public struct FloatRange(float min, float max)
{
    const float Tolerance = 1e-5f;

    public float m_Min = min;
    public float m_Max = max;

    public readonly float GetRandomValue() =>
        Math.Abs(m_Max - m_Min) < Tolerance ? m_Min : MathF.Round(RandomSource.Shared.Range(m_Min, m_Max) * 10) / 10;
}
