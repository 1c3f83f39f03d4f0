namespace Tolvane.QV.Home;

/// <summary>The container of a tab on the home screen. It creates the page when the tab is first opened.</summary>
public sealed class HomeTabUI(HomeTab homeTab) : Component
{
    const float TopMargin = 170;
    const float FightDelay = 0.25f;

    /// <summary>The functions that create the pages. A tab without an entry isn't available.</summary>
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

    /// <summary>Whether to destroy the page when the tab is closed, and to create it again on the next visit.</summary>
    public bool destroyTab { get; init; }

    public static bool HasPage(HomeTab tab) => pages.ContainsKey(tab);

    /// <summary>
    /// Creates an empty container for a tab of the home screen. The container adds the page when the player opens the
    /// tab for the first time.
    /// </summary>
    public static Widget CreateContainer(HomeTab tab) =>
        new()
        {
            Active = false,
            Margin = new(0, TopMargin, 0, GameTabbar.Height),
            Components = [new HomeTabUI(tab)],
        };

    protected override void OnCreate()
    {
        // The battle tab updates its texts without being created again.
        if (homeTab == HomeTab.Fight)
            return;
        Texts.LanguageChanged += RecreatePage;
        AddCleanup(() => Texts.LanguageChanged -= RecreatePage);
    }

    protected override void OnEnable()
    {
        if (tabOBj.IfAlive() is not null || !HasPage(homeTab))
            return;
        // The battle tab is opened together with the scene, so wait until the scene is ready.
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

    /// <summary>
    /// Creates the page of the tab again in the new language. Called when the player has changed the language.
    /// </summary>
    void RecreatePage()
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
