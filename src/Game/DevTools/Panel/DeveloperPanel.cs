using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.DevTools;

/// <summary>Changes the running game for a test. Builds for players don't have it.</summary>
public sealed class DeveloperPanel : BasePopup
{
    const int LogLines = 5;
    static readonly Kind[] money =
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

    readonly TextField amount = Number("100000");
    readonly TextField stage = Number();
    readonly TextField km = Number();
    readonly TextField level = Number();
    readonly TextField star = Number();
    readonly TextField[] skills = [Number(), Number(), Number()];
    readonly Label name = new("", Style.Large) { Grow = 1 };
    readonly Label damage = new("", Style.Small);
    readonly Label log = new("", Style.Small) { Literal = true, Align = 0 };
    readonly Queue<string> events = [];
    readonly List<CharacterModel> heroes =
    [
        .. Game.listMainCharacter.listCharacters,
        .. Game.listSupportCharacter.listCharacters,
    ];
    int shown;

    public override bool HoldsTime => true;

    static TextField Number(string text = "") =>
        new("0")
        {
            Text = text,
            MaxLength = 12,
            Grow = 1,
        };

    /// <summary>Nothing for an empty field, which changes nothing.</summary>
    static double? Read(TextField field) => double.TryParse(field.Text, out var value) ? value : null;

    static int? Whole(TextField field) => Read(field) is { } value ? (int)Math.Clamp(value, 0, int.MaxValue) : null;

    protected override Widget Build() =>
        new PopupFrame("Developer", Close)
        {
            Body = new Column
            {
                Gap = 14,
                Across = null,
                Children =
                [
                    new Label(
                        $"Gems earned: {PlayerDataModel.gemsEarned.Value:#,0}   spent: {PlayerDataModel.gemsSpent.Value:#,0}",
                        Style.Small
                    ),
                    Line("Give", amount),
                    new Grid
                    {
                        Columns = money.Length,
                        Gap = 8,
                        Fills = true,
                        Children =
                        [
                            .. money.Select(kind => new Button("", new Reward(kind).View!.Picture)
                            {
                                Height = 84,
                                Clicked = () => Give(kind),
                            }),
                        ],
                    },
                    Line("Stage", stage, new Button("Go") { Clicked = GoToStage }),
                    Line("Kilometre", km, new Button("Go") { Clicked = GoToKilometre }),
                    new Row
                    {
                        Gap = 14,
                        Children =
                        [
                            new ArrowButton(false, 84) { Clicked = () => Show(shown - 1) },
                            name,
                            new ArrowButton(size: 84) { Clicked = () => Show(shown + 1) },
                        ],
                    },
                    Line("Level, stars", level, star),
                    Line("Skills", skills),
                    new Row
                    {
                        Gap = 14,
                        Children =
                        [
                            new Button("Set levels") { Grow = 1, Clicked = SetLevels },
                            new Button("Charge skills") { Grow = 1, Clicked = Shortcuts.ChargeSkills },
                        ],
                    },
                    damage,
                    new Row
                    {
                        Gap = 14,
                        Children =
                        [
                            new Button("Video") { Grow = 1, Clicked = () => Try("video", Ads.Instance.Video) },
                            new Button("Full page")
                            {
                                Grow = 1,
                                Clicked = () => Try("full page", Ads.Instance.Interstitial),
                            },
                            new Button("Banner") { Grow = 1, Clicked = SwitchBanner },
                            new Button("Statistics") { Grow = 1, Clicked = SendStatistics },
                        ],
                    },
                    log,
                ],
            },
        };

    static Row Line(string word, params ReadOnlySpan<Node> fields) =>
        new() { Gap = 14, Children = [new Label(word, Style.Body) { Width = 210, Align = 0 }, .. fields] };

    protected override void OnCreate()
    {
        stage.Text = $"{StagePlace.Next.Number}";
        km.Text = $"{EndlessRun.Row.numbKm}";
        Show(0);
    }

    void Give(Kind kind)
    {
        if (Read(amount) is { } sum)
            Reward.Give([new(kind, sum)], CurrencySource.Other);
    }

    void GoToStage()
    {
        if (Whole(stage) is not { } number)
            return;
        Shortcuts.GoToStage(number);
        Close();
        MainController.GetInstance().goToScecen(GameDataManager.HomeScene);
    }

    void GoToKilometre()
    {
        if (Whole(km) is not { } number)
            return;
        Shortcuts.GoToKilometre(number);
        Close();
    }

    void Show(int hero)
    {
        shown = (hero + heroes.Count) % heroes.Count;
        var model = Shortcuts.Mine(heroes[shown]) ?? heroes[shown];
        name.Text = model.name;
        level.Text = $"{model.level}";
        star.Text = $"{model.evolutionLevel}";
        for (var i = 0; i < skills.Length; i++)
            skills[i].Text = $"{model.skillList.ElementAtOrDefault(i)?.level}";
        var (levels, learned) = Shortcuts.Cost(model);
        damage.Text =
            $"{Shortcuts.Damage(model):#,0} damage a second   {MPHelper.FormatGameMoney(levels)} + {MPHelper.FormatGameMoney(learned)} coins for levels and skills";
    }

    void SetLevels()
    {
        var known = skills.Take(heroes[shown].skillList.Count).Select(Whole).OfType<int>().ToArray();
        if (
            Whole(level) is not { } to
            || Whole(star) is not { } stars
            || known.Length < Math.Min(skills.Length, heroes[shown].skillList.Count)
        )
            return;
        Shortcuts.SetLevels(heroes[shown], to, stars, known);
        foreach (var fighter in Stage.FindAll<MainHeroIngameController>())
            fighter.RealoadData();
        Show(shown);
    }

    /// <summary>Loads an ad and shows it; what the network answers stands below.</summary>
    void Try(string ad, AdUnit unit) =>
        unit.Load(ready =>
        {
            Tell(ready ? $"{ad}: loaded" : $"{ad}: none");
            if (ready)
                unit.Show(() => Tell($"{ad}: rewarded"), () => Tell($"{ad}: closed"));
        });

    void SwitchBanner()
    {
        var banner = Ads.Instance.Banner;
        if (banner.Visible)
            banner.Hide();
        else
            banner.Display();
        Tell(banner.Visible ? "banner: shown" : "banner: hidden");
    }

    /// <summary>One of each kind that the publisher counts.</summary>
    void SendStatistics()
    {
        var publisher = Publisher.Instance;
        var order = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        publisher.Report("CustomEvent", "test", "type", "panel");
        publisher.Report("Register", "test-account");
        publisher.Report("Login", "test-account");
        publisher.Report("Payment", order, "card", "CNY", 1000);
        publisher.Report("Order", order, "CNY", 9.04);
        foreach (var call in publisher.Calls.TakeLast(LogLines))
            Tell(call);
    }

    void Tell(string line)
    {
        events.Enqueue(line);
        if (events.Count > LogLines)
            events.Dequeue();
        log.Text = string.Join('\n', events);
    }
}
