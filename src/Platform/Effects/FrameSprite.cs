namespace Tolvane.QV.Platform;

/// <summary>A drawing of several frames, one shown after another: explosions, turning coins, flames.</summary>
public sealed class FrameSprite : Effect
{
    readonly Cutout drawing;
    readonly float scale;

    /// <param name="width">World units that one frame is wide.</param>
    /// <param name="seconds">How long all frames take.</param>
    public FrameSprite(string key, float width, float seconds, bool loop = false)
    {
        drawing = Cutout.Get(key);
        // Frames lie side by side, or, in flat drawings, one below the other.
        var across = drawing.PageSize.X > drawing.PageSize.Y * 1.5f || drawing.Slots.Count == 1;
        scale = width / (across ? drawing.PageSize.X / drawing.Slots.Count : drawing.PageSize.X);
        SecondsPerLoop = seconds;
        Duration = loop ? float.PositiveInfinity : seconds;
    }

    public float SecondsPerLoop { get; }
    public int FrameCount => drawing.Slots.Count;
    public Color Tint { get; set; } = Color.White;

    /// <summary>Shows one frame only; the game changes it.</summary>
    public int? FixedFrame { get; set; }

    protected override void PaintAt(Painter painter, float age)
    {
        var slot = drawing.Slots[(FixedFrame ?? (int)(age / SecondsPerLoop * FrameCount)) % FrameCount];
        var place = Matrix3x2.CreateTranslation(-slot.Pivot) * Matrix3x2.CreateScale(scale, -scale);
        painter.Draw(slot.Picture, place, slot.PageArea, Tint);
    }
}
