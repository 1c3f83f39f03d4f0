namespace Tolvane.QV.Progression;

/// <summary>A hero or ally in a list.</summary>
public sealed class HeroUICell(float side, bool showsStars = false, bool named = true) : ItemCell(null, side)
{
    readonly float side = side;
    public CharacterModel? curHero { get; private set; }

    public void SetHeroData(CharacterModel hero)
    {
        if (curHero != hero) Content = new FigureView(hero.spritePath!, side * 0.0045f) { Position = new Vector2(-0.02f, 0.21f) * side };
        (curHero, Caption, Rarity) = (hero, named ? hero.name : "", (Rarity)hero.gameItemType);
        ReloadData();
    }
    /// <summary>Nobody any more.</summary>
    public void Clear()
    {
        (curHero, Content, Level, Stars, Locked) = (null, null, 0, 0, false);
    }
    public void ReloadData()
    {
        if (curHero == null) return;
        Locked = !Squad.Has(curHero);
        (Level, Stars) = Locked ? (0, 0) : (curHero.level, showsStars ? curHero.evolutionLevel : 0);
    }
}
