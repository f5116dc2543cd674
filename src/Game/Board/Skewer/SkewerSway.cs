using System.Numerics;

namespace Tavolix.Board;

/// <summary>
/// Gives a skewer weight: it leans against its motion, gives way when it lands, and trembles when a neighbour does.
/// Looks only; it sleeps while nothing moves.
/// </summary>
public sealed class SkewerSway : Component
{
    const float HeldAngle = -5, LeanPerSpeed = 1.1f, MostLean = 16;
    const float LandingSpeed = -2.4f, LiftSpeed = 1.2f, LeapSpeed = 4, KnockSpeed = 130;

    Spring angle, stretch;
    float lastX;
    bool isHeld;

    /// <summary>What leans and stretches.</summary>
    public Node Graphic { get; set; } = null!;

    protected override void OnCreated() => IsEnabled = false;
    protected override void OnEnabled() => lastX = Node.Position.X;

    public void Lift() => Wake(held: true, LiftSpeed);
    public void LetGo() => Wake(held: false, 0);
    public void Leap() => Wake(held: false, LeapSpeed);
    public void Land() => Wake(held: false, LandingSpeed);

    /// <param name="side">Which side of the knock it stands on: 1 right, -1 left.</param>
    public void Knock(int side)
    {
        angle.Speed -= side * KnockSpeed;
        IsEnabled = true;
    }

    void Wake(bool held, float stretchSpeed)
    {
        isHeld = held;
        stretch.Speed += stretchSpeed;
        IsEnabled = true;
    }

    protected override void OnFrame()
    {
        float seconds = Time.Delta;
        if (seconds <= 0) return;
        float x = Node.Position.X, speed = (x - lastX) / seconds;
        lastX = x;

        float lean = Math.Clamp(-speed * LeanPerSpeed, -MostLean, MostLean) + (isHeld ? HeldAngle : 0);
        angle.Follow(lean, seconds, stiffness: 900, damping: 32);
        stretch.Follow(0, seconds, stiffness: 1500, damping: 36);
        if (!isHeld && speed == 0 && angle.IsAtRest(0.05f) && stretch.IsAtRest(0.001f))
        {
            angle = stretch = default;
            IsEnabled = false;
        }
        Graphic.Angle = angle.Value;
        Graphic.LocalScale = new Vector3(1 - stretch.Value * 0.7f, 1 + stretch.Value, 1);
    }

    struct Spring
    {
        public float Value, Speed;

        /// <summary>
        /// Swings on by the exact formula of a damped spring. Adding up small steps instead would make the swing grow from frame
        /// to frame once the frames are long enough.
        /// </summary>
        public void Follow(float target, float seconds, float stiffness, float damping)
        {
            float slowing = damping / 2, pace = MathF.Sqrt(stiffness - slowing * slowing);
            var (sin, cos) = MathF.SinCos(pace * seconds);
            float left = MathF.Exp(-slowing * seconds);
            float away = Value - target, push = (Speed + slowing * away) / pace;
            Value = target + left * (away * cos + push * sin);
            Speed = left * (Speed * cos - (pace * away + slowing * push) * sin);
        }

        public readonly bool IsAtRest(float near) => MathF.Abs(Value) < near && MathF.Abs(Speed) < near * 20;
    }
}
