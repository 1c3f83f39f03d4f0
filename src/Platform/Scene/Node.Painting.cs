namespace Tolvane.QV.Platform;

public partial class Node
{
    static readonly Comparison<Node> byOrder = static (a, b) =>
        a.DrawOrder != b.DrawOrder ? a.DrawOrder.CompareTo(b.DrawOrder) : a.siblingIndex - b.siblingIndex;
    List<Node>? sorted;
    int siblingIndex;

    /// <summary>
    /// The drawing order among the children of the same parent, where higher numbers are drawn on top. Only used if
    /// <see cref="SortsChildren"/> of the parent is true.
    /// </summary>
    public float DrawOrder { get; set; }

    /// <summary>
    /// Whether the children are drawn by <see cref="DrawOrder"/> instead of their order in <see cref="ChildNodes"/>.
    /// </summary>
    public bool SortsChildren { get; set; }

    /// <summary>
    /// Called each frame to draw the node, before its children are drawn on top. Coordinates are relative to the node.
    /// </summary>
    protected virtual void Paint(Painter painter) { }

    /// <summary>
    /// Called each frame to draw on top of the node's children. Coordinates are relative to the node.
    /// </summary>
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

    /// <summary>
    /// Logs an exception that was thrown by a method of this node. An exception that is repeated every frame is logged
    /// only once.
    /// </summary>
    void LogError(Exception exception) => Log.ErrorOnce($"{this} failed: {exception}");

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
