namespace Tolvane.QV.Battle;

/// <summary>The pictures of the place: the field of the stage's city and the castle wall of the player's level.</summary>
static class Backdrop
{
    const int ZonesOfField = 3, Fields = 11;
    const float WallHeight = 640, WallTop = 1290;
    static readonly int[] walls = [10, 7, 4, 1];

    public static Node Field() => Wide(Art.Get($"scene/field-{FieldOf(Game.curLevelSelect?.zoneID ?? 1):00}"), default);

    /// <summary>Zones share a field with their city; behind the last one it begins anew.</summary>
    internal static int FieldOf(int zone) => (Math.Max(zone, 1) - 1) / ZonesOfField % Fields + 1;

    public static Node Wall()
    {
        var castle = CastleManager.GetInstance();
        castle.GetCastleData();
        var level = castle.curCastleDBModel?.level ?? 1;
        return Wide(Art.Get($"scene/castle-wall-{Array.Find(walls, wall => wall <= Math.Max(1, level))}"), new(0, (Screen.DesignHeight / 2 - WallTop - WallHeight / 2) * Battle.Field.Unit));
    }

    /// <summary>Goes on mirrored at both sides for windows wider than the design.</summary>
    static Node Wide(Picture picture, Vector2 at) => new()
    {
        Position = at,
        Children = [.. new[] { -2, -1, 0, 1, 2 }.Select(side => new Sprite(picture, Battle.Field.Width) { Position = new(side * Battle.Field.Width, 0), Mirrored = side % 2 != 0 })],
    };
}
