namespace Tolvane.QV.Home;

/// <summary>The tab bar at the bottom of the home screen. Each tab has its place from the first day; the endless one joins them when it opens.</summary>
public sealed class GameTabbar : Component
{
    const float TimeToChangeTabSize = 0.3f;
    const float ChosenWidth = 232;
    public const float Height = 182;

    readonly TabButton[] _buttonTrans =
    [
        new("noto:shopping-bags", "home_shop", HomeSection.Shop, Feature.Shop),
        new("noto:hammer-and-wrench", "home_craft", HomeSection.Workshop, Feature.Workshop),
        new("noto:crossed-swords", "home_fight"),
        new(Icons.Heroes, "home_heroes", HomeSection.Heroes, Feature.Heroes),
        new("noto:rocket", "home_upgrade", HomeSection.Upgrade, Feature.Upgrade),
        new(Icons.EndlessToken, "home_endless", HomeSection.Endless, Feature.Endless),
    ];
    int _currentIndex = -1;

    /// <summary>Off while a lesson keeps the player on a tab.</summary>
    public bool canChangeTab { get; set; } = true;

    GameTabbar()
    {
        for (var i = 0; i < _buttonTrans.Length; i++)
        {
            var place = (Tabbar)i;
            _buttonTrans[i]
                .Unlock(() => OnTabButtonClicked(place), HomeTabUI.HasPage(HomeController.GetHomeTab(place)));
        }
        _buttonTrans[(int)Tabbar.Endless].Active = _buttonTrans[(int)Tabbar.Endless].IsOpen;
    }

    public static Widget Create()
    {
        var bar = new GameTabbar();
        return new Band
        {
            Height = Height,
            Anchor = new(0.5f, 1),
            Width = Screen.DesignWidth,
            Components = [bar],
            Children =
            [
                new Row
                {
                    CrossAlign = null,
                    HasEqualTextSizes = true,
                    Children = [.. bar._buttonTrans],
                },
            ],
        };
    }

    /// <summary>Across the whole window, whatever its shape.</summary>
    sealed class Band() : Platform.Frame("ui/tab-bar")
    {
        const float Beside = 60;

        protected override void Paint(Painter painter)
        {
            var wide = Screen.SizeInUnits.X > Size.X ? Screen.SizeInUnits.X + 2 * Beside : Size.X;
            painter.DrawFrame(Art.Get(Picture), Area with { X = (Size.X - wide) / 2, Width = wide }, Tint);
        }
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += Reload;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= Reload);
    }

    protected override void OnStart()
    {
        OpenTab(Game.lastTabSelect);
        RunEverySecond(Reload);
    }

    void Reload()
    {
        foreach (var button in _buttonTrans)
            button.Reload();
    }

    /// <summary>For lessons, which point at it.</summary>
    public Pressable FindButton(Tabbar tab) => _buttonTrans[(int)tab];

    public bool IsTabOpen(Tabbar tab) => _buttonTrans[(int)tab].IsOpen;

    /// <summary>For who presents a new place; none for a group, which is no tab.</summary>
    public Pressable? FindButton(HomeSection place) => Array.Find(_buttonTrans, button => button.Section == place);

    void OnTabButtonClicked(Tabbar tab)
    {
        if (canChangeTab)
            OpenTab(tab);
    }

    public void OpenTab(Tabbar tab)
    {
        if (Select(ref tab))
            HomeController.instance?.ShowTab(tab);
    }

    /// <summary>Follows a change that the home screen has made itself.</summary>
    public void ChangeTab(Tabbar tab)
    {
        if (Select(ref tab))
            Game.lastTabSelect = tab;
    }

    bool Select(ref Tabbar tab)
    {
        tab = (Tabbar)Math.Clamp((int)tab, 0, _buttonTrans.Length - 1);
        if (!_buttonTrans[(int)tab].IsOpen)
            tab = Tabbar.Fight;
        if ((int)tab == _currentIndex)
            return false;
        _currentIndex = (int)tab;
        // The chosen one is wide, the others share the rest.
        var other = (Screen.DesignWidth - ChosenWidth) / (_buttonTrans.Count(static button => button.Active) - 1);
        for (var i = 0; i < _buttonTrans.Length; i++)
            _buttonTrans[i].Select(i == _currentIndex, i == _currentIndex ? ChosenWidth : other, TimeToChangeTabSize);
        return true;
    }
}
