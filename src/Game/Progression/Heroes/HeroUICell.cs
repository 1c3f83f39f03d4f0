namespace Tolvane.QV.Progression;

/// <summary>A hero or ally in a list.</summary>
public sealed class HeroUICell(float side, bool showsStars = false, bool named = true) : ItemCell(null, side)
{
    const float BarHigh = 36;
    const float BarWide = 0.86f;
    readonly float side = side;
    readonly ProgressBar cards = new() { Height = BarHigh, Glides = false };

    /// <summary>Tells how many cards the player has for his next star.</summary>
    public bool Detailed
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

    /// <summary>In a question about him.</summary>
    internal static HeroUICell Asked(CharacterModel hero)
    {
        var cell = new HeroUICell(LossQuestion.Side, showsStars: true);
        cell.SetHeroData(hero);
        return cell;
    }

    public void SetHeroData(CharacterModel hero)
    {
        if (curHero != hero)
            Content = new FigureView(hero.spritePath!, side * 0.0045f) { Position = new Vector2(-0.02f, 0.21f) * side };
        curHero = hero;
        Caption = named ? hero.name : "";
        Rarity = (Rarity)hero.gameItemType;
        ReloadData();
    }

    /// <summary>Nobody any more.</summary>
    public void Clear()
    {
        curHero = null;
        Content = null;
        Level = 0;
        Stars = 0;
        Locked = false;
    }

    public void ReloadData()
    {
        if (curHero == null)
            return;
        Locked = !Squad.Has(curHero);
        (Level, Stars) = Locked ? (0, 0) : (curHero.level, showsStars ? curHero.evolutionLevel : 0);
        if (!Detailed || curHero.isSupport)
            return;
        cards.Active = !Locked;
        if (cards.Active)
            HeroCardsRow.ShowCards(cards, curHero);
    }

    protected override Vector2 Measure(Vector2 room) =>
        base.Measure(room) + new Vector2(0, Detailed ? BarHigh + 10 : 0);

    protected override void ArrangeChildren()
    {
        base.ArrangeChildren();
        Place(cards, new((Size.X - side * BarWide) / 2, side + 50, side * BarWide, BarHigh));
    }
}
