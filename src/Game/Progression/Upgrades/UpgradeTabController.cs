namespace Tolvane.QV.Progression;

/// <summary>A page of the upgrade tab.</summary>
/// <param name="LessonTarget">The name by which tutorials find the button of the page.</param>
/// <param name="Build">Creates the page when it is first opened.</param>
/// <param name="ShowBalances">Selects the balances to show while the page is open.</param>
public sealed record UpgradePage(
    Feature Feature,
    string LessonTarget,
    Func<Widget> Build,
    Action<PlayerController> ShowBalances
);

/// <summary>
/// The upgrade tab of the home screen, with pages for the castle, the cannons and the perks. The button of a page is
/// faded and locked until the page is unlocked.
/// </summary>
public sealed class UpgradeTabController : Component
{
    const float TopMargin = 130;
    static readonly UpgradePage[] pages =
    [
        new(
            Feature.Upgrade,
            TutorialTargets.CastlePage,
            CastleController.Create,
            static bar => bar.ShowCastleBalances()
        ),
        new(
            Feature.Cannons,
            TutorialTargets.CannonPage,
            CannonTabControl.Create,
            static bar => bar.ShowTab(HomeTab.Upgrade)
        ),
        new(
            Feature.Research,
            TutorialTargets.ResearchPage,
            NewResearchHomeTab.Create,
            static bar => bar.ShowTab(HomeTab.Upgrade)
        ),
    ];

    readonly SegmentedControl pageSelector = new([
        .. pages.Select(static page =>
            page.Feature == Feature.Upgrade ? "battle_tab_castle" : Features.Get(page.Feature).NameKey
        ),
    ])
    {
        Width = 1000,
        Anchor = new(0.5f, 0),
        Margin = new(0, 7, 0, 0),
        Active = pages.Length > 1,
    };
    readonly Widget holder = new() { Margin = new(0, TopMargin, 0, 0) };
    readonly Widget?[] createdPages = new Widget?[pages.Length];

    UpgradeTabController()
    {
        pageSelector.Changed = _ => Show();
        for (var i = 0; i < pages.Length; i++)
        {
            pageSelector[i].Name = pages[i].LessonTarget;
            if (!Features.IsUnlocked(pages[i].Feature))
                pageSelector.LockOption(i, new FeatureLock(pages[i].Feature, onCorner: true));
        }
    }

    public static Widget Create()
    {
        var tab = new UpgradeTabController();
        return new() { Components = [tab], Children = [tab.holder, tab.pageSelector] };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += UpdateBadges;
        PlayerEvents.Instance.AlliesChanged += UpdateBadges;
        AddCleanup(() =>
        {
            PlayerEvents.Instance.MoneyChanged -= UpdateBadges;
            PlayerEvents.Instance.AlliesChanged -= UpdateBadges;
        });
    }

    protected override void OnEnable()
    {
        UpdateBadges(freeOnly: true);
        pageSelector.SelectFirstWithBadge();
        Show();
        Run(StartTutorialIfDue());
    }

    /// <summary>
    /// Starts the tutorial about the castle if it is due. If the tutorial about the cannons or research has led the
    /// player here, waits for its end.
    /// </summary>
    static IEnumerator<Wait> StartTutorialIfDue()
    {
        yield return Wait.Until(static () => !Game.onTutorial && PopupManager.Top is null);
        if (TutorialUpgradeCastle.IsDue)
            Tutorial.Begin(new TutorialUpgradeCastle());
    }

    /// <summary>Returns whether the upgrade tab has a page for the feature and the player has unlocked it.</summary>
    public static bool HasUnlockedPage(Feature feature) =>
        Array.Exists(pages, candidate => candidate.Feature == feature) && Features.IsUnlocked(feature);

    /// <summary>
    /// Opens the page of a feature, such as the cannons. Does nothing if the player hasn't unlocked it.
    /// </summary>
    public void OpenPage(Feature feature)
    {
        if (Features.IsUnlocked(feature))
            pageSelector.SelectedIndex = Array.FindIndex(pages, candidate => candidate.Feature == feature);
    }

    void Show()
    {
        var page = pages[pageSelector.SelectedIndex];
        createdPages[pageSelector.SelectedIndex] ??= holder.Add(page.Build());
        foreach (var other in createdPages)
            other?.Active = other == createdPages[pageSelector.SelectedIndex];
        if (Engine.Find<PlayerController>() is { } bar)
            page.ShowBalances(bar);
        HomeEntries.Find(page.Feature)?.Visit();
        UpdateBadges();
    }

    /// <summary>Updates the badges on the buttons that open the castle, cannon and research pages.</summary>
    void UpdateBadges() => UpdateBadges(freeOnly: false);

    void UpdateBadges(bool freeOnly)
    {
        for (var i = 0; i < pages.Length; i++)
            if (HomeEntries.Find(pages[i].Feature) is { IsAvailable: true } entry)
                HomeEntries.UpdateBadge(pageSelector[i], entry, freeOnly);
    }
}
