namespace Tolvane.QV.Progression;

/// <summary>A hero or ally in a list.</summary>
public sealed class HeroUICell(float side, bool showsStars = false, bool named = true) : ItemCell(null, side)
{
    const float BarHigh = 28;
    readonly float side = side;

    /// <summary>Tells the class of a hero, and how many cards the player has for his next star.</summary>
    public bool Detailed { get; init; }
    bool ShowsCards => Detailed && curHero is { isSupport: false } && !Locked;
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
        if (Detailed && !curHero.isSupport) Corner = GameAssetDataManager.GetInstance().heroTypeSprAssetData.GetSprite(curHero.characterTypes.ToString()) is { } sign ? sign : (Sign?)null;
    }

    protected override Vector2 Measure(Vector2 room) => base.Measure(room) + new Vector2(0, Detailed ? BarHigh + 10 : 0);
    protected override void PaintOver(Painter painter)
    {
        base.PaintOver(painter);
        if (!ShowsCards) return;
        var (next, cards) = (HeroUpgrade.Next(curHero!), HeroUpgrade.Cards(curHero!));
        var bar = Rect.Around(new(Size.X / 2, side + 50 + BarHigh / 2), new(side * 0.8f, BarHigh));
        painter.Fill(bar, Palette.Ink, BarHigh / 2);
        var full = bar.Grown(-4);
        var share = next is null ? 1 : Math.Clamp((float)cards / next.numbCardEvolution, 0, 1);
        if (share > 0) painter.Fill(full with { Width = Math.Max(full.Height, full.Width * share) }, share < 1 ? Palette.Violet : Palette.Green, full.Height / 2);
        painter.Write(next is null ? "Max" : $"{Numbers.Of(cards)}/{Numbers.Of(next.numbCardEvolution)}", bar.Centre, Style.Tiny with { Size = 24 }, 0.5f, bar.Width);
    }
}
