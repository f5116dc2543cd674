/*
 * Shows one stage of the race and plays the move that follows a level. InitStage rebuilds the
 * crowd, hides the pots already left and writes the counters. MoveToNextStage or MoveToLoseStage
 * then sends the figures off and completes when the show is over. Neither changes CurrentStage, so
 * InitStage must be called again to show the next stage as the current one.
 */
using System.Numerics;

namespace Tavolix.Events;

/// <summary>Shows a run: the pots, the crowd on one of them and the two counters, and the crowd's move after a level.</summary>
public sealed partial class VurIdaAvatarManager : Component
{
    /// <summary>
    /// An upper bound on the stage's own number; the largest in the table is 18.
    /// </summary>
    const int MostFigures = 25;
    /// <summary>
    /// Jumps end by 1 + 0.75 = 1.75 seconds, when the first fall may start. The last splash comes
    /// by 2.25 + 0.75 = 3, and only then do the counters run.
    /// </summary>
    const float MoveSeconds = 3, CountSeconds = 0.5f;

    static readonly Curve valueCurve = Curve.EaseInOut, scaleCurve = Curve.Of((0, 1), (0.45f, 1.35f), (1, 1));

    public required Node VurIdaAvatarContainer { get; init; }
    public required IReadOnlyList<VurIdaVisual> VurIdaVisualArray { get; init; }
    public required Label TextStage { get; init; }
    public required Label TextPeople { get; init; }
    public int CurrentStage { get; private set; }
    /// <summary>The player is the first.</summary>
    public VurIdaAvatar[] VurIdaAvatarArray { get; private set; } = [];

    /// <summary>
    /// Wraps to 0 after the last stage, so the index stays within the table.
    /// </summary>
    int NextStage => (CurrentStage + 1) % VurIdaStage.All.Count;
    VurIdaStage CurrentVurIdaStage => VurIdaStage.All[CurrentStage];
    VurIdaStage NextVurIdaStage => VurIdaStage.All[NextStage];
    VurIdaVisual CurrentVurIdaVisual => VurIdaVisualArray[CurrentStage];
    /// <summary>
    /// Zero if the save holds no number for this stage.
    /// </summary>
    int CurrentPeople => VurIdaDataSave.Instance.PeoplePerStage.ElementAtOrDefault(CurrentStage);
    int NextPeople => VurIdaDataSave.Instance.PeoplePerStage.ElementAtOrDefault(NextStage);

    public void InitStage(int stage)
    {
        CurrentStage = Math.Clamp(stage, 0, VurIdaManager.LastStage);
        foreach (var figure in VurIdaAvatarArray) figure.Node.DestroyNow();
        VurIdaAvatarArray = new VurIdaAvatar[Math.Min(CurrentVurIdaStage.MaxAvatar, MostFigures)];
        for (int i = 0; i < VurIdaAvatarArray.Length; i++)
        {
            var figure = VurIdaAvatar.Build(VurIdaAvatarContainer);
            VurIdaAvatarArray[i] = figure;
            figure.Init(i);
            figure.InitPosition(CurrentVurIdaStage);
        }
        // The highest on the screen comes forward first, so the lowest ends in front. That is the
        // player, at -46 from the lid's middle, while the crowd reaches down to -32 at the same
        // scale.
        foreach (var figure in VurIdaAvatarArray.OrderByDescending(it => it.Position.Y)) figure.Node.ToFront();
        for (int i = 0; i < VurIdaVisualArray.Count; i++)
        {
            VurIdaVisualArray[i].Node.IsActive = i >= CurrentStage;
            VurIdaVisualArray[i].SetFade(0);
        }
        Count(0);
    }

    /// <summary>The player leads the crowd to the next pot, and the last few fall.</summary>
    public async Task MoveToNextStage()
    {
        // The last indices fall: of 18 figures with 4 drop points, 14 to 17 go, and the 14 left
        // match the next stage.
        Move(firstToFall: VurIdaAvatarArray.Length - CurrentVurIdaStage.DropCount);
        await Wait.Seconds(MoveSeconds, Life);
        _ = Tween.Run(0f, 1f, CountSeconds, Count, Ease.Linear, this);
        await Wait.Seconds(CountSeconds, Life);
        // The tween lasts as long as the wait, so this leaves it a frame to write its last value.
        await Wait.Frame(Life);
    }

    /// <summary>The crowd jumps on without the first few, of whom the player is one.</summary>
    public async Task MoveToLoseStage()
    {
        // Index 0 falls too, and takes the first drop point. The counters are left as they are.
        Move(firstToFall: 0);
        await Wait.Seconds(MoveSeconds + CountSeconds, Life);
        await Wait.Frame(Life);
    }

    void Move(int firstToFall)
    {
        var random = RandomSource.Shared;
        foreach (var figure in VurIdaAvatarArray) figure.SetupJump(NextVurIdaStage);
        // Landing places are random, so all must be set before this sort. Order 0 is the furthest
        // back.
        foreach (var (order, figure) in VurIdaAvatarArray.OrderByDescending(it => it.EndPosition.Y).Index()) figure.EndJumpSiblingIndex = order;
        foreach (var figure in VurIdaAvatarArray)
        {
            // Negative for those ahead of the fallers, and DropCount or more for those behind
            // them; both jump.
            int drop = figure.Index - firstToFall;
            if (drop >= 0 && drop < CurrentVurIdaStage.DropCount)
                figure.DropOut(random.Range(1.75f, 2.25f), CurrentVurIdaStage.GetDropPoint(drop), Splash);
            else figure.JumpToStage(figure.IsPlayer ? 0 : random.Range(0.5f, 1));
        }
        CurrentVurIdaVisual.SetFadeOut(MoveSeconds);
    }

    /// <summary>Writes the counters on their way from this stage to the next.</summary>
    void Count(float progress)
    {
        float share = Math.Clamp(valueCurve.At(progress), 0, 1);
        TextStage.Text = $"{Between(CurrentStage, NextStage)}/{VurIdaManager.LastStage}";
        TextPeople.Text = $"{Between(CurrentPeople, NextPeople)}/{VurIdaManager.Racers}";
        TextStage.Node.LocalScale = TextPeople.Node.LocalScale = new Vector3(scaleCurve.At(progress));

        // Rounds to whole numbers: from 100 to 80 at a share of 0.25 it shows 95.
        int Between(int from, int to) => (int)MathF.Round(float.Lerp(from, to, share));
    }
}
