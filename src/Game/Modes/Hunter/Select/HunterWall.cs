namespace Tolvane.QV.Modes;

/// <summary>Who will fight: the squad on its castle, and the allies to its left and right.</summary>
sealed class HunterWall : Widget
{
    const float Top = 1075, Floor = 1296, Side = 300, Largest = 0.95f, Room = 5, Edge = 30;
    /// <summary>Rows of stones at the lower end of the wall's picture, which can go on below it.</summary>
    const float Stones = 240;

    public HunterWall()
    {
        Touchable = false;
        Show();
    }

    public void Show()
    {
        this.DestroyChildrenNow();
        var allies = AllyLineUp.Standing.OrderBy(static one => one.Key).ToLookup(static one => one.Key % 2, static one => one.Value);
        CharacterModel[] all = [.. allies[1].Reverse(), .. Squad.Standing, .. allies[0]];
        var size = Largest * Math.Min(1, Room / all.Length);
        foreach (var (place, one) in all.Index()) Stand(one, Edge + (Screen.DesignWidth - 2 * Edge) * (place + 0.5f) / all.Length, size);
    }

    void Stand(CharacterModel who, float x, float size) =>
        Add(new HeroOutGameUI(size) { Anchor = Vector2.Zero, Width = Side, Height = Side, Margin = new(x - Side / 2, Floor - Side, 0, 0) }).setHeroData(who);

    protected override void Paint(Painter painter)
    {
        var wall = Art.Get(Backdrop.WallPicture);
        var end = Top + wall.Size.Y;
        painter.Draw(wall, new(0, end, wall.Size.X, Stones), Color.White, new(0, 1 - Stones / wall.Size.Y, 1, Stones / wall.Size.Y));
        painter.Draw(wall, new(0, Top, wall.Size.X, wall.Size.Y), Color.White);
    }
}
