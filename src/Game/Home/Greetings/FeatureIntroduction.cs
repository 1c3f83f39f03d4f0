namespace Tolvane.QV.Home;

/// <summary>
/// The repair drone presents what has opened: all but its button is dark, a few words say what it is for, and a gift is
/// handed over. A tap on the button opens it, and one anywhere else ends the presentation.
/// </summary>
public sealed class FeatureIntroduction : Component
{
    const int Above = 110;
    const float Top = 760;

    readonly Widget target;
    readonly Highlight highlight;

    FeatureIntroduction(Widget target)
    {
        this.target = target;
        highlight = new(ringed: true, Close);
    }

    /// <summary>One a visit, in the order in which they opened.</summary>
    static FeatureUnlock? NextUnlock =>
        Features
            .All.Where(static opening =>
                opening.Introduction == Introduction.Drone
                && Features.IsUnlocked(opening.Feature)
                && !SeenFeatures.IsIntroduced(opening.Feature)
                && FindButton(opening.Feature) is not null
            )
            .MinBy(static opening => opening.Stage);

    /// <summary>A won battle has told the player of the city's taxes, so they come before other places.</summary>
    static bool IsCityTaxNew =>
        Features.IsUnlocked(Feature.CityTax)
        && !SeenFeatures.IsIntroduced(Feature.CityTax)
        && FindButton(Feature.CityTax) is not null;

    public static void Register()
    {
        HomePrompts.Register(
            HomePromptPriority.CityTax,
            static () => IsCityTaxNew,
            static () => Present(Features.Get(Feature.CityTax))
        );
        HomePrompts.Register(
            HomePromptPriority.Introduction,
            static () => NextUnlock is not null,
            static () => Introduce(NextUnlock!)
        );
    }

    /// <summary>An empty workshop would say little, so the lesson that brings the first recipe presents it.</summary>
    static void Introduce(FeatureUnlock opening)
    {
        SeenFeatures.MarkIntroduced(opening.Feature);
        if (opening.Feature == Feature.Workshop && TutorialCraftControl.IsDue)
            Lesson.Begin(new TutorialCraftControl());
        else
            Present(opening);
    }

    static Widget? FindButton(Feature feature) =>
        HomeEntries.Find(feature) is not { IsOpen: true, Section: var place }
            ? null
            : Engine.Find<GameTabbar>()?.FindButton(place)
                ?? (Widget?)Array.Find(Engine.FindAll<HomeGroup>(), group => group.Section == place);

    /// <summary>The first thing in a group opens the group.</summary>
    string GetName(FeatureUnlock opening) =>
        target is HomeGroup group && HomeEntries.GetAvailable(group.Section).Count == 1 ? group.Title : opening.Name;

    public static void Present(FeatureUnlock opening)
    {
        if (FindButton(opening.Feature) is not { } button)
            return;
        var gifts = GiveGift(opening);
        var presentation = new FeatureIntroduction(button);
        Scenes.Current.Add(
            new Canvas("NewPlace")
            {
                SortingOrder = Above,
                Children =
                [
                    new Widget
                    {
                        Components = [presentation],
                        Children = [presentation.highlight, presentation.Panel(opening, gifts)],
                    },
                ],
            }
        );
    }

    /// <summary>Who opens a tab before it is presented finds its gift there.</summary>
    public static void GiveTabGift(Tabbar tab)
    {
        if (
            Features.All.FirstOrDefault(opening =>
                opening.Gift is not null
                && !SeenFeatures.IsIntroduced(opening.Feature)
                && HomeEntries.Find(opening.Feature) is { IsOpen: true } entry
                && HomeController.GetTabbar(entry.Section) == tab
            ) is
            { } opening
        )
            MainController.GetInstance().ShowPopupRewards(GiveGift(opening), "intro_gift");
    }

    /// <summary>The gift is the player's before it is shown.</summary>
    static IReadOnlyList<RewardView> GiveGift(FeatureUnlock opening)
    {
        SeenFeatures.MarkIntroduced(opening.Feature);
        return opening.Gift is { } gift ? Reward.Give([Reward.From(gift)], CurrencySource.Other) : [];
    }

    Panel Panel(FeatureUnlock opening, IReadOnlyList<RewardView> gifts)
    {
        var words = new Column
        {
            Gap = 16,
            CrossAlign = 0,
            Margin = new(280, 0, 0, 0),
            Children =
            [
                new Label("intro_title", new(52, Palette.TitleGold, true))
                {
                    Values = [Texts.Localize(GetName(opening))],
                    ShrinksToFit = true,
                    Align = 0,
                },
                new Label(opening.IntroductionKey, Style.Body with { Size = 38 }) { Align = 0 },
            ],
        };
        if (gifts.Count > 0)
            words.Add(
                new Row
                {
                    Gap = 20,
                    Children =
                    [
                        new Label("intro_gift", Style.Soft with { Size = 34 }),
                        .. gifts.Select(static gift => new BonusItemUI(gift, 116)),
                    ],
                }
            );
        return new()
        {
            Anchor = new(0.5f, 0),
            Margin = new(0, Top, 0, 0),
            Width = 1000,
            Components = [new Tap(Close)],
            Children =
            [
                words,
                new FigureView("pets/01-repair-drone", 3)
                {
                    Anchor = new(0, 0.5f),
                    Width = 260,
                    Height = 330,
                },
            ],
        };
    }

    protected override void OnFrame()
    {
        if (Input.Consume(Key.Back) || !target.ActiveInHierarchy || !HomePromptQueue.IsPlayerIdle)
            Close();
        else
            highlight.Show(target);
    }

    void Close() => Node.Parent!.Destroy();
}
