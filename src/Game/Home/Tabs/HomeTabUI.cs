namespace Tolvane.QV.Home;

/// <summary>The place of a home tab between the bars. Its page is made when the tab is first opened.</summary>
public sealed class HomeTabUI(HomeTab homeTab) : Component
{
    const float Below = 170;
    const float FightDelay = 0.25f;

    /// <summary>A tab without a page here is not shown yet.</summary>
    static readonly Dictionary<HomeTab, Func<Widget>> pages = new()
    {
        [HomeTab.Heroes] = HeroHomeTab.Create,
        [HomeTab.Craft] = CraftTabController.Create,
        [HomeTab.Fight] = FightTabController.Create,
        [HomeTab.Shop] = TabShopController.Create,
        [HomeTab.Upgrade] = UpgradeTabController.Create,
        [HomeTab.Endless] = EndlessHomeControl.Create,
    };

    Node? tabOBj;

    /// <summary>Makes the page anew at each visit.</summary>
    public bool destroyTab { get; init; }

    public static bool HasPage(HomeTab tab) => pages.ContainsKey(tab);

    public static Widget CreateRoot(HomeTab tab) =>
        new()
        {
            Active = false,
            Margin = new(0, Below, 0, GameTabbar.Height),
            Components = [new HomeTabUI(tab)],
        };

    protected override void OnCreate()
    {
        // The battle's page, where most players stand, hears of it by itself.
        if (homeTab == HomeTab.Fight)
            return;
        Texts.Changed += ReloadForLanguage;
        AddCleanup(() => Texts.Changed -= ReloadForLanguage);
    }

    protected override void OnEnable()
    {
        if (tabOBj.IfAlive() is not null || !HasPage(homeTab))
            return;
        // The battle's page is the first one of all; the scene settles before it comes.
        if (homeTab == HomeTab.Fight)
            Delay(FightDelay, CreateTab);
        else
            CreateTab();
    }

    void CreateTab()
    {
        if (tabOBj.IfAlive() is not null)
            return;
        tabOBj = Node.Add(pages[homeTab]());
    }

    /// <summary>Pages write much of what they say only when they are made.</summary>
    void ReloadForLanguage()
    {
        if (tabOBj.IfAlive() is not { } page)
            return;
        page.Destroy();
        tabOBj = null;
        if (Node.ActiveInHierarchy)
            CreateTab();
    }

    protected override void OnDisable()
    {
        if (destroyTab)
            tabOBj.IfAlive()?.Destroy();
    }
}
