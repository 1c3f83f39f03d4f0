namespace Tolvane.QV.Modes;

/// <summary>
/// The castle wall with the selected heroes and allies at their positions in battle. Free positions remain visible.
/// </summary>
sealed class HunterWall : Widget
{
    const float Top = 1075;
    const float Floor = 1296;
    const float Side = 300;
    const float Heroes = 0.95f;
    const float Allies = 0.64f;
    const float Disc = 134;

    /// <summary>
    /// The height of the lowest part of the wall's picture. It is repeated below the picture to continue the wall.
    /// </summary>
    const float Stones = 240;

    public HunterWall()
    {
        Touchable = false;
        Show();
    }

    /// <summary>Updates the heroes and allies. Call it when the squad has changed.</summary>
    public void Show()
    {
        this.DestroyChildrenNow();
        foreach (var (place, ally) in AllyLineUp.Deployed.OrderByDescending(static one => one.Key))
            AddFighter(ally, Field.AllyPlaces[place - 1], Allies);
        foreach (var (place, hero) in Squad.Deployed.Index())
            AddFighter(hero, Field.HeroPlaces[place], Heroes);
    }

    void AddFighter(CharacterModel who, Vector2 inBattle, float size)
    {
        var x = Screen.DesignWidth / 2 + inBattle.X / Field.InterfaceUnit;
        var feet = Floor - (inBattle.Y - Field.HeroFloor) / Field.InterfaceUnit;
        // The picture of the wall already contains these discs for heroes.
        if (who.isSupport)
            Add(
                new Image("ui/stand-field", Disc)
                {
                    Anchor = Vector2.Zero,
                    Margin = new(x - Disc / 2, feet - Disc / 2, 0, 0),
                }
            );
        Add(
                new HeroOutGameUI(size)
                {
                    Anchor = Vector2.Zero,
                    Width = Side,
                    Height = Side,
                    Margin = new(x - Side / 2, feet - Side, 0, 0),
                }
            )
            .setHeroData(who);
    }

    protected override void Paint(Painter painter)
    {
        var wall = Art.Get(Backdrop.WallPictureKey);
        var end = Top + wall.Size.Y;
        painter.Draw(
            wall,
            new(0, end, wall.Size.X, Stones),
            Color.White,
            new(0, 1 - Stones / wall.Size.Y, 1, Stones / wall.Size.Y)
        );
        painter.Draw(wall, new(0, Top, wall.Size.X, wall.Size.Y), Color.White);
    }
}
