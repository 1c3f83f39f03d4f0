namespace Tolvane.QV.Modes;

/// <summary>
/// The castle wall with the selected heroes and allies at their positions in battle. Discs mark all positions for
/// heroes, even if they are free.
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

    /// <summary>
    /// Updates the heroes and allies on the castle wall. Call it when the player has changed the squad.
    /// </summary>
    public void Show()
    {
        this.DestroyChildrenNow();
        foreach (var (slot, ally) in AllyLineUp.AlliesBySlot.OrderByDescending(static entry => entry.Key))
            AddFighter(ally, Field.AllyPositions[slot - 1], AllyScale);
        foreach (var (slot, hero) in Squad.Members.Index())
            AddFighter(hero, Field.HeroPositions[slot], HeroScale);
    }

    void AddFighter(CharacterModel fighter, Vector2 battlePosition, float size)
    {
        var x = Screen.DesignWidth / 2 + battlePosition.X / Field.InterfaceUnit;
        var feetY = HeroFeetY - (battlePosition.Y - Field.HeroFloor) / Field.InterfaceUnit;
        // The picture of the wall already contains these discs for heroes.
        if (fighter.isSupport)
            Add(
                new Image("ui/stand-field", DiscSize)
                {
                    Anchor = Vector2.Zero,
                    Margin = new(x - DiscSize / 2, feetY - DiscSize / 2, 0, 0),
                }
            );
        Add(
                new HeroOutGameUI(size)
                {
                    Anchor = Vector2.Zero,
                    Width = FighterSize,
                    Height = FighterSize,
                    Margin = new(x - FighterSize / 2, feetY - FighterSize, 0, 0),
                }
            )
            .setHeroData(fighter);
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
