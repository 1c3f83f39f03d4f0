namespace Tolvane.QV.Home;

public sealed partial class HomeController
{
    const float Fade = 0.2f;
    static readonly HomeTab[] byPlace =
    [
        HomeTab.Shop,
        HomeTab.Craft,
        HomeTab.Fight,
        HomeTab.Heroes,
        HomeTab.Upgrade,
        HomeTab.Endless,
    ];

    /// <summary>Covers the tabs while they change.</summary>
    readonly Fill imgBg = new(Palette.Night) { Active = false, Alpha = 0 };
    Widget? curTab;

    public HomeTab curHomeTab { get; private set; } = HomeTab.Nothing;
    public HomeTab previewTab { get; private set; } = HomeTab.Nothing;

    public static HomeTab TabAt(Tabbar place) => byPlace[(int)place];

    /// <summary>The tab that a place of the home screen is; the fight's for all that stands beside the city.</summary>
    public static Tabbar TabOf(HomePlace place) =>
        place switch
        {
            HomePlace.Shop => Tabbar.Shop,
            HomePlace.Workshop => Tabbar.Craft,
            HomePlace.Heroes => Tabbar.Heroes,
            HomePlace.Upgrade => Tabbar.Upgrade,
            HomePlace.Endless => Tabbar.Endless,
            _ => Tabbar.Fight,
        };

    static Tabbar PlaceOf(HomeTab tab) => (Tabbar)Array.IndexOf(byPlace, tab);

    /// <summary>The player has opened a tab on the bar.</summary>
    public void ShowTab(Tabbar place)
    {
        SelectTab(TabAt(place));
        Game.lastTabSelect = place;
    }

    /// <summary>For whoever leads the player somewhere; the bar follows.</summary>
    /// <param name="shown">Chooses the page, once the tab is there.</param>
    public void ShowTab(Tabbar place, bool updateTabbar, Action? shown = null)
    {
        if (!HomeTabUI.HasPage(TabAt(place)))
            return;
        SelectTab(TabAt(place), shown);
        if (updateTabbar)
            Stage.Find<GameTabbar>()?.ChangeTab(place);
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
        NewPlace.Welcome(PlaceOf(tab));
        Node.Find<PlayerController>()?.ShowTab(tab);
    }

    /// <summary>A new day has other things on some pages. The player stays on his.</summary>
    void ShowAgain()
    {
        if (curTab is not { Active: true } tab)
            return;
        Choice[] choices = [.. tab.FindAll<Choice>()];
        foreach (var choice in choices)
            choice.IsHeld = true;
        tab.Active = false;
        tab.Active = true;
        foreach (var choice in choices)
            choice.IsHeld = false;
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
            .FadeTo(1, Fade)
            .RealTime()
            .Then(() =>
            {
                foreach (var other in tabs.Values)
                    other.Active = other == tab;
                curTab = tab;
                shown?.Invoke();
                imgBg.FadeTo(0, Fade).RealTime().Then(() => imgBg.Active = false);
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
        ShowTab(PlaceOf(previewTab), true);
        previewTab = HomeTab.Nothing;
    }
}
