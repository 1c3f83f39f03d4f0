namespace Tolvane.QV.Rewards;

/// <summary>A wheel with prizes that spins and stops at a given prize.</summary>
public sealed class WheelDisc : Widget
{
    const float DrawnSize = 840;
    const float PointerY = 48;
    const float FullTurns = 5;
    const float SpinSeconds = 4.5f;
    const float PointerKick = 16;

    /// <summary>
    /// The maximum width of the labels, as a share of the wheel's width. Wider labels would cover the lamps on the rim.
    /// </summary>
    const float MaxTextWidth = 0.152f;
    const string TickCue = "wheel-tick";

    readonly Widget disc = new();
    readonly Image pointer;
    readonly float step;
    Tween? spin;
    int lastTick;
    Action? onStopped;

    /// <summary>Creates the wheel.</summary>
    /// <param name="picture">The picture of the wheel.</param>
    /// <param name="prizes">The prizes, clockwise from the top.</param>
    /// <param name="side">The width and height of the wheel.</param>
    public WheelDisc(string picture, IEnumerable<(Icon Picture, bool Large, string Text)> prizes, float side)
    {
        Width = side;
        Height = side;
        var all = prizes.ToArray();
        step = 360f / all.Length;
        disc.Add(new Image(picture, side) { BlocksTouches = false });
        for (var i = 0; i < all.Length; i++)
            disc.Add(CreatePrize(all[i], (i + 0.5f) * step, side));
        pointer = new("wheel/pointer", side * 0.13f)
        {
            Anchor = new(0.5f, 0),
            Margin = new(0, side * (PointerY / DrawnSize) - side * 0.078f, 0, 0),
            Pivot = new(0.5f, 0.3f),
            BlocksTouches = false,
        };
        Add(disc);
        Add(pointer);
        Add(new Tap(SkipSpin));
    }

    static Widget CreatePrize((Icon Picture, bool Large, string Text) prize, float angle, float side) =>
        new()
        {
            Rotation = angle,
            Children =
            [
                new Label(prize.Text, Style.Value with { Size = side * 0.043f })
                {
                    Anchor = new(0.5f, 0),
                    Margin = new(0, side * 0.105f, 0, 0),
                    Width = side * MaxTextWidth,
                    Height = side * 0.09f,
                    ShrinksToFit = true,
                    PrefersTwoLines = true,
                },
                new Image(prize.Picture, side * (prize.Large ? 0.13f : 0.1f))
                {
                    Anchor = new(0.5f, 0),
                    Margin = new(0, side * (prize.Large ? 0.18f : 0.19f), 0, 0),
                    BlocksTouches = false,
                },
            ],
        };

    public bool IsSpinning => spin is { IsDone: false };

    /// <summary>
    /// Plays the animation in which the wheel spins and stops at a prize, then calls <paramref name="onStopped"/>.
    /// <paramref name="prizeIndex"/> counts the prizes clockwise, from 0.
    /// </summary>
    public void SpinTo(int prizeIndex, Action onStopped)
    {
        var from = disc.Rotation % 360;
        // Stop at a random position within the prize's field, but not close to its edges.
        var to = -360 * FullTurns - (prizeIndex + 0.5f) * step + GameRandom.Cosmetic.Range(-0.35f, 0.35f) * step;
        this.onStopped = onStopped;
        Turn(from, to, SpinSeconds, Ease.OutCubic);
    }

    void Turn(float from, float to, float seconds, Ease ease) =>
        spin = Tween
            .Custom(this, seconds, u => Show(from + (to - from) * u))
            .Eased(ease)
            .InRealTime()
            .Then(() => onStopped?.Invoke());

    /// <summary>Stops the spinning wheel at its prize at once. Called when the player taps the wheel.</summary>
    void SkipSpin()
    {
        if (!IsSpinning)
            return;
        spin!.Finish();
    }

    void Show(float rotation)
    {
        var speed = Math.Abs(rotation - disc.Rotation) / Math.Max(1e-3f, Time.RealDeltaSeconds);
        disc.Rotation = rotation;
        var tick = (int)MathF.Floor(rotation / step);
        if (tick != lastTick)
        {
            SoundManager.PlaySound(TickCue, Math.Clamp(speed / 300, 0.25f, 1));
            pointer.Rotation = PointerKick;
        }
        else
            pointer.Rotation *= 0.8f;
        lastTick = tick;
    }
}
