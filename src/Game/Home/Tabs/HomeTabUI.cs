namespace Tolvane.QV.Home;

/// <summary>The place of a home tab between the bars. Its page is made when the tab is first opened.</summary>
public sealed class HomeTabUI(HomeTab homeTab) : Component
{
    const float Below = 170;
    const float FightAfter = 0.25f;

    /// <summary>A tab without a page here is not shown yet.</summary>
    static readonly Dictionary<HomeTab, Func<Widget>> pages = new()
    {
        [HomeTab.Heroes] = HeroHomeTab.Template,
        [HomeTab.Craft] = CraftTabController.Template,
        [HomeTab.Fight] = FightTabController.Template,
        [HomeTab.Shop] = TabShopController.Template,
        [HomeTab.Upgrade] = UpgradeTabController.Template,
        [HomeTab.Endless] = EndlessHomeControl.Template,
    };

    Node? tabOBj;

    /// <summary>Makes the page anew at each visit.</summary>
    public bool destroyTab { get; init; }

    public static bool HasPage(HomeTab tab) => pages.ContainsKey(tab);

    public static Widget Root(HomeTab tab) =>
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
        Texts.Changed += Translate;
        Until(() => Texts.Changed -= Translate);
    }

    protected override void OnEnable()
    {
        if (tabOBj.Alive() is not null || !HasPage(homeTab))
            return;
        // The battle's page is the first one of all; the scene settles before it comes.
        if (homeTab == HomeTab.Fight)
            Delay(FightAfter, CreateTab);
        else
            CreateTab();
    }

    void CreateTab()
    {
        if (tabOBj.Alive() is not null)
            return;
        tabOBj = Node.Add(pages[homeTab]());
    }

    /// <summary>Pages write much of what they say only when they are made.</summary>
    void Translate()
    {
        if (tabOBj.Alive() is not { } page)
            return;
        page.Destroy();
        tabOBj = null;
        if (Node.ActiveInHierarchy)
            CreateTab();
    }

    protected override void OnDisable()
    {
        if (destroyTab)
            tabOBj.Alive()?.Destroy();
    }
}
