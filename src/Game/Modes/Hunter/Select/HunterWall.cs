namespace Tolvane.QV.Modes;

/// <summary>The player's main hero on his castle, and the allies beside him. While he stays at home, the first of the squad stands there.</summary>
sealed class HunterWall : Widget
{
    const float Top = 1075, Floor = 1296, Side = 300, HeroSize = 0.95f, AllySize = 0.86f;
    /// <summary>Where the wall begins in its picture's battlefield, and how much of it is seen.</summary>
    const float Seen = 300;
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
        painter.Clip(new(0, Top, Size.X, Seen + Size.Y));
        painter.Draw(wall, new(0, Top, wall.Size.X, wall.Size.Y), Color.White);
        painter.Unclip();
    }
}
