namespace Tolvane.QV.Modes;

/// <summary>
/// The castle wall with the selected heroes and allies at their positions in battle. Free positions remain visible.
/// </summary>
sealed class HunterWall : Widget
{
    const float WallTop = 1075;
    const float HeroFeetY = 1296;
    const float FighterSize = 300;
    const float HeroScale = 0.95f;
    const float AllyScale = 0.64f;
    const float DiscSize = 134;

    /// <summary>
    /// The height of the lowest part of the wall's picture. It is repeated below the picture to continue the wall.
    /// </summary>
    const float RepeatedHeight = 240;

    public HunterWall()
    {
        IsTouchable = false;
        Show();
    }

    /// <summary>Updates the heroes and allies. Call it when the squad has changed.</summary>
    public void Show()
    {
        this.DestroyChildrenNow();
        foreach (var (place, ally) in AllyLineUp.Deployed.OrderByDescending(static one => one.Key))
            AddFighter(ally, Field.AllyPositions[place - 1], AllyScale);
        foreach (var (place, hero) in Squad.Deployed.Index())
            AddFighter(hero, Field.HeroPositions[place], HeroScale);
    }

    void AddFighter(CharacterModel who, Vector2 inBattle, float size)
    {
        var x = Screen.DesignWidth / 2 + inBattle.X / Field.InterfaceUnit;
        var feet = HeroFeetY - (inBattle.Y - Field.HeroFloor) / Field.InterfaceUnit;
        // The picture of the wall already contains these discs for heroes.
        if (who.isSupport)
            Add(
                new Image("ui/stand-field", DiscSize)
                {
                    Anchor = Vector2.Zero,
                    Margin = new(x - DiscSize / 2, feet - DiscSize / 2, 0, 0),
                }
            );
        Add(
                new HeroOutGameUI(size)
                {
                    Anchor = Vector2.Zero,
                    Width = FighterSize,
                    Height = FighterSize,
                    Margin = new(x - FighterSize / 2, feet - FighterSize, 0, 0),
                }
            )
            .setHeroData(who);
    }

    protected override void Paint(Painter painter)
    {
        var wall = Art.Get(Backdrop.WallPictureKey);
        var end = WallTop + wall.Size.Y;
        painter.Draw(
            wall,
            new(0, end, wall.Size.X, RepeatedHeight),
            Color.White,
            new(0, 1 - RepeatedHeight / wall.Size.Y, 1, RepeatedHeight / wall.Size.Y)
        );
        painter.Draw(wall, new(0, WallTop, wall.Size.X, wall.Size.Y), Color.White);
    }
}
