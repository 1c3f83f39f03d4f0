namespace Tolvane.QV.Home;

/// <summary>The upper edge of the home screen: the player's picture with the level reached, and the currency bar.</summary>
static class PlayerPanel
{
    public static Widget Template()
    {
        var hero = Game.GetMainHero();
        var picture = new FigureTile(hero?.spritePath ?? "heroes/01-punker", "", Math.Max(1, StagePlace.Next.Number), 136) { Rarity = (Rarity)(hero?.gameItemType ?? 0), Clicked = MainController.ShowPopupProfile };
        return new() { Height = 160, Anchor = Vector2.Zero, Padding = new(20, 20, 0, 0), Children = [new Row { Gap = 40, Along = 0, Across = 0, Children = [picture, new Widget { Padding = new(0, 20, 0, 0), Children = [PlayerController.Template()] }] }] };
    }
}
