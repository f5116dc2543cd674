/*
 * Gives the developer panel a status line for the race, a reset button and a probe for combined
 * reactive values. Build hangs the probe on the section's own node and runs its Setup before the
 * number field can drive level.
 */
using R3;

namespace Tavolix.Events;

/// <summary>The race's section of the developer panel.</summary>
static class VurIdaCheat
{
    static VurIdaManager Race => VurIdaManager.Instance;

    public static void Build(DeveloperSection section)
    {
        section.Status(static () => Race.IsStartEvent ? $"Stage {Race.CurrentStage.Value}" : "No run");
        var probe = section.Node.Add<TestGameReward>();
        probe.Setup();
        section.Number("Probe level", "Log rise", level => { probe.level.Value = level; });
        section.Button("Reset race", static () => Race.ResetVurIdaEvent(), Look.Warning);
    }
}

/// <summary>A probe for combined reactive values: logs its state whenever its level rises.</summary>
public sealed class TestGameReward : Component
{
    public readonly ReactiveProperty<int> level = new();
    public readonly ReactiveProperty<ModalVurIda.ModalState> state = new();

    /// <summary>
    /// Pairwise waits for a second value, so the state at subscription is only a baseline. Raising
    /// level from 0 to 3 logs once; lowering it to 1, or changing state alone, logs nothing.
    /// </summary>
    public void Setup() => state.CombineLatest(level, static (state, level) => (state, level)).Pairwise()
        .Where(static pair => pair.Current.level > pair.Previous.level)
        .Subscribe(static pair => Log.Info($"OnTestGameRewardObservableChange: {pair.Current.state} - {pair.Current.level}"))
        .RegisterTo(Life);
}
