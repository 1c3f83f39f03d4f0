using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.DevTools;

/// <summary>
/// The popup with which developers change the running game for a test. The builds for players don't contain it.
/// </summary>
public sealed class DeveloperPanel : BasePopup
{
    const int LogLines = 5;
    static readonly Kind[] currencies =
    [
        Kind.Coins,
        Kind.Gem,
        Kind.Scrap,
        Kind.ResearchPoint,
        Kind.EndlessToken,
        Kind.HolyBalm,
        Kind.BossTicket,
        Kind.PVPPoint,
    ];

    readonly TextField amount = CreateNumberField("100000");
    readonly TextField stage = CreateNumberField();
    readonly TextField kilometre = CreateNumberField();
    readonly TextField level = CreateNumberField();
    readonly TextField star = CreateNumberField();
    readonly TextField[] skills = [CreateNumberField(), CreateNumberField(), CreateNumberField()];
    readonly Label name = new("", Style.Large) { Grow = 1 };
    readonly Label damage = new("", Style.Small);
    readonly Label log = new("", Style.Small) { IsLiteral = true, Align = 0 };
    readonly Queue<string> events = [];
    readonly List<CharacterModel> heroes =
    [
        .. Game.listMainCharacter.listCharacters,
        .. Game.listSupportCharacter.listCharacters,
    ];
    int shownIndex;

    public override bool PausesGame => true;

    static TextField CreateNumberField(string text = "") =>
        new("0")
        {
            Text = text,
            MaxLength = 12,
            Grow = 1,
        };

    /// <summary>Returns the number in a text field, or null if the field is empty or invalid.</summary>
    static double? ParseNumber(TextField field) => double.TryParse(field.Text, out var value) ? value : null;

    static int? ParseInt(TextField field) =>
        ParseNumber(field) is { } value ? (int)Math.Clamp(value, 0, int.MaxValue) : null;

    protected override Widget Build() =>
        new PopupFrame("Developer", Close)
        {
            Body = new Column
            {
                Gap = 14,
                CrossAlign = null,
                Children =
                [
                    new Label(
                        $"Gems earned: {PlayerDataModel.gemsEarned.Value:#,0}   spent: {PlayerDataModel.gemsSpent.Value:#,0}",
                        Style.Small
                    ),
                    CreateLine("Give", amount),
                    new Grid
                    {
                        Columns = currencies.Length,
                        Gap = 8,
                        StretchesCells = true,
                        Children =
                        [
                            .. currencies.Select(kind => new Button("", new Reward(kind).View!.Icon)
                            {
                                Height = 84,
                                Clicked = () => Give(kind),
                            }),
                        ],
                    },
                    CreateLine("Stage", stage, new Button("Go") { Clicked = GoToStage }),
                    CreateLine("Kilometre", kilometre, new Button("Go") { Clicked = GoToKilometre }),
                    new Row
                    {
                        Gap = 14,
                        Children =
                        [
                            new ArrowButton(false, 84) { Clicked = () => Show(shownIndex - 1) },
                            name,
                            new ArrowButton(size: 84) { Clicked = () => Show(shownIndex + 1) },
                        ],
                    },
                    CreateLine("Level, stars", level, star),
                    CreateLine("Skills", skills),
                    new Row
                    {
                        Gap = 14,
                        Children =
                        [
                            new Button("Set levels") { Grow = 1, Clicked = SetLevels },
                            new Button("Charge skills") { Grow = 1, Clicked = DeveloperShortcuts.ChargeSkills },
                        ],
                    },
                    damage,
                    new Row
                    {
                        Gap = 14,
                        Children =
                        [
                            new Button("Video") { Grow = 1, Clicked = () => TestAd("video", Ads.Instance.Video) },
                            new Button("Full page")
                            {
                                Grow = 1,
                                Clicked = () => TestAd("full page", Ads.Instance.Interstitial),
                            },
                            new Button("Banner") { Grow = 1, Clicked = SwitchBanner },
                            new Button("Statistics") { Grow = 1, Clicked = SendTestEvents },
                        ],
                    },
                    log,
                ],
            },
        };

    static Row CreateLine(string text, params ReadOnlySpan<Node> fields) =>
        new() { Gap = 14, Children = [new Label(text, Style.Body) { Width = 210, Align = 0 }, .. fields] };

    protected override void OnCreate()
    {
        stage.Text = $"{StageId.NextToPlay.Number}";
        kilometre.Text = $"{EndlessRun.SavedRun.numbKm}";
        Show(0);
    }

    void Give(Kind kind)
    {
        if (ParseNumber(amount) is { } value)
            Reward.Give([new(kind, value)], CurrencySource.Other);
    }

    void GoToStage()
    {
        if (ParseInt(stage) is not { } number)
            return;
        DeveloperShortcuts.GoToStage(number);
        Close();
        MainController.GetInstance().goToScecen(GameDataManager.HomeScene);
    }

    void GoToKilometre()
    {
        if (ParseInt(kilometre) is not { } number)
            return;
        DeveloperShortcuts.GoToKilometre(number);
        Close();
    }

    /// <summary>Shows the levels of a hero.</summary>
    /// <param name="index">The index of the hero. After the last one, the list starts again.</param>
    void Show(int index)
    {
        shownIndex = (index + heroes.Count) % heroes.Count;
        var model = DeveloperShortcuts.FindOwned(heroes[shownIndex]) ?? heroes[shownIndex];
        name.Text = model.name;
        level.Text = $"{model.level}";
        star.Text = $"{model.evolutionLevel}";
        for (var i = 0; i < skills.Length; i++)
            skills[i].Text = $"{model.skillList.ElementAtOrDefault(i)?.level}";
        var (levelCosts, skillCosts) = DeveloperShortcuts.GetUpgradeCosts(model);
        damage.Text =
            $"{DeveloperShortcuts.GetDamagePerSecond(model):#,0} damage a second   {MPHelper.FormatGameMoney(levelCosts)} + {MPHelper.FormatGameMoney(skillCosts)} coins for levels and skills";
    }

    void SetLevels()
    {
        var skillLevels = skills.Take(heroes[shownIndex].skillList.Count).Select(ParseInt).OfType<int>().ToArray();
        if (
            ParseInt(level) is not { } heroLevel
            || ParseInt(star) is not { } stars
            || skillLevels.Length < Math.Min(skills.Length, heroes[shownIndex].skillList.Count)
        )
            return;
        DeveloperShortcuts.SetLevels(heroes[shownIndex], heroLevel, stars, skillLevels);
        foreach (var hero in Engine.FindAll<MainHeroIngameController>())
            hero.RealoadData();
        Show(shownIndex);
    }

    /// <summary>
    /// Loads an ad and shows it. Each step is logged below the buttons, together with <paramref name="adName"/>.
    /// </summary>
    void TestAd(string adName, AdUnit adUnit) =>
        adUnit.Load(ready =>
        {
            AddLogLine(ready ? $"{adName}: loaded" : $"{adName}: not available");
            if (ready)
                adUnit.Show(() => AddLogLine($"{adName}: rewarded"), () => AddLogLine($"{adName}: closed"));
        });

    void SwitchBanner()
    {
        var banner = Ads.Instance.Banner;
        if (banner.IsVisible)
            banner.Hide();
        else
            banner.Show();
        AddLogLine(banner.IsVisible ? "banner: shown" : "banner: hidden");
    }

    /// <summary>Sends a test event of each kind to analytics.</summary>
    void SendTestEvents()
    {
        var publisher = Publisher.Instance;
        var order = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        publisher.Report("CustomEvent", "test", "type", "panel");
        publisher.Report("Register", "test-account");
        publisher.Report("Login", "test-account");
        publisher.Report("Payment", order, "card", "CNY", 1000);
        publisher.Report("Order", order, "CNY", 9.04);
        foreach (var call in publisher.RecentEvents.TakeLast(LogLines))
            AddLogLine(call);
    }

    void AddLogLine(string line)
    {
        events.Enqueue(line);
        if (events.Count > LogLines)
            events.Dequeue();
        log.Text = string.Join('\n', events);
    }
}
