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

    /// <summary>Covers the tabs while they change.</summary>
    readonly ColorBox imgBg = new(Palette.Night) { Active = false, Alpha = 0 };
    Widget? curTab;

    public HomeTab curHomeTab { get; private set; } = HomeTab.Nothing;
    public HomeTab previewTab { get; private set; } = HomeTab.Nothing;

    public static HomeTab GetHomeTab(Tabbar place) => tabOrder[(int)place];

    /// <summary>The tab that a place of the home screen is; the fight's for all that stands beside the city.</summary>
    public static Tabbar GetTabbar(HomeSection place) =>
        place switch
        {
            HomeSection.Shop => Tabbar.Shop,
            HomeSection.Workshop => Tabbar.Craft,
            HomeSection.Heroes => Tabbar.Heroes,
            HomeSection.Upgrade => Tabbar.Upgrade,
            HomeSection.Endless => Tabbar.Endless,
            _ => Tabbar.Fight,
        };

    static Tabbar GetTabbar(HomeTab tab) => (Tabbar)Array.IndexOf(tabOrder, tab);

    /// <summary>The player has opened a tab on the bar.</summary>
    public void ShowTab(Tabbar place)
    {
        SelectTab(GetHomeTab(place));
        Game.lastTabSelect = place;
    }

    /// <summary>For whoever leads the player somewhere; the bar follows.</summary>
    /// <param name="shown">Chooses the page, once the tab is there.</param>
    public void ShowTab(Tabbar place, bool updateTabbar, Action? shown = null)
    {
        if (!HomeTabUI.HasPage(GetHomeTab(place)))
            return;
        SelectTab(GetHomeTab(place), shown);
        if (updateTabbar)
            Engine.Find<GameTabbar>()?.ChangeTab(place);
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

    /// <summary>A new day has other things on some pages. The player stays on his.</summary>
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

    /// <summary>The old page goes and the new one is made behind the cover.</summary>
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
            .RealTime()
            .Then(() =>
            {
                foreach (var other in tabs.Values)
                    other.Active = other == tab;
                curTab = tab;
                shown?.Invoke();
                imgBg.FadeTo(0, FadeSeconds).RealTime().Then(() => imgBg.Active = false);
            });
    }

    /// <summary>The back key goes back one tab; after that it asks whether to leave.</summary>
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
