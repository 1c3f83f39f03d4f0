namespace Tolvane.QV.Platform;

/// <summary>Stars that circle above the head of a stunned character.</summary>
/// <param name="width">The width of the whole effect in world units.</param>
public sealed class StunStars(float width) : Effect
{
    const float TurnsPerSecond = 0.8f;
    static readonly Vector2 orbit = new(100, 34);
    readonly Cutout drawing = Cutout.Get("effects/stun-stars");

    protected override void PaintAt(Painter painter, float ageSeconds)
    {
        var scale =
            Matrix3x2.CreateTranslation(-drawing.DrawingSize / 2)
            * Matrix3x2.CreateScale(width / drawing.DrawingSize.X, -width / drawing.DrawingSize.X);
        var stars = drawing.Slots.Count - 1;
        for (var i = 0; i < drawing.Slots.Count; i++)
        {
            var slot = drawing.Slots[i];
            var (y, x) = MathF.SinCos((ageSeconds * TurnsPerSecond + (float)i / stars) * MathF.Tau);
            var orbitShift =
                slot.Name == "Ring"
                    ? Matrix3x2.Identity
                    : Matrix3x2.CreateTranslation(drawing.DrawingSize / 2 + new Vector2(x, y) * orbit - slot.Pivot);
            painter.Draw(slot.Picture, orbitShift * scale, slot.PictureArea, Color.White);
        }
    }
}
