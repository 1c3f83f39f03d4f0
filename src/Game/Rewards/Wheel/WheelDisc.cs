namespace Tolvane.QV.Rewards;

/// <summary>A wheel with its prizes, that turns until the wanted one lies below the pointer.</summary>
public sealed class WheelDisc : Widget
{
    const float Drawn = 840;
    const float PointerAt = 48;
    const float Turns = 5;
    const float Seconds = 4.5f;
    const float Kick = 16;

    /// <summary>As part of the side: no word reaches the lamps on the rim.</summary>
    const float Words = 0.152f;
    const string TickCue = "wheel-tick";

    readonly Widget disc = new();
    readonly Image pointer;
    readonly float step;
    Tween? turning;
    int lastTick;
    Action? stopped;

    /// <param name="prizes">Clockwise from the top.</param>
    public WheelDisc(string art, IEnumerable<(Sign Picture, bool Large, string Words)> prizes, float side)
    {
        Width = side;
        Height = side;
        var all = prizes.ToArray();
        step = 360f / all.Length;
        disc.Add(new Image(art, side) { Solid = false });
        for (var i = 0; i < all.Length; i++)
            disc.Add(Prize(all[i], (i + 0.5f) * step, side));
        pointer = new("wheel/pointer", side * 0.13f)
        {
            Anchor = new(0.5f, 0),
            Margin = new(0, side * (PointerAt / Drawn) - side * 0.078f, 0, 0),
            Pivot = new(0.5f, 0.3f),
            Solid = false,
        };
        Add(disc);
        Add(pointer);
        Add(new Tap(Hurry));
    }

    static Widget Prize((Sign Picture, bool Large, string Words) prize, float turn, float side) =>
        new()
        {
            Rotation = turn,
            Children =
            [
                new Label(prize.Words, Style.Value with { Size = side * 0.043f })
                {
                    Anchor = new(0.5f, 0),
                    Margin = new(0, side * 0.105f, 0, 0),
                    Width = side * Words,
                    Height = side * 0.09f,
                    Fits = true,
                    InTwo = true,
                },
                new Image(prize.Picture, side * (prize.Large ? 0.13f : 0.1f))
                {
                    Anchor = new(0.5f, 0),
                    Margin = new(0, side * (prize.Large ? 0.18f : 0.19f), 0, 0),
                    Solid = false,
                },
            ],
        };

    public bool Turning => turning is { Done: false };

    /// <param name="done">Runs when it has stopped.</param>
    public void TurnTo(int prize, Action done)
    {
        var from = disc.Rotation % 360;
        // Anywhere in its field but at the edges.
        var to = -360 * Turns - (prize + 0.5f) * step + Chance.ForShow.Range(-0.35f, 0.35f) * step;
        stopped = done;
        Turn(from, to, Seconds, Ease.OutCubic);
    }

    void Turn(float from, float to, float seconds, Ease ease) =>
        turning = Tween
            .Custom(this, seconds, u => Show(from + (to - from) * u))
            .Eased(ease)
            .RealTime()
            .Then(() => stopped?.Invoke());

    /// <summary>Who taps wants to know it now.</summary>
    void Hurry()
    {
        if (!Turning)
            return;
        turning!.Finish();
    }

    void Show(float rotation)
    {
        var speed = Math.Abs(rotation - disc.Rotation) / Math.Max(1e-3f, Time.RealDelta);
        disc.Rotation = rotation;
        var tick = (int)MathF.Floor(rotation / step);
        if (tick != lastTick)
        {
            SoundManager.PlaySound(TickCue, Math.Clamp(speed / 300, 0.25f, 1));
            pointer.Rotation = Kick;
        }
        else
            pointer.Rotation *= 0.8f;
        lastTick = tick;
    }
}
