namespace Tolvane.QV.Home;

public sealed partial class HomeController
{
    const float FadeSeconds = 0.2f;
    static readonly HomeTab[] tabOrder =
    [
        HomeTab.Shop,
        HomeTab.Craft,
        HomeTab.Fight,
        HomeTab.Heroes,
        HomeTab.Upgrade,
        HomeTab.Endless,
    ];

    /// <summary>
    /// The cover that hides the page while the tab changes. It shows the same city as the background, so that only the
    /// page disappears.
    /// </summary>
    readonly Scenery imgBg = new("scene/city-01")
    {
        Active = false,
        Alpha = 0,
        Children = [new SnowEffect()],
    };
    Widget? curTab;

    public HomeTab curHomeTab { get; private set; } = HomeTab.Nothing;

    /// <summary>The tab that the back key returns to, or <see cref="HomeTab.Nothing"/>.</summary>
    public HomeTab previewTab { get; private set; } = HomeTab.Nothing;

    /// <summary>Returns the page that a tab of the tab bar opens.</summary>
    public static HomeTab GetHomeTab(Tabbar tab) => tabOrder[(int)tab];

    /// <summary>
    /// Returns the tab that contains a section of the home screen. Returns the battle tab for sections that have no
    /// separate tab.
    /// </summary>
    public static Tabbar GetTab(HomeSection section) =>
        section switch
        {
            HomeSection.Shop => Tabbar.Shop,
            HomeSection.Workshop => Tabbar.Craft,
            HomeSection.Heroes => Tabbar.Heroes,
            HomeSection.Upgrade => Tabbar.Upgrade,
            HomeSection.Endless => Tabbar.Endless,
            _ => Tabbar.Fight,
        };

    static Tabbar GetTab(HomeTab tab) => (Tabbar)Array.IndexOf(tabOrder, tab);

    /// <summary>Shows the tab that the player has selected on the tab bar.</summary>
    public void ShowTab(Tabbar tab)
    {
        SelectTab(GetHomeTab(tab));
        Game.lastTabSelect = tab;
    }

    /// <summary>
    /// Shows a tab that the player hasn't selected on the tab bar. Does nothing if the tab has no page.
    /// </summary>
    /// <param name="updateTabbar">Whether to select the tab on the tab bar, too.</param>
    /// <param name="onShown">Called when the tab is visible, for example to select one of its pages.</param>
    public void ShowTab(Tabbar tab, bool updateTabbar, Action? onShown = null)
    {
        if (!HomeTabUI.HasPage(GetHomeTab(tab)))
            return;
        SelectTab(GetHomeTab(tab), onShown);
        if (updateTabbar)
            Engine.Find<GameTabbar>()?.ChangeTab(tab);
    }

    void SelectTab(HomeTab tab, Action? onShown = null)
    {
        if (curHomeTab == tab)
        {
            onShown?.Invoke();
            return;
        }
        previewTab = curHomeTab;
        curHomeTab = tab;
        SwitchToCurrentTab(onShown);
        FeatureIntroduction.GiveTabGift(GetTab(tab));
    }

    /// <summary>
    /// Updates the contents of the current tab after a new day has begun. The page that the player has selected in the
    /// tab stays open, and its lists keep their position, so that the player's next tap hits the intended button.
    /// </summary>
    void ReloadTab()
    {
        if (curTab is not { Active: true } tab)
            return;
        SegmentedControl[] choices = [.. tab.FindAll<SegmentedControl>()];
        var positions = tab.FindAll<ScrollView>().Select(static list => (list, list.Offset)).ToArray();
        foreach (var choice in choices)
            choice.IsFrozen = true;
        tab.Active = false;
        tab.Active = true;
        foreach (var choice in choices)
            choice.IsFrozen = false;
        foreach (var (list, offset) in positions)
            list.Offset = offset;
    }

    /// <summary>
    /// Hides the previous tab and shows <see cref="curHomeTab"/>, with a short fade between them.
    /// <paramref name="onShown"/> is called as soon as the new tab is active.
    /// </summary>
    void SwitchToCurrentTab(Action? onShown)
    {
        if (curTab is null)
        {
            OpenCurrentTab();
            onShown?.Invoke();
            return;
        }
        imgBg.Active = true;
        imgBg.BlocksTouches = true;
        Tween.Stop(imgBg);
        imgBg
            .FadeTo(1, FadeSeconds)
            .InRealTime()
            .Then(() =>
            {
                OpenCurrentTab();
                // Players can already use the next page while it appears.
                imgBg.BlocksTouches = false;
                onShown?.Invoke();
                imgBg.FadeTo(0, FadeSeconds).InRealTime().Then(() => imgBg.Active = false);
            });
    }

    /// <summary>Opens the page of <see cref="curHomeTab"/> with its balances, and closes the others.</summary>
    void OpenCurrentTab()
    {
        // If the player has already returned to the open page, keep the balances that it has chosen.
        if (curTab == tabs[curHomeTab])
            return;
        // This comes first, because the page may choose other balances when it opens.
        Node.Find<PlayerController>()?.ShowTab(curHomeTab);
        curTab = tabs[curHomeTab];
        foreach (var tab in tabs.Values)
            tab.Active = tab == curTab;
    }

    /// <summary>
    /// Called when the player presses the back key. Returns to the previous tab or, if there is none, asks whether to
    /// quit the game.
    /// </summary>
    protected override void OnBack()
    {
        if (previewTab == HomeTab.Nothing || previewTab == curHomeTab)
        {
            MainController.GetInstance().ShowPopupQuitGame();
            return;
        }
        ShowTab(GetTab(previewTab), true);
        previewTab = HomeTab.Nothing;
    }
}
