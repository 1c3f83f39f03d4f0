namespace Tolvane.QV.Progression;

/// <summary>The page of a hero, with stats, skills, equipment, and the prices of the next level and star.</summary>
public sealed partial class HeroDetailUI : FighterDetailUI
{
    const float SlideSeconds = 0.25f;

    readonly HeroCardsRow cards;
    readonly ListHeroSkillUI listHeroSkillUI;
    readonly ProgressBar level = new() { Label = { Text = "hero_level_of" } };
    readonly PriceButton btnUpgradeVipToken = new("level_up", new Price(Icons.Ticket, "1"))
    {
        Width = 216,
        Height = 168,
    };
    readonly PriceButton btnUpgradeGold = new("level_up")
    {
        Kind = ButtonKind.Primary,
        Height = 168,
        Grow = 1,
        Name = TutorialTargets.LevelUpHero,
    };
    readonly PriceButton btnUpgradeMax = new("") { Width = 216, Height = 168 };

    /// <summary>The buttons that lead to the next star, shown when the hero has the maximum level.</summary>
    readonly Button btnMaxUpgrade =
            new("max_level")
            {
                Height = 168,
                Grow = 1,
                ReplacesOtherButton = true,
            },
        btnStars =
            new("stars_title")
            {
                Height = 168,
                Grow = 1,
                ReplacesOtherButton = true,
                Label = { PrefersTwoLines = true },
                Clicked = static () => MainController.OpenFeature(Feature.StarGifts),
            };
    readonly Label hint = new("hero_hold", Style.Small);
    readonly HeroData _heroData = new();
    readonly Panel panel;

    public HeroDetailUI()
    {
        cards = new(EvolutionAction);
        listHeroSkillUI = new(144, showsNames: true, ShowSkill);
        btnUpgradeVipToken.Clicked = UpgradeByVipToken;
        btnUpgradeGold.Clicked = UpgradeHero;
        btnUpgradeGold.HoldAction = AutoUpgradeHero;
        btnUpgradeMax.Clicked = UpgradeMaxLevel;
        btnMaxUpgrade.Clicked = EvolveOrOpenShop;
        btnUpgradeGold.GetPriceAndBalance = () => (HeroUpgrade.GetLevelPrice(curHero!), Player.money);
        panel = new()
        {
            Anchor = new(0.5f, 0),
            Width = 1000,
            Height = 1008,
            Margin = new(0, HeroShowcase.PanelTop, 0, 0),
            Padding = new(32, 40, 32, 40),
            Children =
            [
                new Column
                {
                    Gap = 24,
                    CrossAlign = null,
                    MainAlign = 0,
                    Children =
                    [
                        level,
                        stats,
                        new Row
                        {
                            Height = 196,
                            CrossAlign = 0,
                            Children =
                            [
                                new Widget { Grow = 3, Children = [listHeroSkillUI] },
                                new Column
                                {
                                    Grow = 1,
                                    Children =
                                    [
                                        new EntryButton("noto:sparkles", "hero_buffs", ShowPopupHeroBuff, onCream: true)
                                        {
                                            Name = TutorialTargets.HeroBuffs,
                                        },
                                    ],
                                },
                            ],
                        },
                        cards,
                        new Column
                        {
                            Gap = 14,
                            CrossAlign = null,
                            Children =
                            [
                                new Row
                                {
                                    Gap = 24,
                                    Children =
                                    [
                                        btnUpgradeVipToken,
                                        btnUpgradeGold,
                                        btnUpgradeMax,
                                        btnStars,
                                        btnMaxUpgrade,
                                    ],
                                },
                                hint,
                            ],
                        },
                    ],
                },
            ],
        };
    }

    protected override Widget Build() =>
        new() { Children = [showcase, .. DetailScreen.CreateHeader(HomeTab.Heroes, Close), panel] };

    protected override void OnEnable()
    {
        panel.Position = new(0, panel.Height!.Value);
        panel
            .MoveTo(Vector2.Zero, SlideSeconds)
            .InRealTime()
            .Eased(Ease.OutCubic)
            .Then(() =>
            {
                if (!IsClosing && curHero is { } hero && TutorialHeroInfo.IsDueFor(hero))
                    Tutorial.Begin(new TutorialHeroInfo());
            });
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.ItemsChanged += ReloadData;
        PlayerEvents.Instance.MoneyChanged += ReloadData;
        AddCleanup(() =>
        {
            PlayerEvents.Instance.ItemsChanged -= ReloadData;
            PlayerEvents.Instance.MoneyChanged -= ReloadData;
        });
    }

    public void SetHeroData(CharacterModel hero)
    {
        curHero = hero;
        showcase.Show(hero);
        ReloadData();
    }

    public override void ReloadData()
    {
        if (curHero is not { } hero)
            return;
        var row = HeroUpgrade.GetEvolution(hero);
        var isMaxLevel = HeroUpgrade.IsMaxLevel(hero);
        showcase.Reload();
        _heroData.SetHeroModel(hero);
        stats.Show(_heroData, !isMaxLevel);
        listHeroSkillUI.SetHeroData(hero);
        cards.Show(hero);
        level.Value = (float)hero.level / row.maxLevel;
        level.Label.Values = [hero.level, row.maxLevel];
        btnUpgradeGold.Active = !isMaxLevel;
        btnUpgradeVipToken.Active = !isMaxLevel;
        UpdateStarButtons(hero, isMaxLevel);
        var (levels, totalPrice) = HeroUpgrade.GetAffordableLevels(hero);
        btnUpgradeMax.Active = levels > 1;
        btnUpgradeMax.Text = Texts.Localize("hero_levels", levels);
        btnUpgradeMax.Prices = [new(Icons.Coins, MPHelper.FormatGameMoney(totalPrice))];
        var price = HeroUpgrade.GetLevelPrice(hero);
        btnUpgradeGold.Prices = [new(Icons.Coins, MPHelper.FormatGameMoney(price))];
        btnUpgradeGold.IsAffordable = price <= Player.money;
        // When the coins are used up, this button extends into the place of the one for several levels.
        btnUpgradeGold.ReplacesOtherButton = !btnUpgradeGold.IsAffordable;
        btnUpgradeGold.BadgeText = Squad.CanFight(hero) && HeroUpgrade.CanLevelUp(hero) ? "!" : "";
        btnUpgradeVipToken.IsAffordable = Player.goldenStar > 0;
    }

    /// <summary>
    /// Updates the hint about the hero's next star, and the buttons that lead to it. The buttons are shown only if
    /// <paramref name="isMaxLevel"/> is true.
    /// </summary>
    void UpdateStarButtons(CharacterModel hero, bool isMaxLevel)
    {
        var next = HeroUpgrade.FindNextEvolution(hero);
        var ready = HeroUpgrade.CanEvolve(hero);
        var stars =
            isMaxLevel && next is not null && !ready && Features.IsUnlocked(Feature.StarGifts)
                ? MainController.GetStarsForNextCards(hero)
                : null;
        btnStars.Active = stars is not null;
        btnStars.Text = $"{Texts.Localize("stars_title")} <sprite=9>{stars}";
        btnMaxUpgrade.Active = isMaxLevel;
        btnMaxUpgrade.IsInteractable = next is not null && (ready || Features.IsUnlocked(Feature.Shop));
        btnMaxUpgrade.Text =
            ready ? "evolution"
            : btnMaxUpgrade.IsInteractable ? "treasure_boxes"
            : "max_level";
        if (!isMaxLevel)
            hint.SetText("hero_hold");
        else if (next is null)
            hint.SetText("hero_last_rank");
        else if (ready)
            hint.SetText("alert_hero_max_level");
        else
            hint.SetText("hero_cards_missing", next.numbCardEvolution - HeroUpgrade.GetCardCount(hero));
    }
}
