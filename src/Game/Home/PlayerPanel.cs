namespace Tolvane.QV.Home;

/// <summary>The upper edge of the home screen: the player's picture with the level reached, and the currency bar.</summary>
static class PlayerPanel
{
    /// <summary>As many as stages are won.</summary>
    public static int Level => Math.Max(1, Player.Progress);

    public static Widget Template()
    {
        var picture = Portrait(Game.GetMainHero(), 136);
        (picture.Level, picture.Clicked) = (Level, static () => HomeGroupUI.Open(HomePlace.Me, "home_me"));
        return new() { Height = 160, Anchor = Vector2.Zero, Padding = new(20, 20, 0, 0), Children = [new Row { Gap = 40, Along = 0, Across = 0, Children = [picture, new Widget { Padding = new(0, 20, 0, 0), Children = [PlayerController.Template()] }] }] };
    }

    /// <summary>The hero's face.</summary>
    public static ItemCell Portrait(CharacterModel? hero, float side) => new(side: side)
    {
        Rarity = (Rarity)(hero?.gameItemType ?? 0),
        Content = new FigureView(hero?.spritePath ?? "heroes/01-punker", side * 0.0058f) { Position = new(0, side * 0.36f) },
    };
}
