namespace Tolvane.QV.Battle;

/// <summary>
/// The animation for the offer of unlimited speed and taps. It shows a running hero, and a hand that taps on zombies.
/// </summary>
sealed class RacingScene : Widget
{
    const float RunSpeed = 2.6f;
    const float LeanDegrees = -9;
    const float PressSeconds = 0.1f;
    const float RestSeconds = 0.45f;

    readonly FigureView victim;
    readonly PointingHand hand;
    readonly Node burst;

    /// <param name="height">The height of the window in which the animation is shown.</param>
    public RacingScene(float height)
    {
        var ground = height * -0.03f;
        var runner = new FigureView("heroes/02-squirrel")
        {
            FigureHeight = height * 0.84f,
            Anchor = new(0.5f, 1),
            Position = new(-height * 0.34f, ground),
        };
        runner.Figure.Play("walk", true, RunSpeed);
        runner.Figure.Rotation = LeanDegrees;
        victim = new("enemies/01-shambler")
        {
            FigureHeight = height * 0.6f,
            Anchor = new(0.5f, 1),
            Position = new(height * 0.46f, ground),
        };
        var burstView = new WorldView
        {
            Magnification = victim.Magnification,
            Width = 1,
            Height = 1,
            Anchor = new(0.5f, 1),
            Position = victim.Position,
        };
        burst = burstView.Show(
            new Node
            {
                Active = false,
                Position = new(0, 0.8f),
                Children =
                [
                    new PictureEffect("effects/zombie-splat", 2)
                    {
                        UsesRealTime = true,
                        DurationSeconds = RestSeconds,
                        ScaleRange = (0.3f, 1),
                    },
                    new FrameSprite("effects/explosion", 2.4f, RestSeconds) { UsesRealTime = true },
                ],
            }
        );
        hand = new(height * 0.34f)
        {
            Pulses = false,
            Anchor = new(0.5f, 0.5f),
            Position = new(height * 0.6f, height * 0.14f),
        };
        foreach (var part in (Widget[])[new SpeedLines(), runner, victim, burstView, hand])
            Add(part);
        Components = [new Tapping(this)];
    }

    sealed class Tapping(RacingScene scene) : Component
    {
        protected override void OnEnable() => Run(Tap());

        IEnumerator<Wait> Tap()
        {
            while (true)
            {
                scene.victim.Active = true;
                scene.burst.Active = false;
                scene.victim.Figure.Play("walk", true);
                yield return Wait.RealSeconds(RestSeconds);
                scene.hand.ScaleTo(0.8f, PressSeconds).InRealTime();
                yield return Wait.RealSeconds(PressSeconds);
                scene.victim.Active = false;
                scene.burst.Active = true;
                scene.hand.ScaleTo(1, PressSeconds).InRealTime();
                yield return Wait.RealSeconds(RestSeconds);
            }
        }
    }

    /// <summary>The lines that move past the hero to show the speed.</summary>
    sealed class SpeedLines : Widget
    {
        const int Rows = 9;
        const float Thickness = 7;
        const float Speed = 1.9f;

        protected override void Paint(Painter painter)
        {
            for (var row = 0; row < Rows; row++)
            {
                // Let the lines start at different times and move at different speeds.
                var progress = (float)((Time.RealSeconds * Speed * (1 + row % 3 * 0.25) + row * 0.37) % 1);
                var length = Size.X * (0.14f + row * 5 % Rows * 0.02f);
                painter.Fill(
                    new(Size.X - progress * (Size.X + length), Size.Y * (row + 0.5f) / Rows, length, Thickness),
                    Color.White.MultiplyAlpha(0.55f),
                    Thickness / 2
                );
            }
        }
    }
}
