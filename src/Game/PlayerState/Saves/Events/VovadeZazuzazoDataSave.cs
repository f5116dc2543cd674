/*
 * Holds the position in the row, the last start time and a first-open flag; a reset clears
 * position and flag, leaves the time and saves.
 */
using R3;

namespace Tavolix.PlayerState;

/// <summary>A week's row of reward pans.</summary>
public sealed class VovadeZazuzazoDataSave : DataSave<VovadeZazuzazoDataSave>
{
    public ReactiveProperty<int> currentRewardIndex { get; set; } = new();
    public string LastStartServiceTime { get; set; } = "";
    public ReactiveProperty<bool> IsFirstOpenEvent { get; set; } = new();

    public void ResetVovadeZazuzazo()
    {
        currentRewardIndex.Value = 0;
        IsFirstOpenEvent.Value = false;
        this.SaveData();
    }
}
