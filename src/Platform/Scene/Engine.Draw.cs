namespace Tolvane.QV.Platform;

public static partial class Engine
{
    static readonly List<CoordinateSpace> spaces = [];

    /// <summary>
    /// All active cameras and canvases, from back to front. The next access overwrites the returned list, so copy it if
    /// you need it for longer.
    /// </summary>
    public static IReadOnlyList<CoordinateSpace> CoordinateSpaces
    {
        get
        {
            spaces.Clear();
            CollectSpaces(Root);
            // Insertion sort keeps equal spaces in tree order and allocates nothing. It is fast enough for these few
            // spaces.
            for (var i = 1; i < spaces.Count; i++)
            for (var j = i; j > 0 && spaces[j - 1].SortingOrder > spaces[j].SortingOrder; j--)
                (spaces[j - 1], spaces[j]) = (spaces[j], spaces[j - 1]);
            return spaces;
        }
    }

    static void CollectSpaces(Node node)
    {
        if (node is CoordinateSpace space)
            spaces.Add(space);
        for (var i = 0; i < node.ChildNodes.Count; i++)
            if (node.ChildNodes[i].ActiveInHierarchy)
                CollectSpaces(node.ChildNodes[i]);
    }

    /// <summary>Draws all active coordinate spaces.</summary>
    public static void Draw(Painter painter)
    {
        var ordered = CoordinateSpaces;
        for (var i = 0; i < ordered.Count; i++)
        {
            ordered[i].DrawAll(painter);
        }
    }
}
