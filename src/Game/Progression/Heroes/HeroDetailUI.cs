namespace Tolvane.QV.Progression;

/// <summary>Everything about one hero: his figures, his skills, and what he costs to raise.</summary>
public sealed partial class HeroDetailUI : FighterDetailUI
{
    const float Slide = 0.25f;

    readonly HeroCardsRow cards;
    readonly ListHeroSkillUI listHeroSkillUI;
    readonly ProgressBar level = new() { Text = { Text = "hero_level_of" } };
    readonly PriceButton btnUpgradeVipToken = new("level_up", new Price(Signs.Ticket, "1"))
    {
        Width = 216,
        Height = 168,
    };
    readonly PriceButton btnUpgradeGold = new("level_up")
    {
        Kind = ButtonKind.Primary,
        Height = 168,
        Grow = 1,
        Name = LessonMarks.RaiseHero,
    };
    readonly PriceButton btnUpgradeMax = new("") { Width = 216, Height = 168 };

    /// <summary>At his highest level: the ways to his next star.</summary>
    readonly Button btnMaxUpgrade = new("max_level") { Height = 168, Grow = 1 },
        btnStars =
            new("stars_title")
            {
                Height = 168,
                Grow = 1,
                Word = { InTwo = true },
                Clicked = static () => MainController.LeadTo(Feature.StarGifts),
            };
    readonly Label hint = new("hero_hold", Style.Small);
    readonly HeroData _heroData = new();
    readonly Panel panel;

    public HeroDetailUI()
    {
        cards = new(EvolutionAction);
        listHeroSkillUI = new(144, named: true, ShowSkill);
        btnUpgradeVipToken.Clicked = UpgradeByVipToken;
        btnUpgradeGold.Clicked = UpgradeHero;
        btnUpgradeGold.Holding = AutoUpgradeHero;
        btnUpgradeMax.Clicked = UpgradeMaxLevel;
        btnMaxUpgrade.Clicked = LeadToStar;
        btnUpgradeGold.Cost = () => (HeroUpgrade.Price(curHero!), Player.money);
        panel = new()
        {
            Anchor = new(0.5f, 0),
            Width = 1000,
            Height = 1008,
            Margin = new(0, HeroStage.High, 0, 0),
            Padding = new(32, 40, 32, 40),
            Children =
            [
                new Column
                {
                    Gap = 24,
                    Across = null,
                    Along = 0,
                    Children =
                    [
                        level,
                        stats,
                        new Row
                        {
                            Height = 196,
                            Across = 0,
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
                                            Name = LessonMarks.HeroBuffs,
                                        },
                                    ],
                                },
                            ],
                        },
                        cards,
                        new Column
                        {
                            Gap = 14,
                            Across = null,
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

    protected override Widget Build() => new() { Children = [stage, .. CloseUp.Top(HomeTab.Heroes, Close), panel] };

    protected override void OnEnable()
    {
        panel.Position = new(0, panel.Height!.Value);
        panel
            .MoveTo(Vector2.Zero, Slide)
            .RealTime()
            .Eased(Ease.OutCubic)
            .Then(static () =>
            {
                if (TutorialHeroInfo.IsDue)
                    Lesson.Begin(new TutorialHeroInfo());
            });
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.ItemsChanged += ReloadData;
        PlayerEvents.Instance.MoneyChanged += ReloadData;
        Until(() =>
        {
            PlayerEvents.Instance.ItemsChanged -= ReloadData;
            PlayerEvents.Instance.MoneyChanged -= ReloadData;
        });
    }

    public void SetHeroData(CharacterModel hero)
    {
        curHero = hero;
        stage.Show(hero);
        ReloadData();
    }

    public override void ReloadData()
    {
        if (curHero is not { } hero)
            return;
        var row = HeroUpgrade.Row(hero);
        var full = HeroUpgrade.IsFull(hero);
        stage.Reload();
        _heroData.SetHeroModel(hero);
        stats.Show(_heroData, !full);
        listHeroSkillUI.SetHeroData(hero);
        cards.Show(hero);
        level.Value = (float)hero.level / row.maxLevel;
        level.Text.Values = [hero.level, row.maxLevel];
        btnUpgradeGold.Active = !full;
        btnUpgradeVipToken.Active = !full;
        ShowWaysToStar(hero, full);
        var (levels, sum) = HeroUpgrade.Most(hero);
        btnUpgradeMax.Active = levels > 1;
        btnUpgradeMax.Text = Texts.Of("hero_levels", levels);
        btnUpgradeMax.Prices = [new(Signs.Coins, MPHelper.FormatGameMoney(sum))];
        var price = HeroUpgrade.Price(hero);
        btnUpgradeGold.Prices = [new(Signs.Coins, MPHelper.FormatGameMoney(price))];
        btnUpgradeGold.Affordable = price <= Player.money;
        btnUpgradeVipToken.Affordable = Player.goldenStar > 0;
    }

    /// <summary>A full hero needs cards, which lie in chests and among the gifts for stars.</summary>
    void ShowWaysToStar(CharacterModel hero, bool full)
    {
        var next = HeroUpgrade.Next(hero);
        var ready = HeroUpgrade.CanEvolve(hero);
        var stars =
            full && next is not null && !ready && Opens.IsOpen(Feature.StarGifts)
                ? MainController.StarsForCards(hero)
                : null;
        btnStars.Active = stars is not null;
        btnStars.Text = $"{Texts.Of("stars_title")} <sprite=9>{stars}";
        btnMaxUpgrade.Active = full;
        btnMaxUpgrade.Interactable = next is not null && (ready || Opens.IsOpen(Feature.Shop));
        btnMaxUpgrade.Text =
            ready ? "evolution"
            : btnMaxUpgrade.Interactable ? "treasure_boxes"
            : "max_level";
        (hint.Text, hint.Values) =
            !full ? ("hero_hold", [])
            : next is null ? ("hero_last_rank", [])
            : ready ? ("alert_hero_max_level", [])
            : ("hero_cards_missing", new object[] { next.numbCardEvolution - HeroUpgrade.Cards(hero) });
    }
}
