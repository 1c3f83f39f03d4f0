namespace Tolvane.QV.Campaign;

/// <summary>Watches what a player sees on the road: how many enemies at once, how many kinds, and where they fall.</summary>
sealed class Road
{
    readonly HashSet<int> kinds = [];
    readonly List<float> falls = [];

    public int Crowd { get; private set; }
    public int Kinds => kinds.Count;

    public void Look(List<Enemy> enemies)
    {
        var seen = 0;
        foreach (var enemy in enemies)
        {
            if (!enemy._isShowOnScene)
                continue;
            seen++;
            kinds.Add(enemy._curEnemy!.charID);
        }
        Crowd = Math.Max(Crowd, seen);
    }

    public void Fall(Enemy enemy) =>
        falls.Add((enemy.Node.Position.Y - Field.WallTop) / (Field.FullyVisibleBelow - Field.WallTop));

    /// <summary>The place above which all but a part of the enemies fall: 0 is the wall, 1 the ribbon.</summary>
    public float Depth(float part)
    {
        falls.Sort();
        return falls.ElementAtOrDefault((int)(falls.Count * part));
    }
}
