namespace Tolvane.QV.Progression;

/// <summary>The face of the hero who stands for a player.</summary>
public static class HeroPortrait
{
    public static ItemCell Create(CharacterModel? hero, float side) =>
        new(side: side)
        {
            Rarity = (Rarity)(hero?.gameItemType ?? 0),
            Content = new FigureView(hero?.spritePath ?? "heroes/01-punker", side * 0.0058f)
            {
                Position = new(0, side * 0.36f),
            },
        };
}
