namespace Tolvane.QV.Progression;

/// <summary>A slot of the squad on the castle wall. It shows a hero, a plus sign if it is free, or a lock.</summary>
public sealed class HeroSquadUI : Pressable
{
    /// <summary>The distance from the top of the slot to the feet of the hero.</summary>
    public const float GroundY = 222;

    /// <summary>
    /// The sizes of the stars and of the level badge. They keep the stars of neighbouring heroes apart.
    /// </summary>
    const float StarRowWidth = 190,
        MaxStarSize = 38,
        LevelEnd = 104,
        LevelRadius = 22;

    readonly HeroOutGameUI heroObj = new(0.82f) { Margin = new(0, 0, 0, SquadWall.WallHeight - GroundY) };
    readonly Image removeObj = new("ui/close", 62)
    {
        BlocksTouches = false,
        Anchor = new(0.5f, 0),
        Position = new(66, 12),
        Active = false,
    };
    readonly Label lblName = new("", Style.Tiny with { Size = 29 })
    {
        ShrinksToFit = true,
        Anchor = new(0.5f, 0),
        Height = 64,
        Margin = new(8, 250, 8, 0),
    };
    readonly Stars _itemStarUI = new(size: MaxStarSize)
    {
        Anchor = new(0.5f, 0),
        Margin = new(0, 311, 0, 0),
        RelativeDistance = 0.95f,
    };
    readonly Label plusSign = new("+", new(130, Color.White, true))
    {
        Anchor = new(0.5f, 0),
        Margin = new(0, GroundY - 130, 0, 0),
    };
    readonly Image lockObj = new(Icons.Lock, 88)
    {
        BlocksTouches = false,
        Anchor = new(0.5f, 0),
        Margin = new(0, GroundY - 88, 0, 0),
    };
    readonly Row lockText;
    readonly Label lblStars = new("", Style.Tiny with { Size = 29 }) { IsLiteral = true };

    string level = "";

    public HeroSquadUI(int starUnlock)
    {
        this.starUnlock = starUnlock;
        Grow = 1;
        Height = SquadWall.WallHeight;
        lockText = new()
        {
            Gap = 6,
            Anchor = new(0.5f, 0),
            Margin = new(0, 264, 0, 0),
            Children = [new Image(Icons.Star, 34) { BlocksTouches = false }, lblStars],
        };
        foreach (var part in (Widget[])[heroObj, lblName, _itemStarUI, plusSign, lockObj, lockText, removeObj])
            Add(part);
    }

    /// <summary>The number of stars that the player needs to unlock the slot.</summary>
    public int starUnlock { get; }

    /// <summary>
    /// The battle for which the player chooses heroes, or null if it isn't known. In some battles, the slot shows a
    /// different hero level.
    /// </summary>
    public ChosenBattle? Battle { get; set; }
    public CharacterModel? curHero { get; private set; }
    public bool isSelect => curHero != null;
    public bool isLock { get; private set; }
    public bool IsEditing => removeObj.Active;

    /// <summary>
    /// Locks or unlocks the slot, depending on how many campaign stars the player has now, and updates the display.
    /// </summary>
    public void UpdateLock()
    {
        var stars = GameStageManager.GetInstance().GetTotalStar();
        isLock = stars < starUnlock;
        lblStars.Text = $"{Numbers.Format(stars)}/{Numbers.Format(starUnlock)}";
        Show();
    }

    public void SetHeroData(CharacterModel? hero)
    {
        curHero = hero;
        if (hero != null)
            heroObj.setHeroData(hero);
        else
            SetEdit(false);
        Show();
    }

    /// <summary>Sets whether a click removes the hero, and shows a cross if so.</summary>
    public void SetEdit(bool isEditing) => removeObj.Active = isEditing && isSelect;

    public void ShowAlertLock() =>
        MainController.GetInstance().ShowAlert("", Texts.Localize("alert_star_unlock", starUnlock), Icons.Star);

    protected override void PaintOver(Painter painter)
    {
        base.PaintOver(painter);
        if (level.Length > 0)
            painter.DrawBubble(
                level,
                new(Size.X / 2 + LevelEnd - PainterExtensions.GetBubbleHalfWidth(level, LevelRadius), GroundY),
                Style.DarkIndigo,
                LevelRadius
            );
    }

    void Show()
    {
        heroObj.Active = _itemStarUI.Active = isSelect;
        plusSign.Active = !isSelect && !isLock;
        lockObj.Active = !isSelect && isLock;
        lockText.Active = !isSelect && isLock;
        lblName.Active = !lockObj.Active;
        lblName.Text = curHero?.name ?? "squad_free";
        level = curHero is { } hero ? Texts.Localize("hero_level", Battle?.GetHeroLevel(hero) ?? hero.level) : "";
        _itemStarUI.Filled = _itemStarUI.Total = curHero?.evolutionLevel ?? 0;
        _itemStarUI.StarSize = Math.Min(MaxStarSize, StarRowWidth / Math.Max(1, _itemStarUI.Total));
    }
}
