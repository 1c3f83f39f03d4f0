namespace Tolvane.QV.Platform;

public static partial class Engine
{
    static readonly List<CoordinateSpace> spaces = [];

    /// <summary>
    /// All active coordinate spaces in drawing order. The next call reuses the list, so copy it if you keep it.
    /// </summary>
    public static IReadOnlyList<CoordinateSpace> Spaces
    {
        get
        {
            spaces.Clear();
            Collect(Root);
            // Insertion sort keeps equal spaces in tree order and allocates nothing. It is fast enough for these few
            // spaces.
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

    /// <summary>Draws all active coordinate spaces.</summary>
    public static void Draw(Painter painter)
    {
        var order = Spaces;
        for (var i = 0; i < order.Count; i++)
        {
            order[i].Show(painter);
        }
    }
}
