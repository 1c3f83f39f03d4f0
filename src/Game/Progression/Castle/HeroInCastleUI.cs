namespace Tolvane.QV.Progression;

/// <summary>A place before the castle: who stands there, room for somebody, or what opens it.</summary>
public sealed class HeroInCastleUI : Pressable
{
    /// <summary>Where the feet are.</summary>
    const float Floor = 300,
        Wide = 200,
        High = 430,
        Apart = 226;
    static readonly TextLook below = Style.Value with { Size = 30 };

    public readonly Image Stand = new("ui/stand")
    {
        Anchor = new(0.5f, 0),
        Width = 190,
        Height = 74,
        Margin = new(0, Floor - 34, 0, 0),
        Solid = false,
    };
    readonly HeroOutGameUI _heroUI;
    readonly Image lockObj = new(Signs.Lock, 76)
    {
        Anchor = new(0.5f, 0),
        Margin = new(0, Floor - 76, 0, 0),
        Solid = false,
    };
    readonly Label iconPlus = new("+", new(110, Color.White, true))
    {
        Anchor = new(0.5f, 0),
        Margin = new(0, Floor - 116, 0, 0),
    };
    readonly Label lblHeroName = new("", below)
    {
        Anchor = new(0.5f, 0),
        Width = Apart,
        Fits = true,
        Margin = new(0, Floor + 46, 0, 0),
    };
    readonly Stars heroStar = new(size: 34)
    {
        Anchor = new(0.5f, 0),
        Margin = new(0, Floor + 88, 0, 0),
        Step = 0.92f,
    };
    readonly bool looksLeft;

    /// <param name="feet">Where it is on the page.</param>
    public HeroInCastleUI(Vector2 feet, float size, bool looksLeft = false)
    {
        this.looksLeft = looksLeft;
        Anchor = Vector2.Zero;
        Width = Wide;
        Height = High;
        Margin = new(feet.X - Wide / 2, feet.Y - Floor, 0, 0);
        _heroUI = new(size) { Margin = new(0, 0, 0, High - Floor) };
        foreach (var part in (Widget[])[Stand, _heroUI, lockObj, iconPlus, lblHeroName, heroStar])
            Add(part);
    }

    public CharacterModel? curHero { get; private set; }

    /// <param name="opensAt">The castle level that opens the place, as long as it is closed.</param>
    public void SetHeroData(CharacterModel? hero, int opensAt = 0)
    {
        curHero = hero;
        var closed = opensAt > 0;
        Stand.Sign = closed ? "ui/stand-closed" : "ui/stand";
        _heroUI.Active = hero is not null;
        lockObj.Active = closed;
        iconPlus.Active = hero is null && !closed;
        heroStar.Full = heroStar.Of = hero?.evolutionLevel ?? 0;
        (lblHeroName.Text, lblHeroName.Values) =
            hero is not null ? (hero.name, [])
            : closed ? ("ally_place_opens", [opensAt])
            : ("", (object[])[]);
        if (hero is null)
            return;
        _heroUI.setHeroData(hero);
        _heroUI.Figure!.Mirrored = looksLeft;
    }

    protected override void PaintOver(Painter painter)
    {
        base.PaintOver(painter);
        if (curHero is { } hero)
            painter.Bubble(Numbers.Of(hero.level), new(Wide / 2 + 74, Floor + 8), Style.Disc, 27);
    }
}
