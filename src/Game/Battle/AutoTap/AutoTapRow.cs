namespace Tolvane.QV.Battle;

/// <summary>
/// The row for the auto-tapper in the panel of automatic functions. It shows the time left and contains the switch and
/// a button to buy more hands.
/// </summary>
sealed class AutoTapRow : Widget
{
    readonly Toggle toggle = new() { Width = AutoPanel.SwitchWidth };
    readonly Label time = new("", Style.Small) { Align = 0 };

    public AutoTapRow()
    {
        toggle.Changed = _ =>
        {
            AutotapControl.instance?.AutoTapAction();
            Show();
        };
        var hands = new Button("+")
        {
            Width = 84,
            Height = 76,
            Clicked = static () => PopupManager.Open<PopupAutoTapIAPUI>(),
        };
        Add(
            new Row
            {
                Gap = 8,
                Children =
                [
                    new Column
                    {
                        Gap = 0,
                        CrossAlign = 0,
                        Grow = 1,
                        Children =
                        [
                            new Label("auto_tapper", Style.Body with { Size = 29 }) { Align = 0, ShrinksToFit = true },
                            time,
                        ],
                    },
                    hands,
                    toggle,
                ],
            }
        );
        Add(new Clock(this));
    }

    /// <summary>
    /// Updates the switch and the time left. If no time is left, this also resets a switch that the player has just
    /// turned on.
    /// </summary>
    void Show()
    {
        if (AutotapControl.instance is not { } tapper)
            return;
        toggle.SetSilently(tapper.isAutotab);
        time.Text =
            tapper.SecondsLeft >= BoostTimer.Unlimited ? "unlimited" : MPHelper.ForMatTimeCounter(tapper.SecondsLeft);
    }

    sealed class Clock(AutoTapRow row) : Component
    {
        protected override void OnEnable() => RunEverySecond(row.Show);
    }
}
