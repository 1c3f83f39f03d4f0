namespace Tolvane.QV.Battle;

/// <summary>
/// The interface of a battle: the top bar, the castle's health, the skills and the bottom row. Its size doesn't change
/// with the window, because the lower part must match the castle wall behind it.
/// </summary>
public sealed class BattleHud : Widget
{
    public readonly WaveHud Waves = new();
    public readonly CastleHud Castle = new();
    public readonly SkillGroupUI Skills = new();
    public readonly InGameTabbarControl Upgrades = new();
    public readonly BuffDebuffUIController Buffs = new();

    /// <summary>
    /// The row with the battle items and the buttons for upgrades, the item box and automatic actions.
    /// </summary>
    public readonly ItemBar listItemObj = new();
    public readonly SpeedButton Speed = new();

    readonly Widget pause;
    readonly Widget bottomRow;
    readonly ItemBox box;
    readonly AutoPanel auto;

    /// <param name="allowsHelpers">Whether trainers and the auto-tapper work in this battle.</param>
    public BattleHud(bool allowsHelpers)
    {
        Anchor = new(0.5f, 0.5f);
        Width = Screen.DesignWidth;
        Height = Screen.DesignHeight;
        box = new(listItemObj);
        auto = new(listItemObj.AutoButton);
        listItemObj.UpgradeButton.Button.Clicked = ToggleUpgrades;
        listItemObj.BoxButton.Button.Clicked = ToggleItemBox;
        listItemObj.AutoButton.Button.Clicked = () =>
        {
            SeenFeatures.MarkIntroduced(Feature.Auto);
            auto.Toggle();
        };
        Upgrades.Closed = box.Closed = () => SetBottomRowVisible(true);
        Waves.Coins.GetBalance = () => Upgrades.Active ? Upgrades.Balance : null;
        Components =
        [
            Buffs,
            new BattleKeys(this),
            .. allowsHelpers
                ? (Component[])[new AutoUpgradeHeroManager(Upgrades.listHeroInGame), new AutotapControl()]
                : [],
        ];
        Add(Castle);
        Add(PlaceAt(904, 1530, Buffs.Icons));
        Add(
            bottomRow = new Widget
            {
                Anchor = new(0.5f, 1),
                Height = Drawer.DrawerHeight,
                Children =
                [
                    listItemObj,
                    new Widget
                    {
                        Width = 1056,
                        Height = 162,
                        Anchor = new(0.5f, 0),
                        Components = [Skills],
                    },
                    auto,
                ],
            }
        );
        Add(Upgrades);
        Add(box);
        Add(Waves);
        Add(PlaceAt(836, 18, Speed));
        Add(pause = PlaceAt(952, 18, new PauseButton()));
    }

    /// <summary>
    /// The widgets along the upper edge of the screen: the progress bar, the speed button and the pause button.
    /// </summary>
    public Widget[] TopWidgets => [Waves, Speed, pause];

    /// <summary>Whether the item box is open. It covers the row with the battle items.</summary>
    public bool IsItemBoxOpen => box.Active;

    /// <summary>Opens or closes the drawer in which the player upgrades heroes, weapons and the castle.</summary>
    public void ToggleUpgrades() => ToggleDrawer(Upgrades);

    /// <summary>Opens or closes the item box, which is the drawer with all unlocked battle items.</summary>
    public void ToggleItemBox() => ToggleDrawer(box);

    void ToggleDrawer(Drawer drawer)
    {
        if (drawer.Active)
        {
            drawer.Close();
            return;
        }
        Upgrades.Active = false;
        box.Active = false;
        auto.Active = false;
        SetBottomRowVisible(false);
        drawer.Open();
    }

    /// <summary>
    /// Closes the settings panel, the upgrade drawer or the item box, whichever is open. Returns false if all of them
    /// are closed.
    /// </summary>
    public bool TryCloseTopPanel()
    {
        if (auto.Active)
            auto.Active = false;
        else if (Upgrades.Active)
            Upgrades.Close();
        else if (box.Active)
            box.Close();
        else
            return false;
        return true;
    }

    /// <summary>
    /// Shows or hides the row with the skills and items at the lower edge of the screen. Hidden skills continue to
    /// charge.
    /// </summary>
    void SetBottomRowVisible(bool isVisible)
    {
        bottomRow.IsTouchable = isVisible;
        Tween.Stop(bottomRow);
        bottomRow.Alpha = 1;
        // The row stays almost opaque until the drawer has covered most of it.
        if (!isVisible)
            bottomRow.FadeTo(0, Drawer.SlideSeconds).Eased(Ease.InCubic).InRealTime();
    }

    /// <summary>
    /// Hides the speed button, the item bar, the coins and the title, which aren't needed in a scripted battle. Also
    /// hides the pause button, unless <paramref name="keepPauseButton"/> is true.
    /// </summary>
    public void HideOptionalParts(bool keepPauseButton)
    {
        pause.Active = keepPauseButton;
        foreach (var part in (Widget[])[Speed, listItemObj, Waves.Coins, Waves.TitleLabel])
            part.Active = false;
    }

    static Widget PlaceAt(float x, float y, Widget widget)
    {
        widget.Anchor = Vector2.Zero;
        widget.Margin = new(x, y, 0, 0);
        return widget;
    }
}

sealed class PauseButton : Button
{
    public PauseButton()
    {
        Width = 106;
        Height = 104;
        Clicked = static () => GamePlayController.instance?.OpenPauseMenu();
    }

    protected override void PaintOver(Painter painter)
    {
        foreach (var x in (ReadOnlySpan<float>)[35, 57])
        {
            painter.Fill(new(x - 5, 20, 24, 50), Palette.Ink, 12);
            painter.Fill(new(x, 25, 14, 40), Color.White, 7);
        }
    }
}
