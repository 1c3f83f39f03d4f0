namespace Tolvane.QV.Progression;

/// <summary>A page of the upgrade tab.</summary>
/// <param name="Mark">What lessons call the way there.</param>
/// <param name="Build">Makes it when it is first opened.</param>
/// <param name="Purse">Chooses the balances that it spends.</param>
public sealed record UpgradePage(Feature Feature, string Mark, Func<Widget> Build, Action<PlayerController> Purse);

/// <summary>The upgrade tab of the home screen: what fights beside the heroes grows here, a page each. Before its time a page is faint and locked.</summary>
public sealed class UpgradeTabController : Component
{
    const float Below = 130;
    static readonly UpgradePage[] pages =
    [
        new(Feature.Upgrade, LessonMarks.CastlePage, CastleController.Template, static bar => bar.ShowCastle()),
        new(
            Feature.Cannons,
            LessonMarks.CannonPage,
            CannonTabControl.Template,
            static bar => bar.ShowTab(HomeTab.Upgrade)
        ),
        new(
            Feature.Research,
            LessonMarks.ResearchPage,
            NewResearchHomeTab.Template,
            static bar => bar.ShowTab(HomeTab.Upgrade)
        ),
    ];

    readonly Choice choice = new([
        .. pages.Select(static page =>
            page.Feature == Feature.Upgrade ? "battle_tab_castle" : Opens.Of(page.Feature).Name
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
            choice[i].Name = pages[i].Mark;
            if (!Opens.IsOpen(pages[i].Feature))
                choice.Close(i, new FeatureLock(pages[i].Feature, onCorner: true));
        }
    }

    public static Widget Template()
    {
        var tab = new UpgradeTabController();
        return new() { Components = [tab], Children = [tab.holder, tab.choice] };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += Mark;
        PlayerEvents.Instance.AlliesChanged += Mark;
        Until(() =>
        {
            PlayerEvents.Instance.MoneyChanged -= Mark;
            PlayerEvents.Instance.AlliesChanged -= Mark;
        });
    }

    protected override void OnEnable()
    {
        Mark(isFree: true);
        choice.FollowNews();
        Show();
        if (TutorialUpgradeCastle.IsDue)
            Lesson.Begin(new TutorialUpgradeCastle());
    }

    public static bool Has(Feature page) => Array.Exists(pages, one => one.Feature == page) && Opens.IsOpen(page);

    /// <summary>For whoever leads the player to one of the pages.</summary>
    public void Open(Feature page)
    {
        if (Opens.IsOpen(page))
            choice.Chosen = Array.FindIndex(pages, one => one.Feature == page);
    }

    void Show()
    {
        var page = pages[choice.Chosen];
        opened[choice.Chosen] ??= holder.Add(page.Build());
        foreach (var other in opened)
            other?.Active = other == opened[choice.Chosen];
        if (Stage.Find<PlayerController>() is { } bar)
            page.Purse(bar);
        HomeEntries.Of(page.Feature)?.Visit();
        Mark();
    }

    /// <summary>What is ready on the other pages shows on the way there.</summary>
    void Mark() => Mark(isFree: false);

    void Mark(bool isFree)
    {
        for (var i = 0; i < pages.Length; i++)
            if (HomeEntries.Of(pages[i].Feature) is { IsOpen: true } entry)
                HomeEntries.Mark(choice[i], entry, isFree);
    }
}
