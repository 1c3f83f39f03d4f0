namespace Tolvane.QV.Home;

/// <summary>
/// The introduction of a new feature by the repair drone. It highlights the button of the feature, explains it in a few
/// words and presents a gift. A click on the button opens the feature, and any other click ends the introduction.
/// </summary>
public sealed class FeatureIntroduction : Component
{
    const int CanvasSortingOrder = 110;
    const float PanelTop = 760;

    readonly Widget target;
    readonly Highlight highlight;

    FeatureIntroduction(Widget target)
    {
        this.target = target;
        highlight = new(hasRim: true, Close);
    }

    /// <summary>
    /// The next unlocked feature that must be introduced to the player, or null if there is none. Features are
    /// introduced in the order in which they are unlocked.
    /// </summary>
    static FeatureUnlock? NextUnlock =>
        Features
            .All.Where(static unlock =>
                unlock.Introduction == Introduction.Drone
                && Features.IsUnlocked(unlock.Feature)
                && !SeenFeatures.IsIntroduced(unlock.Feature)
                && FindButton(unlock.Feature) is not null
            )
            .MinBy(static unlock => unlock.RequiredStages);

    /// <summary>Whether the city tax is unlocked but hasn't been introduced to the player yet.</summary>
    static bool IsCityTaxNew =>
        Features.IsUnlocked(Feature.CityTax)
        && !SeenFeatures.IsIntroduced(Feature.CityTax)
        && FindButton(Feature.CityTax) is not null;

    public static void Register()
    {
        // The city tax comes before other features, because a won battle has just mentioned it.
        HomePrompts.Register(
            HomePromptPriority.CityTax,
            static () => IsCityTaxNew,
            static () => ShowIntroduction(Features.Get(Feature.CityTax))
        );
        HomePrompts.Register(
            HomePromptPriority.Introduction,
            static () => NextUnlock is not null,
            static () => StartIntroduction(NextUnlock!)
        );
    }

    /// <summary>
    /// Marks a new feature as introduced and starts its introduction. For the workshop, starts the tutorial about
    /// crafting instead if it is due.
    /// </summary>
    static void StartIntroduction(FeatureUnlock unlock)
    {
        SeenFeatures.MarkIntroduced(unlock.Feature);
        if (unlock.Feature == Feature.Workshop && TutorialCraftControl.IsDue)
            Tutorial.Begin(new TutorialCraftControl());
        else
            ShowIntroduction(unlock);
    }

    /// <summary>
    /// Returns the button on the home screen that leads to a feature. Returns null if the feature is locked or has no
    /// button there.
    /// </summary>
    static Widget? FindButton(Feature feature) =>
        HomeEntries.Find(feature) is not { IsAvailable: true, Section: var section }
            ? null
            : Engine.Find<GameTabbar>()?.FindButton(section)
                ?? (Widget?)Array.Find(Engine.FindAll<HomeGroup>(), group => group.Section == section);

    /// <summary>
    /// Returns the localisation key of the name to show for a new feature. For the first feature in a group, this is
    /// the name of the group, because the button of the group is new as well.
    /// </summary>
    string GetNameKey(FeatureUnlock unlock) =>
        target is HomeGroup group && HomeEntries.GetAvailable(group.Section).Count == 1 ? group.Title : unlock.NameKey;

    /// <summary>
    /// Introduces a new feature by pointing to its button, and gives the player the gift of the feature. Does nothing
    /// if the home screen has no such button.
    /// </summary>
    public static void ShowIntroduction(FeatureUnlock unlock)
    {
        if (FindButton(unlock.Feature) is not { } button)
            return;
        var gifts = GiveGift(unlock);
        var presentation = new FeatureIntroduction(button);
        Scenes.Current.Add(
            new Canvas("NewPlace")
            {
                SortingOrder = CanvasSortingOrder,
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

    /// <summary>
    /// Called when the player opens a tab. If it contains a new feature with a gift, gives and shows the gift, and
    /// marks the feature as introduced.
    /// </summary>
    public static void GiveTabGift(Tabbar tab)
    {
        // The tutorial about crafting contains the first recipe, but doesn't start for players who skip tutorials.
        if (tab == Tabbar.Craft && !Tutorial.CanStart<TutorialCraftControl>())
            TutorialCraftControl.GiveFirstRecipe();
        if (
            Features.All.FirstOrDefault(unlock =>
                unlock.Gift is not null
                && !SeenFeatures.IsIntroduced(unlock.Feature)
                && HomeEntries.Find(unlock.Feature) is { IsAvailable: true } entry
                && HomeController.GetTab(entry.Section) == tab
            ) is
            { } unlock
        )
            MainController.GetInstance().ShowPopupRewards(GiveGift(unlock), "intro_gift");
    }

    /// <summary>
    /// Marks a feature as introduced and gives the player its gift. Returns the gift for display, or an empty list if
    /// the feature has none.
    /// </summary>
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
                    Values = [Texts.Localize(GetNameKey(unlock))],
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
        if (Input.ConsumeKeyPress(Key.Back) || !target.ActiveInHierarchy || !HomePromptQueue.IsPlayerIdle)
            Close();
        else
            highlight.Show(target);
    }

    void Close() => Node.Parent!.Destroy();
}
