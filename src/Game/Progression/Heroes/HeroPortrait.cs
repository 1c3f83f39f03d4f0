namespace Tolvane.QV.Progression;

/// <summary>Creates the portrait of the hero that represents a player.</summary>
public static class HeroPortrait
{
    /// <summary>
    /// Creates a square portrait of the given hero, or of the default hero if it is null. <paramref name="side"/> is
    /// the width and height.
    /// </summary>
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
