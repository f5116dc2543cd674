/*
 * Stores a run's stage, the number of people left at each stage and the avatars and frames to
 * show, which ReInitEvent draws afresh at random.
 */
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
    public void ReInitEvent()
    {
        var random = RandomSource.Shared;
        OldLevel = 0;
        CurrentStage.Value = 0;
        int last = PeoplePerStage.Length - 1;
        PeoplePerStage[0] = 100;
        PeoplePerStage[last] = random.Range(9, 15);
        // Both ends are set first, because each stage between them moves 20 to 40 percent of the
        // way from the one before to the last. With 10 in the last and 0.3 drawn each time, 100 is
        // followed by 73 and then 54.
        for (int i = 1; i < last; i++)
            PeoplePerStage[i] = (int)MathF.Round(float.Lerp(PeoplePerStage[i - 1], PeoplePerStage[last], random.Range(0.2f, 0.4f)));
        for (int i = 0; i < UIAvatar.Length; i++) UIAvatar[i] = ProfileGlobalConfig.Instance.GetRandomAvatarIndex();
        for (int i = 0; i < UIFrame.Length; i++) UIFrame[i] = ProfileGlobalConfig.Instance.GetRandomFrameIndex();
    }
}
