namespace Tolvane.QV.Progression;

/// <summary>
/// A slot in front of the castle. It shows a hero or an ally, a plus sign if it is free, or the castle level that
/// unlocks it.
/// </summary>
public sealed class HeroInCastleUI : Pressable
{
    /// <summary>The distance from the top of the slot to the feet of the figure.</summary>
    const float GroundY = 300,
        SlotWidth = 200,
        SlotHeight = 430,
        NameWidth = 226,
        LevelOffset = 74;
    static readonly TextStyle nameStyle = Style.Value with { Size = 30 };

    public readonly Image Pedestal = new("ui/stand")
    {
        Anchor = new(0.5f, 0),
        Width = 190,
        Height = 74,
        Margin = new(0, GroundY - 34, 0, 0),
        BlocksTouches = false,
    };
    readonly HeroOutGameUI _heroUI;
    readonly Image lockObj = new(Icons.Lock, 76)
    {
        Anchor = new(0.5f, 0),
        Margin = new(0, GroundY - 76, 0, 0),
        BlocksTouches = false,
    };
    readonly Label iconPlus = new("+", new(110, Color.White, true))
    {
        Anchor = new(0.5f, 0),
        Margin = new(0, GroundY - 116, 0, 0),
    };
    readonly Label lblHeroName = new("", nameStyle)
    {
        Anchor = new(0.5f, 0),
        Width = NameWidth,
        ShrinksToFit = true,
        Margin = new(0, GroundY + 46, 0, 0),
    };
    readonly Stars heroStar = new(size: 34)
    {
        Anchor = new(0.5f, 0),
        Margin = new(0, GroundY + 88, 0, 0),
        RelativeDistance = 0.92f,
    };
    readonly bool looksLeft;

    /// <summary>Creates an empty slot.</summary>
    /// <param name="feet">The position of the figure's feet on the page.</param>
    /// <param name="scale">The scale of the figure.</param>
    public HeroInCastleUI(Vector2 feet, float scale, bool looksLeft = false)
    {
        this.looksLeft = looksLeft;
        Anchor = Vector2.Zero;
        Width = SlotWidth;
        Height = SlotHeight;
        Margin = new(feet.X - SlotWidth / 2, feet.Y - GroundY, 0, 0);
        _heroUI = new(scale) { Margin = new(0, 0, 0, SlotHeight - GroundY) };
        foreach (var part in (Widget[])[Pedestal, _heroUI, lockObj, iconPlus, lblHeroName, heroStar])
            Add(part);
    }

    public CharacterModel? curHero { get; private set; }

    /// <summary>Whether the level is shown to the left of the figure's feet. By default, it is on the right.</summary>
    public bool HasLevelOnLeft { get; init; }

    /// <summary>Shows a hero or an ally. If <paramref name="hero"/> is null, the slot is free or locked.</summary>
    /// <param name="unlockLevel">The castle level that unlocks the slot, or 0 if it is unlocked.</param>
    public void SetHeroData(CharacterModel? hero, int unlockLevel = 0)
    {
        curHero = hero;
        var isLocked = unlockLevel > 0;
        Pedestal.Icon = isLocked ? "ui/stand-closed" : "ui/stand";
        _heroUI.Active = hero is not null;
        lockObj.Active = isLocked;
        iconPlus.Active = hero is null && !isLocked;
        heroStar.Filled = heroStar.Total = hero?.evolutionLevel ?? 0;
        if (hero is not null)
            lblHeroName.SetText(hero.name);
        else if (isLocked)
            lblHeroName.SetText("ally_place_opens", unlockLevel);
        else
            lblHeroName.SetText("");
        if (hero is null)
            return;
        _heroUI.setHeroData(hero);
        _heroUI.Figure!.IsMirrored = looksLeft;
    }

    /// <summary>The centre of the badge, next to the plus sign.</summary>
    protected override Vector2 BadgePosition => new(SlotWidth / 2 + 48, GroundY - 84);

    protected override void PaintOver(Painter painter)
    {
        base.PaintOver(painter);
        if (curHero is not { } hero)
            return;
        var levelX = SlotWidth / 2 + (HasLevelOnLeft ? -LevelOffset : LevelOffset);
        painter.DrawBubble(Numbers.Format(hero.level), new(levelX, GroundY + 8), Style.DarkIndigo, 27);
    }
}
