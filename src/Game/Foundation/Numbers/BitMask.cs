using System.Text.Json.Serialization;

namespace Tavolix.Foundation;

/// <summary>32 switches. An index counts modulo 32.</summary>
public sealed class BitMask(int mask)
{
#pragma warning disable IDE1006 // the name is a key in stored files
    [JsonInclude] int m_Mask = mask;
#pragma warning restore IDE1006

    public BitMask() : this(0) { }

    public bool CheckIsTrue(int index) => (m_Mask & 1 << index) != 0;
    public void SetValue(int index, bool value) => m_Mask = value ? m_Mask | 1 << index : m_Mask & ~(1 << index);
    public void FlipValue(int index) => m_Mask ^= 1 << index;

    /// <summary>Sets all below, and clears all others.</summary>
    public void SetTrueBelow(int index) => m_Mask = (1 << index) - 1;

    /// <summary>The lowest switch that is on, as a power of two; 0 when none is.</summary>
    public int GetLowestTrue() => m_Mask & -m_Mask;
}
