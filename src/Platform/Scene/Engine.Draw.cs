namespace Tolvane.QV.Platform;

public static partial class Engine
{
    static readonly List<CoordinateSpace> spaces = [];

    /// <summary>All active spaces, the first drawn first.</summary>
    public static IReadOnlyList<CoordinateSpace> Spaces
    {
        get
        {
            spaces.Clear();
            Collect(Root);
            // Few and nearly sorted: insertion keeps equals in tree order and allocates nothing.
            for (var i = 1; i < spaces.Count; i++)
            for (var j = i; j > 0 && spaces[j - 1].SortingOrder > spaces[j].SortingOrder; j--)
                (spaces[j - 1], spaces[j]) = (spaces[j], spaces[j - 1]);
            return spaces;
        }
    }

    static void Collect(Node from)
    {
        if (from is CoordinateSpace space)
            spaces.Add(space);
        for (var i = 0; i < from.All.Count; i++)
            if (from.All[i].ActiveInHierarchy)
                Collect(from.All[i]);
    }

    public static void Draw(Painter painter)
    {
        var order = Spaces;
        for (var i = 0; i < order.Count; i++)
        {
            order[i].Show(painter);
        }
    }
}
