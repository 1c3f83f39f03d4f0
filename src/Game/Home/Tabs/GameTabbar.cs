namespace Tolvane.QV.Home;

/// <summary>
/// The tab bar at the bottom of the home screen. Locked tabs are visible, too. The endless tab is hidden only if the
/// remote settings have turned its mode off.
/// </summary>
public sealed class GameTabbar : Component
{
    const float ResizeSeconds = 0.3f;
    const float SelectedWidth = 232;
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

    /// <summary>Whether the player can change the tab.</summary>
    public bool canChangeTab { get; set; } = true;

    GameTabbar()
    {
        for (var i = 0; i < _buttonTrans.Length; i++)
        {
            var tab = (Tabbar)i;
            _buttonTrans[i]
                .SetOpenAction(() => OnTabButtonClicked(tab), HomeTabUI.HasPage(HomeController.GetHomeTab(tab)));
        }
        _buttonTrans[(int)Tabbar.Endless].Active = Features.Get(Feature.Endless).Exists;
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

    /// <summary>The background of the bar. It extends over the whole width of the window.</summary>
    sealed class Band() : Platform.Frame("ui/tab-bar")
    {
        const float Beside = 60;

        protected override void Paint(Painter painter)
        {
            var width = Screen.SizeInUnits.X > Size.X ? Screen.SizeInUnits.X + 2 * Beside : Size.X;
            painter.DrawFrame(Art.Get(PictureKey), Area with { X = (Size.X - width) / 2, Width = width }, Tint);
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

    /// <summary>Returns the button of the tab bar that opens a tab.</summary>
    public Pressable FindButton(Tabbar tab) => _buttonTrans[(int)tab];

    public bool IsTabOpen(Tabbar tab) => _buttonTrans[(int)tab].IsOpen;

    /// <summary>
    /// Returns the button of the tab that shows a section of the home screen, or null if the section has no separate
    /// tab.
    /// </summary>
    public Pressable? FindButton(HomeSection section) => Array.Find(_buttonTrans, button => button.Section == section);

    void OnTabButtonClicked(Tabbar tab)
    {
        if (canChangeTab)
            OpenTab(tab);
    }

    /// <summary>Selects a tab and shows its page. If the tab is locked, selects the battle tab.</summary>
    public void OpenTab(Tabbar tab)
    {
        if (Select(ref tab))
            HomeController.instance?.ShowTab(tab);
    }

    /// <summary>Selects a tab on the bar only. Call it when the home screen has already changed the page.</summary>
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
        // The selected tab has a fixed width. The others share the remaining space.
        var otherWidth =
            (Screen.DesignWidth - SelectedWidth) / (_buttonTrans.Count(static button => button.Active) - 1);
        for (var i = 0; i < _buttonTrans.Length; i++)
            _buttonTrans[i].Select(i == _currentIndex, i == _currentIndex ? SelectedWidth : otherWidth, ResizeSeconds);
        return true;
    }
}
