namespace Tolvane.QV.Platform;

public sealed partial class Figure
{
    static readonly Rect shadowPage = new(-100, -30, 200, 60);
    static readonly Picture shadow = Art.FromSvg(
        "shadow",
        static () => """<ellipse rx="98" ry="28" fill="#2B1B33"/>""",
        shadowPage
    );

    /// <summary>Under a white flash the face can still be seen.</summary>
    const float FlashStrength = 0.6f;

    Color? flash;
    double flashEnd;
    Echoes? echoes;

    public Color Tint { get; set; } = Color.White;
    public Condition Condition { get; set; }
    public bool HasShadow { get; set; }

    /// <summary>Leaves fading copies behind while it moves.</summary>
    public bool GhostTrail
    {
        get => echoes is not null;
        set => echoes = value ? echoes ?? new() : null;
    }

    /// <summary>Shines for a moment, white unless a colour is given: a hit.</summary>
    public void Flash(Color? color = null, float seconds = 0.08f)
    {
        flash = color;
        flashEnd = Now + seconds;
    }

    double Now => RealTime ? Time.Real : Time.Now;

    protected override void Paint(Painter painter)
    {
        Settle();
        var page = FromPage;
        if (HasShadow)
            PaintShadow(painter);
        echoes?.Paint(painter, bones, page * World, World, Now);
        var flashing = Now < flashEnd;
        var tint = flashing && flash is { } color ? color * Tint : Tint;
        var dye = flashing && flash is null ? Condition.Struck : Condition;
        var dyed = dye == Condition.Struck ? tint.Fade(FlashStrength) : tint;
        for (var i = 0; i < bones.Slots.Length; i++)
        {
            var place = bones.Places[i] * page;
            if (place.GetDeterminant() == 0)
                continue;
            var slot = bones.Slots[i];
            // Stays below the dyed picture, which may not be ready when it is first needed.
            painter.Draw(slot.Picture, place, slot.Page, tint);
            if (dye != Condition.None)
                painter.Draw(slot.Dyed(dye), place, slot.Page, dyed);
        }
    }

    void PaintShadow(Painter painter)
    {
        var size = Unit * look.Page.X / 4 / 100;
        painter.Draw(shadow, Matrix3x2.CreateScale(size), shadowPage, Color.White.Fade(0.3f));
    }

    /// <summary>Earlier pictures of the figure, one every few hundredths of a second.</summary>
    sealed class Echoes
    {
        const int Count = 5;
        const double Every = 0.05;
        readonly Matrix3x2[][] places = new Matrix3x2[Count][];
        double last;
        int next;

        public void Paint(Painter painter, Skeleton bones, in Matrix3x2 place, in Matrix3x2 world, double now)
        {
            if (!Matrix3x2.Invert(world, out var back))
                return;
            if (now >= last + Every)
                Keep(bones, place, now);
            for (var age = Count - 1; age >= 0; age--)
            {
                var echo = places[(next + Count - 1 - age) % Count];
                if (echo is null || echo.Length != bones.Slots.Length)
                    continue;
                var tint = Palette.Violet.Fade(0.45f * (1 - age / (float)Count));
                for (var i = 0; i < echo.Length; i++)
                    painter.Draw(bones.Slots[i].Picture, echo[i] * back, bones.Slots[i].Page, tint);
            }
        }

        void Keep(Skeleton bones, in Matrix3x2 place, double now)
        {
            if (places[next]?.Length != bones.Slots.Length)
                places[next] = new Matrix3x2[bones.Slots.Length];
            for (var i = 0; i < bones.Slots.Length; i++)
                places[next][i] = bones.Places[i] * place;
            next = (next + 1) % Count;
            last = now;
        }
    }
}
