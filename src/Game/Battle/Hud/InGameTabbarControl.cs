namespace Tolvane.QV.Battle;

/// <summary>
/// The drawer in which the player buys upgrades during a battle. Its tabs are for heroes, weapons, the castle and the
/// player's taps.
/// </summary>
public sealed class InGameTabbarControl : Drawer
{
    const float ToolGap = 14;

    readonly SegmentedControl tabs = new("home_heroes", "battle_tab_weapons", "battle_tab_castle", "battle_tab_taps")
    {
        Width = 880,
        Height = 88,
    };
    readonly Widget[] pages;
    readonly Row tools;
    readonly CastlePage castle = new(inDrawer: true);
    Button? heroButton;

    public InGameTabbarControl()
    {
        listHeroInGame = [.. Enumerable.Range(0, Squad.SlotCount).Select(static slot => new HeroIngameCellUI(slot))];
        listWeaponInGame = [.. Enumerable.Range(0, Squad.SlotCount).Select(static _ => new WeaponInGameUI())];
        pages = [CreateRow(listHeroInGame), CreateRow(listWeaponInGame), castle, new TouchSkillPanel()];
        tabs.Changed = _ => Refresh();
        tools = new()
        {
            Gap = ToolGap,
            Children =
            [
                tabs,
                new CloseButton(Close)
                {
                    Width = 98,
                    Height = 100,
                    Margin = new(0, -6),
                },
            ],
        };
        Page.Add(
            new Column
            {
                Gap = 8,
                CrossAlign = null,
                Children = [tools, new Widget { Grow = 1, Children = [.. pages] }],
            }
        );
        Components = [new Watch(this)];
    }

    static Row CreateRow(IEnumerable<Widget> cells) =>
        new()
        {
            Gap = 12,
            CrossAlign = 0,
            Children = [.. cells],
        };

    /// <summary>The cells of the heroes, in the order of the squad.</summary>
    public HeroIngameCellUI[] listHeroInGame { get; }

    /// <summary>The cells of the heroes' weapons, in the order of the squad.</summary>
    public WeaponInGameUI[] listWeaponInGame { get; }

    /// <summary>
    /// Adds a button between the tabs, which become narrower, and the close button. It is enabled only while the tab
    /// for heroes is open.
    /// </summary>
    public void AddHeroButton(Button button)
    {
        heroButton = button;
        tabs.Width -= button.Width + ToolGap;
        tools.Add(button).SiblingIndex = 1;
    }

    /// <summary>The index of the open tab: 0 for heroes, 1 for weapons, 2 for the castle and 3 for taps.</summary>
    public int SelectedTab
    {
        get => tabs.SelectedIndex;
        set => tabs.SelectedIndex = value;
    }

    /// <summary>The currency that pays for the upgrades in the open tab, and the amount that the player has.</summary>
    public (Icon Currency, double Amount) Balance =>
        tabs.SelectedIndex switch
        {
            0 => (BattleMode.Current.HeroUpgradePrices.Currency, BattleMode.Current.HeroUpgradePrices.GetBalance()),
            1 => (Icons.Scrap, Player.scrap),
            3 when TouchSkillUIControl.instance is { } taps => (
                GamePrefabsManager.GetInstance().GetMoneySprite(taps.Currency),
                taps.Balance
            ),
            _ => (Icons.Coins, Player.money),
        };

    protected override void Refresh()
    {
        for (var i = 0; i < pages.Length; i++)
            pages[i].Active = i == tabs.SelectedIndex;
        heroButton?.IsInteractable = tabs.SelectedIndex == 0;
        if (tabs.SelectedIndex == 0)
            foreach (var cell in listHeroInGame)
                cell.ReloadHeroData();
        if (tabs.SelectedIndex == 1)
            foreach (var cell in listWeaponInGame)
                cell.ReloadData();
        if (tabs.SelectedIndex == 2)
            castle.Refresh();
    }

    /// <summary>
    /// Refreshes the tabs for heroes, weapons and the castle every half second, because the player earns coins all the
    /// time, and all weapons are upgraded with the same scrap.
    /// </summary>
    sealed class Watch(InGameTabbarControl drawer) : Component
    {
        const float CheckInterval = 0.5f;

        protected override void OnStart() => Repeat(CheckInterval, CheckInterval, Check);

        void Check()
        {
            if (!drawer.Active)
                return;
            if (drawer.tabs.SelectedIndex == 0)
                foreach (var cell in drawer.listHeroInGame)
                    cell.CheckUpgrade();
            if (drawer.tabs.SelectedIndex == 1)
                foreach (var cell in drawer.listWeaponInGame)
                    cell.CheckUpgrade();
            if (drawer.tabs.SelectedIndex == 2)
                drawer.castle.Refresh();
        }
    }
}
