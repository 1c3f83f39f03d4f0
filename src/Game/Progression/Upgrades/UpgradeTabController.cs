namespace Tolvane.QV.Progression;

/// <summary>A page of the upgrade tab.</summary>
/// <param name="LessonTarget">What lessons call the way there.</param>
/// <param name="Build">Makes it when it is first opened.</param>
/// <param name="ShowBalances">Chooses the balances that it spends.</param>
public sealed record UpgradePage(
    Feature Feature,
    string LessonTarget,
    Func<Widget> Build,
    Action<PlayerController> ShowBalances
);

/// <summary>The upgrade tab of the home screen: what fights beside the heroes grows here, a page each. Before its time a page is faint and locked.</summary>
public sealed class UpgradeTabController : Component
{
    const float Below = 130;
    static readonly UpgradePage[] pages =
    [
        new(Feature.Upgrade, LessonTargets.CastlePage, CastleController.Create, static bar => bar.ShowCastle()),
        new(
            Feature.Cannons,
            LessonTargets.CannonPage,
            CannonTabControl.Create,
            static bar => bar.ShowTab(HomeTab.Upgrade)
        ),
        new(
            Feature.Research,
            LessonTargets.ResearchPage,
            NewResearchHomeTab.Create,
            static bar => bar.ShowTab(HomeTab.Upgrade)
        ),
    ];

    readonly SegmentedControl choice = new([
        .. pages.Select(static page =>
            page.Feature == Feature.Upgrade ? "battle_tab_castle" : Features.Get(page.Feature).Name
        ),
    ])
    {
        Width = 1000,
        Anchor = new(0.5f, 0),
        Margin = new(0, 7, 0, 0),
        Active = pages.Length > 1,
    };
    readonly Widget holder = new() { Margin = new(0, Below, 0, 0) };
    readonly Widget?[] opened = new Widget?[pages.Length];

    UpgradeTabController()
    {
        choice.Changed = _ => Show();
        for (var i = 0; i < pages.Length; i++)
        {
            choice[i].Name = pages[i].LessonTarget;
            if (!Features.IsUnlocked(pages[i].Feature))
                choice.LockPart(i, new FeatureLock(pages[i].Feature, onCorner: true));
        }
    }

    public static Widget Create()
    {
        var tab = new UpgradeTabController();
        return new() { Components = [tab], Children = [tab.holder, tab.choice] };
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
        UpdateBadges(isFree: true);
        choice.SelectFirstWithBadge();
        Show();
        if (TutorialUpgradeCastle.IsDue)
            Lesson.Begin(new TutorialUpgradeCastle());
    }

    public static bool HasOpenPage(Feature page) =>
        Array.Exists(pages, one => one.Feature == page) && Features.IsUnlocked(page);

    /// <summary>For whoever leads the player to one of the pages.</summary>
    public void Open(Feature page)
    {
        if (Features.IsUnlocked(page))
            choice.SelectedIndex = Array.FindIndex(pages, one => one.Feature == page);
    }

    void Show()
    {
        var page = pages[choice.SelectedIndex];
        opened[choice.SelectedIndex] ??= holder.Add(page.Build());
        foreach (var other in opened)
            other?.Active = other == opened[choice.SelectedIndex];
        if (Engine.Find<PlayerController>() is { } bar)
            page.ShowBalances(bar);
        HomeEntries.Find(page.Feature)?.Visit();
        UpdateBadges();
    }

    /// <summary>What is ready on the other pages shows on the way there.</summary>
    void UpdateBadges() => UpdateBadges(isFree: false);

    void UpdateBadges(bool isFree)
    {
        for (var i = 0; i < pages.Length; i++)
            if (HomeEntries.Find(pages[i].Feature) is { IsOpen: true } entry)
                HomeEntries.UpdateBadge(choice[i], entry, isFree);
    }
}
