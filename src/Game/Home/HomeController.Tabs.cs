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

    /// <summary>The cover that hides the page while the tab changes.</summary>
    readonly ColorBox imgBg = new(Palette.Night) { Active = false, Alpha = 0 };
    Widget? curTab;

    public HomeTab curHomeTab { get; private set; } = HomeTab.Nothing;

    /// <summary>The tab that the back key returns to, or <see cref="HomeTab.Nothing"/>.</summary>
    public HomeTab previewTab { get; private set; } = HomeTab.Nothing;

    /// <summary>Returns the page that a tab of the tab bar opens.</summary>
    public static HomeTab GetHomeTab(Tabbar tab) => tabOrder[(int)tab];

    /// <summary>
    /// Returns the tab that contains a section of the home screen. The groups next to the city are part of the battle
    /// tab.
    /// </summary>
    public static Tabbar GetTabbar(HomeSection section) =>
        section switch
        {
            HomeSection.Shop => Tabbar.Shop,
            HomeSection.Workshop => Tabbar.Craft,
            HomeSection.Heroes => Tabbar.Heroes,
            HomeSection.Upgrade => Tabbar.Upgrade,
            HomeSection.Endless => Tabbar.Endless,
            _ => Tabbar.Fight,
        };

    static Tabbar GetTabbar(HomeTab tab) => (Tabbar)Array.IndexOf(tabOrder, tab);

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
    /// <param name="shown">Called when the tab is visible, for example to select one of its pages.</param>
    public void ShowTab(Tabbar tab, bool updateTabbar, Action? shown = null)
    {
        if (!HomeTabUI.HasPage(GetHomeTab(tab)))
            return;
        SelectTab(GetHomeTab(tab), shown);
        if (updateTabbar)
            Engine.Find<GameTabbar>()?.ChangeTab(tab);
    }

    void SelectTab(HomeTab tab, Action? shown = null)
    {
        if (curHomeTab == tab)
        {
            shown?.Invoke();
            return;
        }
        previewTab = curHomeTab;
        curHomeTab = tab;
        SwitchTo(tabs[tab], shown);
        FeatureIntroduction.GiveTabGift(GetTabbar(tab));
        Node.Find<PlayerController>()?.ShowTab(tab);
    }

    /// <summary>
    /// Updates the current tab after the start of a new day. The selected page of the tab stays selected.
    /// </summary>
    void ReloadTab()
    {
        if (curTab is not { Active: true } tab)
            return;
        SegmentedControl[] choices = [.. tab.FindAll<SegmentedControl>()];
        foreach (var choice in choices)
            choice.IsFrozen = true;
        tab.Active = false;
        tab.Active = true;
        foreach (var choice in choices)
            choice.IsFrozen = false;
    }

    /// <summary>Fades to the cover, changes the tab behind it and fades back.</summary>
    void SwitchTo(Widget tab, Action? shown)
    {
        if (curTab is null)
        {
            curTab = tab;
            tab.Active = true;
            shown?.Invoke();
            return;
        }
        imgBg.Active = true;
        Tween.Stop(imgBg);
        imgBg
            .FadeTo(1, FadeSeconds)
            .InRealTime()
            .Then(() =>
            {
                foreach (var other in tabs.Values)
                    other.Active = other == tab;
                curTab = tab;
                shown?.Invoke();
                imgBg.FadeTo(0, FadeSeconds).InRealTime().Then(() => imgBg.Active = false);
            });
    }

    /// <summary>Returns to the previous tab. If there is no previous tab, asks whether to quit the game.</summary>
    protected override void OnBack()
    {
        if (previewTab == HomeTab.Nothing || previewTab == curHomeTab)
        {
            MainController.GetInstance().ShowPopupQuitGame();
            return;
        }
        ShowTab(GetTabbar(previewTab), true);
        previewTab = HomeTab.Nothing;
    }
}
