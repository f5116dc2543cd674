using R3;

namespace Tavolix.PlayerState;

/// <summary>A run against a hundred others, of whom fewer are left at each stage.</summary>
public sealed class VurIdaDataSave : DataSave<VurIdaDataSave>
{
    public string LastLoseVurIda { get; set; } = "";
    public string LastClaimVurIda { get; set; } = "";
    public string LastStartVurIda { get; set; } = "";
    public bool IsStartEvent { get; set; }
    public int OldLevel { get; set; }
    public ReactiveProperty<int> CurrentStage { get; set; } = new();
    public int[] PeoplePerStage { get; set; } = new int[8];
    public int[] UIAvatar { get; set; } = new int[25];
    public int[] UIFrame { get; set; } = new int[25];

    /// <summary>Prepares a new run; whoever starts it also saves.</summary>
    public void ReInitEvent() => throw new NotImplementedException();
}
