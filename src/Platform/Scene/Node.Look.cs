namespace Tolvane.QV.Platform;

public partial class Node
{
    static readonly Comparison<Node> byOrder = static (a, b) =>
        a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.drawIndex - b.drawIndex;
    List<Node>? sorted;
    int drawIndex;

    /// <summary>Among siblings, higher numbers are drawn later when the parent sorts.</summary>
    public float Order { get; set; }

    /// <summary>Draws the children by <see cref="Order"/> instead of by their place in the tree.</summary>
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
        Aim(painter, space, alpha);
        try
        {
            Paint(painter);
        }
        catch (Exception e)
        {
            Fail(e);
        }
        if (children.Count > 0)
        {
            var order = SortsChildren ? Sorted() : children;
            for (var i = 0; i < order.Count; i++)
                if (order[i] is not Space)
                    order[i].Draw(painter, space, alpha);
            Aim(painter, space, alpha);
        }
        try
        {
            PaintOver(painter);
        }
        catch (Exception e)
        {
            Fail(e);
        }
    }

    /// <summary>The rest of the picture is drawn, and the rest of the scene comes and goes, all the same.</summary>
    void Fail(Exception e) => Log.ErrorOnce($"{this}: {e}");

    void Aim(Painter painter, in Matrix3x2 space, float alpha)
    {
        painter.Place = World * space;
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
