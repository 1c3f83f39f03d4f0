namespace Tolvane.QV.Progression;

/// <summary>A cell that shows a hero or an ally in a list.</summary>
public sealed class HeroUICell(float side, bool showsStars = false, bool showsName = true) : ItemCell(null, side)
{
    const float BarHeight = 36;
    const float BarWidthFraction = 0.86f;
    readonly float side = side;
    readonly ProgressBar cards = new() { Height = BarHeight, IsAnimated = false };

    /// <summary>Whether the cell shows how many cards the player has and needs for the hero's next star.</summary>
    public bool ShowsCards
    {
        get;
        init
        {
            field = value;
            if (value)
                Add(cards);
        }
    }
    public CharacterModel? curHero { get; private set; }

    /// <summary>
    /// Creates a cell with the picture, level and stars of a hero, in the size for confirmation popups.
    /// </summary>
    internal static HeroUICell CreateForConfirmation(CharacterModel hero)
    {
        var cell = new HeroUICell(LossConfirmation.CellSize, showsStars: true);
        cell.SetHeroData(hero);
        return cell;
    }

    public void SetHeroData(CharacterModel hero)
    {
        if (curHero != hero)
            Content = new FigureView(hero.spritePath!, side * 0.0045f) { Position = new Vector2(-0.02f, 0.21f) * side };
        curHero = hero;
        Caption = showsName ? hero.name : "";
        Rarity = (Rarity)hero.gameItemType;
        ReloadData();
    }

    /// <summary>Removes the hero from the cell, so that the cell is empty.</summary>
    public void Clear()
    {
        curHero = null;
        Content = null;
        Level = 0;
        StarCount = 0;
        IsLocked = false;
    }

    public void ReloadData()
    {
        if (curHero == null)
            return;
        IsLocked = !Squad.IsOwned(curHero);
        (Level, StarCount) = IsLocked ? (0, 0) : (curHero.level, showsStars ? curHero.evolutionLevel : 0);
        if (!ShowsCards || curHero.isSupport)
            return;
        cards.Active = !IsLocked;
        if (cards.Active)
            HeroCardsRow.ShowCards(cards, curHero);
    }

    protected override Vector2 Measure(Vector2 space) =>
        base.Measure(space) + new Vector2(0, ShowsCards ? BarHeight + 10 : 0);

    protected override void ArrangeChildren()
    {
        base.ArrangeChildren();
        ArrangeChild(cards, new((Size.X - side * BarWidthFraction) / 2, side + 50, side * BarWidthFraction, BarHeight));
    }
}
