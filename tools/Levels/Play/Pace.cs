namespace Tavolix.Levels.Play;

/// <summary>The seconds that the patient player takes, in the head as on the real board.</summary>
static class Pace
{
    public const double Glance = 0.35, Surprise = 0.5, BetweenTaps = 0.15, Landing = 0.25;
    /// <summary>One move, with the frames that the pointer needs.</summary>
    public const double Move = Glance + BetweenTaps + Landing + 0.07;
    /// <summary>What is left of a refill when the move that caused it has landed.</summary>
    public const double Refill = 0.95;
    /// <summary>A grill whose lid will shut in less time is left alone.</summary>
    public const float LidSeconds = 4;
}
