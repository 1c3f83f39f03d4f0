namespace Tolvane.QV.Battle;

/// <summary>
/// What can be raised in the middle of a battle, on pages over the skills: heroes, weapons, perks to look at, and the
/// player's taps. A tab opens its page and, pressed again, closes it.
/// </summary>
public sealed class InGameTabbarControl : Widget
{
    const float Top = 1580, TabSize = 84, Look = 0.5f, Rise = 0.2f;
    /// <summary>The item bar leaves no room for more of them while no page is open.</summary>
    const int AlwaysShown = 2;

    readonly List<(Button Tab, Widget Page)> tabs = [];
    readonly Widget drawer;

    public InGameTabbarControl()
    {
        listHeroInGame = [.. Enumerable.Range(0, Squad.Places).Select(static _ => new HeroIngameCellUI())];
        listWeaponInGame = [.. Enumerable.Range(0, Squad.Places).Select(static _ => new WeaponInGameUI())];
        drawer = Add(new Platform.Frame("ui/chip") { Anchor = Vector2.Zero, Margin = new(130, Top, 0, 0), Width = 820, Height = 332, Active = false });
        AddTab("game:upgrade", new Row { Gap = 8, Children = [.. listHeroInGame] });
        AddTab("game:mp5", new Row { Gap = 8, Children = [.. listWeaponInGame] });
        AddTab("noto:test-tube", new PerkPage());
        AddTab("game:finger-print", new TouchSkillPanel { Width = 760, Anchor = new(0.5f, 0.5f) });
        Add(new Watch(this));
        Show(-1);
    }

    /// <summary>By the entries of the squad.</summary>
    public HeroIngameCellUI[] listHeroInGame { get; }
    public WeaponInGameUI[] listWeaponInGame { get; }
    public Widget tabHeroes => tabs[0].Page;
    public Widget tabWeapons => tabs[1].Page;
    public Widget tabResearch => tabs[2].Page;
    public Widget tabShop => tabs[3].Page;

    /// <summary>What lies under the pages and would look out at their sides.</summary>
    public Widget? Covered { get; init; }

    public void OnSelectTabHeroes() => Select(0);
    public void OnSelectTabWeapon() => Select(1);
    public void OnSelectTabResearch() => Select(2);
    public void OnSelectTabShop() => Select(3);

    void AddTab(Sign sign, Widget page)
    {
        var index = tabs.Count;
        var tab = new IconButton(sign) { Anchor = Vector2.Zero, Margin = new(23, Top + index * TabSize, 0, 0), Width = TabSize, Height = TabSize, Clicked = () => Select(index) };
        tabs.Add((Add(tab), drawer.Add(page)));
    }

    void Select(int index)
    {
        var opens = !drawer.Active;
        Show(drawer.Active && tabs[index].Page.Active ? -1 : index);
        if (!opens) return;
        drawer.Position = new(0, drawer.Height!.Value);
        drawer.MoveTo(Vector2.Zero, Rise).RealTime();
    }
    /// <summary>One page, or none.</summary>
    void Show(int index)
    {
        drawer.Active = index >= 0;
        if (Covered is { } covered) (covered.Alpha, covered.Touchable) = drawer.Active ? (0, false) : (1, true);
        for (var i = 0; i < tabs.Count; i++)
        {
            var (tab, page) = tabs[i];
            tab.Active = drawer.Active || i < AlwaysShown;
            tab.Kind = i == index ? ButtonKind.Primary : ButtonKind.Secondary;
            page.Active = i == index;
        }
        if (index == 0) foreach (var cell in listHeroInGame) cell.ReloadHeroData();
        if (index == 1) foreach (var cell in listWeaponInGame) cell.ReloadData();
    }

    /// <summary>Coins come in all the time.</summary>
    sealed class Watch(InGameTabbarControl bar) : Component
    {
        protected override void OnStart() => Repeat(Look, Look, Check);
        void Check()
        {
            if (bar.drawer.Active && bar.tabHeroes.Active) foreach (var cell in bar.listHeroInGame) cell.CheckUpgrade();
        }
    }
}
