namespace Tolvane.QV.Data;

public static class ShufferList
{
    /// <summary>Shuffles the list. All orders are equally likely.</summary>
    public static void ShuffleMe<T>(this IList<T> list)
    {
        for (var i = list.Count - 1; i > 0; i--)
        {
            var j = GameRandom.Range(0, i + 1);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }
}
