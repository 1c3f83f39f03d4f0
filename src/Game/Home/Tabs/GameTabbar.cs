namespace Tolvane.QV.Home;

/// <summary>The tab bar at the bottom of the home screen. A tab without a page yet is left out.</summary>
public sealed class GameTabbar : Component
{
    /// <summary>Places on the tab bar.</summary>
    public enum Tabbar { Shop, Craft, Fight, Heroes, Upgrade, Endless }

    const float TimeToChangeTabSize = 0.3f, SelectedShare = 1.25f;
    const int UsualTabs = 5;
    public const float Height = 182;

    readonly TabButton[] _buttonTrans;
    int _currentIndex = -1;

    /// <summary>Off while a lesson keeps the player on a tab.</summary>
    public bool canChangeTab { get; set; } = true;

    GameTabbar()
    {
        _buttonTrans =
        [
            new("noto:shopping-bags", "home_shop"), new("noto:hammer-and-wrench", "home_craft"), new("noto:crossed-swords", "home_fight"),
            new("noto:crown", "home_heroes"), new("noto:rocket", "home_upgrade"), new(Signs.EndlessToken, "home_endless"),
        ];
        for (var i = 0; i < _buttonTrans.Length; i++)
        {
            var place = (Tabbar)i;
            _buttonTrans[i].Active = HomeTabUI.HasPage(HomeController.TabAt(place));
            _buttonTrans[i].Clicked = () => OnTabButtonClicked(place);
        }
        _buttonTrans[(int)Tabbar.Shop].Add(new FeatureLock(Feature.Shop));
        _buttonTrans[(int)Tabbar.Craft].Add(new FeatureLock(Feature.Workshop));
        _buttonTrans[(int)Tabbar.Upgrade].Add(new FeatureLock(Feature.Upgrade));
        _buttonTrans[(int)Tabbar.Endless].Add(new FeatureLock(Feature.Endless));
        if (!Opens.Of(Feature.Endless).Exists) _buttonTrans[(int)Tabbar.Endless].Active = false;
    }

    public static Widget Template()
    {
        var bar = new GameTabbar();
        return new Platform.Frame("ui/tab-bar")
        {
            Height = Height, Anchor = new(0.5f, 1), Width = Screen.DesignWidth,
            Components = [bar], Children = [new Row { Across = null, Children = [.. bar._buttonTrans] }],
        };
    }

    protected override void OnStart() => OpenTab(Game.lastTabSelect);

    /// <summary>For lessons, which point at it.</summary>
    public Widget ButtonOf(Tabbar tab) => _buttonTrans[(int)tab];

    void OnTabButtonClicked(Tabbar tab) { if (canChangeTab) OpenTab(tab); }

    public void OpenTab(Tabbar tab) { if (Select(ref tab)) HomeController.instance?.ShowTab(tab); }

    /// <summary>Follows a change that the home screen has made itself.</summary>
    public void ChangeTab(Tabbar tab) { if (Select(ref tab)) Game.lastTabSelect = tab; }

    bool Select(ref Tabbar tab)
    {
        tab = (Tabbar)Math.Clamp((int)tab, 0, _buttonTrans.Length - 1);
        if (!_buttonTrans[(int)tab].Active) tab = Tabbar.Fight;
        if ((int)tab == _currentIndex) return false;
        _currentIndex = (int)tab;
        // The chosen one gets more than its share, the others the rest in equal parts.
        var count = Math.Max(UsualTabs, _buttonTrans.Count(static button => button.Active));
        var chosen = Screen.DesignWidth / count * SelectedShare;
        var other = (Screen.DesignWidth - chosen) / (count - 1);
        for (var i = 0; i < _buttonTrans.Length; i++) _buttonTrans[i].Select(i == _currentIndex, i == _currentIndex ? chosen : other, TimeToChangeTabSize);
        return true;
    }
}
