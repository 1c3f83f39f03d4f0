namespace Tolvane.QV.Platform;

public partial class Node
{
    static readonly Comparison<Node> byOrder = static (a, b) =>
        a.DrawOrder != b.DrawOrder ? a.DrawOrder.CompareTo(b.DrawOrder) : a.drawIndex - b.drawIndex;
    List<Node>? sorted;
    int drawIndex;

    /// <summary>Among siblings, higher numbers are drawn later when the parent sorts.</summary>
    public float DrawOrder { get; set; }

    /// <summary>Draws the children by <see cref="DrawOrder"/> instead of by their place in the tree.</summary>
    public bool SortsChildren { get; set; }

    /// <summary>Paints the object itself, in its own coordinates.</summary>
    protected virtual void Paint(Painter painter) { }

    /// <summary>Paints over the children.</summary>
    protected virtual void PaintOver(Painter painter) { }

    internal void Draw(Painter painter, in Matrix3x2 space, float alpha)
    {
        if (!ActiveInHierarchy || Alpha <= 0)
            return;
        alpha *= Alpha;
        PreparePainter(painter, space, alpha);
        try
        {
            Paint(painter);
        }
        catch (Exception e)
        {
            LogError(e);
        }
        if (children.Count > 0)
        {
            var order = SortsChildren ? Sorted() : children;
            for (var i = 0; i < order.Count; i++)
                if (order[i] is not CoordinateSpace)
                    order[i].Draw(painter, space, alpha);
            PreparePainter(painter, space, alpha);
        }
        try
        {
            PaintOver(painter);
        }
        catch (Exception e)
        {
            LogError(e);
        }
    }

    /// <summary>The rest of the picture is drawn, and the rest of the scene comes and goes, all the same.</summary>
    void LogError(Exception e) => Log.ErrorOnce($"{this}: {e}");

    void PreparePainter(Painter painter, in Matrix3x2 space, float alpha)
    {
        painter.Transform = WorldTransform * space;
        painter.Alpha = alpha;
    }

    List<Node> Sorted()
    {
        sorted ??= [];
        sorted.Clear();
        for (var i = 0; i < children.Count; i++)
        {
            children[i].drawIndex = i;
            sorted.Add(children[i]);
        }
        sorted.Sort(byOrder);
        return sorted;
    }
}
