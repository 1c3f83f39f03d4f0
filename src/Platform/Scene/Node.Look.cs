namespace Tolvane.QV.Platform;

public partial class Node
{
    static readonly Comparison<Node> byOrder = static (a, b) =>
        a.DrawOrder != b.DrawOrder ? a.DrawOrder.CompareTo(b.DrawOrder) : a.siblingIndex - b.siblingIndex;
    List<Node>? sorted;
    int siblingIndex;

    /// <summary>
    /// The drawing order among siblings, if the parent has <see cref="SortsChildren"/> set. Higher numbers are drawn on
    /// top.
    /// </summary>
    public float DrawOrder { get; set; }

    /// <summary>
    /// Whether the children are drawn by <see cref="DrawOrder"/> instead of their order in <see cref="ChildNodes"/>.
    /// </summary>
    public bool SortsChildren { get; set; }

    /// <summary>Called to draw the node itself, in its own coordinates and below its children.</summary>
    protected virtual void Paint(Painter painter) { }

    /// <summary>Called to draw on top of the children, in the node's own coordinates.</summary>
    protected virtual void PaintOver(Painter painter) { }

    /// <summary>Draws the node and its children.</summary>
    /// <param name="space">The transform from the coordinate space to window pixels.</param>
    /// <param name="alpha">The opacity of the parent, from 0 to 1.</param>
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
            var order = SortsChildren ? GetSortedChildren() : children;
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

    /// <summary>Logs an exception from a subclass, so that the rest of the scene still works.</summary>
    void LogError(Exception e) => Log.ErrorOnce($"{this} failed: {e}");

    void PreparePainter(Painter painter, in Matrix3x2 space, float alpha)
    {
        painter.Transform = WorldTransform * space;
        painter.Alpha = alpha;
    }

    List<Node> GetSortedChildren()
    {
        sorted ??= [];
        sorted.Clear();
        for (var i = 0; i < children.Count; i++)
        {
            children[i].siblingIndex = i;
            sorted.Add(children[i]);
        }
        sorted.Sort(byOrder);
        return sorted;
    }
}
