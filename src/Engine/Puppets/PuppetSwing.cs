using System.Numerics;

namespace Tavolix.Engine;

/// <summary>Lets a soft part (an ear, a hat, a sleeve) stay behind when its carrier moves, and then settle like a spring.</summary>
struct PuppetSwing
{
    const float Pull = 330, Drag = 11;

    /// <summary>Units from the pivot to where the weight sits, alike for all parts.</summary>
    const float Reach = 90;
    const float Widest = 40;

    /// <summary>The longest time step of the spring, which becomes unstable beyond it.</summary>
    const float LongestStep = 1 / 30f;

    Vector2 lastPlace;
    float lastTurn;
    float angle;
    float speed;
    bool started;

    /// <summary>Degrees to add to the part's own turn.</summary>
    public float Follow(PuppetPart part, Vector2 place, float carrierTurn, float seconds)
    {
        if (started)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(carrierTurn + part.Turn));
            var aside = new Vector2(-sin * part.Tip.X - cos * part.Tip.Y, cos * part.Tip.X - sin * part.Tip.Y);
            angle -= part.Swing * (carrierTurn - lastTurn + float.RadiansToDegrees(Vector2.Dot(place - lastPlace, aside) / Reach));
            float step = MathF.Min(seconds, LongestStep);
            speed -= (Pull * angle + Drag * speed) * step;
            angle = Math.Clamp(angle + speed * step, -Widest, Widest);
        }
        lastPlace = place;
        lastTurn = carrierTurn;
        started = true;
        return angle;
    }
}
