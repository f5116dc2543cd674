/*
 * Loops the idle animation and breaks it with one click animation after each random wait, for as
 * long as Life lets the waits go on.
 */
namespace Tavolix.UiMenus;

/// <summary>Lets a button's picture hop every ten seconds or so, to catch the eye.</summary>
public sealed class MenuBtnAnim : Component
{
    const int LeastDelay = 10, MostDelay = 14, RestMs = 100;

    public string clickAnimation = "click", idleAnimation = "idle";

    public required Puppet Graphic { get; init; }

    protected override void OnFirstRun() => Run().Forget();

    async Task Run()
    {
        // The length counts as seconds here and Wait.Ms takes milliseconds: 1.2 gives 1200, so
        // idling resumes after 1300.
        int animationDuration = (int)(Graphic.Length(clickAnimation) * 1000);
        while (true)
        {
            Graphic.Play(idleAnimation, loop: true);
            await Wait.Seconds(RandomSource.Shared.Range(LeastDelay, MostDelay + 1), Life);
            Graphic.Play(clickAnimation);
            await Wait.Ms(animationDuration + RestMs, Life);
        }
    }
}
