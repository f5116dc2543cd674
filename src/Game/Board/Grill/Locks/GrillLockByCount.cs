namespace Tavolix.Board;

/// <summary>Says how many deliveries a grill still waits for.</summary>
public sealed class GrillLockByCount : LidSign
{
    public FilledSprite SpriteFill { get; set; } = null!;

    public void UpdateOrderUnlockCount(int current, int max)
    {
        TextHandler.SetText($"{current}");
        SpriteFill.FillAmount = max == 0 ? 1 : 1 - (float)current / max;
    }
}
