/*
 * Gives developers two controls: one adds the entered amount of moon cakes, the other sets the
 * festival's saved data up anew.
 */
namespace Tavolix.Events;

/// <summary>The festival's section of the developer panel.</summary>
static class MoonCakeCheat
{
    public static void Build(DeveloperSection section)
    {
        section.Number("Amount", "Add cakes", static amount => PlayerResourceManager.Instance.AddResourceValue(CurrencyType.MoonCake, amount));
        section.Button("Reset event", static () => MoonCakeDataSave.Instance.ReInitData(), Look.Warning);
    }
}
