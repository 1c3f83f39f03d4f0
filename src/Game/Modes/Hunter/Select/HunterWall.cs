namespace Tolvane.QV.Modes;

/// <summary>The player's main hero on his castle, and the allies beside him. While he stays at home, the first of the squad stands there.</summary>
sealed class HunterWall : Widget
{
    const float Top = 1075, Floor = 1296, Side = 300, HeroSize = 0.95f, AllySize = 0.86f;
    /// <summary>Rows of stones at the lower end of the wall's picture, which can go on below it.</summary>
    const float Stones = 240;
    /// <summary>By slot: left and right in turn, from the hero outwards.</summary>
    static readonly float[] allyPlaces = [328, 752, 118, 962];

    public HunterWall()
    {
        Touchable = false;
        Show();
    }

    public void Show()
    {
        this.DestroyChildrenNow();
        foreach (var (slot, ally) in AllyLineUp.Standing) Stand(ally, allyPlaces[slot - 1], AllySize);
        if (Squad.Standing.OrderBy(static one => one.charID != Player.mainHero).FirstOrDefault() is { } hero) Stand(hero, Screen.DesignWidth / 2, HeroSize);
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
