namespace Tolvane.QV.Home;

/// <summary>
/// The introduction of a new feature by the repair drone. It highlights the button of the feature, explains it in a few
/// words and presents a gift. A click on the button opens the feature, and any other click ends the introduction.
/// </summary>
public sealed class FeatureIntroduction : Component
{
    const int Above = 110;
    const float PanelTop = 760;

    readonly Widget target;
    readonly Highlight highlight;

    FeatureIntroduction(Widget target)
    {
        this.target = target;
        highlight = new(hasRim: true, Close);
    }

    /// <summary>
    /// The next feature to introduce, or null. Features are introduced in the order in which they were unlocked, one
    /// per visit.
    /// </summary>
    static FeatureUnlock? NextUnlock =>
        Features
            .All.Where(static unlock =>
                unlock.Introduction == Introduction.Drone
                && Features.IsUnlocked(unlock.Feature)
                && !SeenFeatures.IsIntroduced(unlock.Feature)
                && FindButton(unlock.Feature) is not null
            )
            .MinBy(static unlock => unlock.Stage);

    /// <summary>
    /// Whether to introduce the city taxes. They have their own turn before other features, because a won battle has
    /// just mentioned them.
    /// </summary>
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

    /// <summary>
    /// Introduces a feature. If the tutorial about crafting is due, it replaces the introduction of the workshop, which
    /// would be empty.
    /// </summary>
    static void Introduce(FeatureUnlock unlock)
    {
        SeenFeatures.MarkIntroduced(unlock.Feature);
        if (unlock.Feature == Feature.Workshop && TutorialCraftControl.IsDue)
            Lesson.Begin(new TutorialCraftControl());
        else
            Present(unlock);
    }

    /// <summary>
    /// Returns the button on the home screen that leads to a feature, or null if there isn't one now.
    /// </summary>
    static Widget? FindButton(Feature feature) =>
        HomeEntries.Find(feature) is not { IsOpen: true, Section: var section }
            ? null
            : Engine.Find<GameTabbar>()?.FindButton(section)
                ?? (Widget?)Array.Find(Engine.FindAll<HomeGroup>(), group => group.Section == section);

    /// <summary>
    /// Returns the name of the feature. If its group was empty before, returns the name of the group, because its
    /// button is new as well.
    /// </summary>
    string GetName(FeatureUnlock unlock) =>
        target is HomeGroup group && HomeEntries.GetAvailable(group.Section).Count == 1 ? group.Title : unlock.NameKey;

    /// <summary>
    /// Adds the gift of a feature and shows its introduction. Does nothing if there is no button that leads to the
    /// feature.
    /// </summary>
    public static void Present(FeatureUnlock unlock)
    {
        if (FindButton(unlock.Feature) is not { } button)
            return;
        var gifts = GiveGift(unlock);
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
                        Children = [presentation.highlight, presentation.CreatePanel(unlock, gifts)],
                    },
                ],
            }
        );
    }

    /// <summary>Adds the gift of a feature if the player opens its tab before the introduction.</summary>
    public static void GiveTabGift(Tabbar tab)
    {
        if (
            Features.All.FirstOrDefault(unlock =>
                unlock.Gift is not null
                && !SeenFeatures.IsIntroduced(unlock.Feature)
                && HomeEntries.Find(unlock.Feature) is { IsOpen: true } entry
                && HomeController.GetTabbar(entry.Section) == tab
            ) is
            { } unlock
        )
            MainController.GetInstance().ShowPopupRewards(GiveGift(unlock), "intro_gift");
    }

    /// <summary>Marks a feature as introduced and adds its gift, if it has one. Returns the gift for display.</summary>
    static IReadOnlyList<RewardView> GiveGift(FeatureUnlock unlock)
    {
        SeenFeatures.MarkIntroduced(unlock.Feature);
        return unlock.Gift is { } gift ? Reward.Give([Reward.From(gift)], CurrencySource.Other) : [];
    }

    Panel CreatePanel(FeatureUnlock unlock, IReadOnlyList<RewardView> gifts)
    {
        var texts = new Column
        {
            Gap = 16,
            CrossAlign = 0,
            Margin = new(280, 0, 0, 0),
            Children =
            [
                new Label("intro_title", new(52, Palette.TitleGold, true))
                {
                    Values = [Texts.Localize(GetName(unlock))],
                    ShrinksToFit = true,
                    Align = 0,
                },
                new Label(unlock.IntroductionKey, Style.Body with { Size = 38 }) { Align = 0 },
            ],
        };
        if (gifts.Count > 0)
            texts.Add(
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
            Margin = new(0, PanelTop, 0, 0),
            Width = 1000,
            Components = [new Tap(Close)],
            Children =
            [
                texts,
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
