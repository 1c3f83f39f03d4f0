/*
 * Lays out active child widgets in a row or a column with the same code. Main, Cross and Make
 * translate between X/Y and along/across the line, so only they depend on the direction. Measure
 * reports the wanted size without regard to Grow; ArrangeChildren later divides the actual Size.
 */
using System.Numerics;

namespace Tolvane.QV.Platform;

/// <summary>Puts its children one after another.</summary>
public abstract class Line(bool across) : Widget
{
    public float Gap { get; set => Set(ref field, value); }
    public Insets Padding { get; set => Set(ref field, value); }
    /// <summary>Where the children lie when there is room left, along the line and across it: 0 start, 0.5 middle, 1 end.</summary>
    public float Along { get; set => Set(ref field, value); } = 0.5f;
    /// <summary>None stretches the children.</summary>
    public float? Across { get; set => Set(ref field, value); } = 0.5f;

    float Main(Vector2 v) => across ? v.X : v.Y;
    float Cross(Vector2 v) => across ? v.Y : v.X;
    Vector2 Make(float main, float cross) => across ? new(main, cross) : new(cross, main);

    protected override Vector2 Measure(Vector2 room)
    {
        room -= new Vector2(Padding.Across, Padding.Down);
        float main = 0, cross = 0;
        var count = 0;
        foreach (var child in All)
        {
            if (child is not Widget { Active: true } w) continue;
            // Each child is offered the full room, not what its predecessors left, so the sum may
            // exceed the room.
            var size = w.Wanted(room);
            main += (count++ > 0 ? Gap : 0) + Main(size);
            cross = Math.Max(cross, Cross(size));
        }
        return Make(main, cross) + new Vector2(Padding.Across, Padding.Down);
    }

    protected override void ArrangeChildren()
    {
        var area = new Rect(Padding.Left, Padding.Top, Size.X - Padding.Across, Size.Y - Padding.Down);
        // This pass must skip the same children and pass the same size to Wanted as the next one,
        // or the spare length won't match what is placed.
        float used = 0, grow = 0;
        var count = 0;
        foreach (var child in All)
        {
            if (child is not Widget { Active: true } w) continue;
            used += (count++ > 0 ? Gap : 0) + Main(w.Wanted(area.Size));
            grow += w.Grow;
        }
        // Negative if the children don't fit. Growing children then shrink; without any, Along 0.5
        // lets the line stick out equally at both ends.
        var spare = Main(area.Size) - used;
        var at = grow > 0 ? 0 : spare * Along;
        foreach (var child in All)
        {
            if (child is not Widget { Active: true } w) continue;
            var size = w.Wanted(area.Size);
            // With length 300, Gap 10 and children of 100 and 50, 140 is spare. If only the first
            // grows, it gets 240 and the second starts at 250; if none does, the first starts at
            // 70.
            var main = Main(size) + (grow > 0 ? spare * w.Grow / grow : 0);
            var cross = Across is null ? Cross(area.Size) : Cross(size);
            w.Arrange(new Rect(0, 0, 0, 0) with
            {
                X = area.X + Make(at, (Cross(area.Size) - cross) * (Across ?? 0)).X,
                Y = area.Y + Make(at, (Cross(area.Size) - cross) * (Across ?? 0)).Y,
                Width = Make(main, cross).X,
                Height = Make(main, cross).Y,
            });
            at += main + Gap;
        }
    }
}
public sealed class Row() : Line(across: true);
/// <summary>
/// Along places the children vertically here, and a null Across gives them the full width.
/// </summary>
public sealed class Column() : Line(across: false);
