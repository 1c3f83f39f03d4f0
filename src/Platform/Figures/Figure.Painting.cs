namespace Tolvane.QV.Platform;

public sealed partial class Figure
{
    static readonly Rect shadowPage = new(-100, -30, 200, 60);
    static readonly Picture shadow = Art.FromSvg(
        "shadow",
        static () => """<ellipse rx="98" ry="28" fill="#2B1B33"/>""",
        shadowPage
    );

    /// <summary>The opacity of a white flash. It lets the face show through.</summary>
    const float FlashStrength = 0.6f;

    Color? flash;
    double flashEnd;
    GhostImages? ghostImages;

    public Color Tint { get; set; } = Color.White;
    public StatusEffect StatusEffect { get; set; }
    public bool HasShadow { get; set; }

    /// <summary>Whether the figure leaves fading copies of itself behind when it moves.</summary>
    public bool HasGhostTrail
    {
        get => ghostImages is not null;
        set => ghostImages = value ? ghostImages ?? new() : null;
    }

    /// <summary>
    /// Shows the figure in another colour for the given time, for example when it is hit. If <paramref name="color"/>
    /// is null, the figure flashes white.
    /// </summary>
    public void Flash(Color? color = null, float seconds = 0.08f)
    {
        flash = color;
        flashEnd = Now + seconds;
    }

    double Now => UsesRealTime ? Time.RealSeconds : Time.GameSeconds;

    protected override void Paint(Painter painter)
    {
        UpdatePose();
        var page = SvgToFigure;
        if (HasShadow)
            PaintShadow(painter);
        ghostImages?.Paint(painter, bones, page * WorldTransform, WorldTransform, Now);
        var isFlashing = Now < flashEnd;
        var tint = isFlashing && flash is { } color ? color * Tint : Tint;
        var status = isFlashing && flash is null ? StatusEffect.Hit : StatusEffect;
        var statusTint = status == StatusEffect.Hit ? tint.MultiplyAlpha(FlashStrength) : tint;
        for (var i = 0; i < bones.Slots.Length; i++)
        {
            var transform = bones.Transforms[i] * page;
            if (transform.GetDeterminant() == 0)
                continue;
            var slot = bones.Slots[i];
            // Always draw the normal picture, because the recoloured one on top may not be ready yet.
            painter.Draw(slot.Picture, transform, slot.PictureArea, tint);
            if (status != StatusEffect.None)
                painter.Draw(slot.GetStatusPicture(status), transform, slot.PictureArea, statusTint);
        }
    }

    void PaintShadow(Painter painter)
    {
        var size = WorldUnitsPerSvgUnit * cutout.DrawingSize.X / 4 / 100;
        painter.Draw(shadow, Matrix3x2.CreateScale(size), shadowPage, Color.White.MultiplyAlpha(0.3f));
    }

    /// <summary>The fading copies of a figure at its previous positions.</summary>
    sealed class GhostImages
    {
        const int ImageCount = 5;
        const double SecondsBetweenImages = 0.05;
        readonly Matrix3x2[][] images = new Matrix3x2[ImageCount][];
        double lastImageTime;
        int nextIndex;

        public void Paint(Painter painter, Skeleton bones, in Matrix3x2 pageTransform, in Matrix3x2 world, double time)
        {
            if (!Matrix3x2.Invert(world, out var inverse))
                return;
            if (time >= lastImageTime + SecondsBetweenImages)
                AddImage(bones, pageTransform, time);
            for (var age = ImageCount - 1; age >= 0; age--)
            {
                var image = images[(nextIndex + ImageCount - 1 - age) % ImageCount];
                if (image is null || image.Length != bones.Slots.Length)
                    continue;
                var tint = Palette.Violet.MultiplyAlpha(0.45f * (1 - age / (float)ImageCount));
                for (var i = 0; i < image.Length; i++)
                    painter.Draw(bones.Slots[i].Picture, image[i] * inverse, bones.Slots[i].PictureArea, tint);
            }
        }

        void AddImage(Skeleton bones, in Matrix3x2 pageTransform, double time)
        {
            if (images[nextIndex]?.Length != bones.Slots.Length)
                images[nextIndex] = new Matrix3x2[bones.Slots.Length];
            for (var i = 0; i < bones.Slots.Length; i++)
                images[nextIndex][i] = bones.Transforms[i] * pageTransform;
            nextIndex = (nextIndex + 1) % ImageCount;
            lastImageTime = time;
        }
    }
}
