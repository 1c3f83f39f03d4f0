namespace Tolvane.QV.Modes;

/// <summary>What stands beside the endless road: the boosts with the points that buy them, and the ways off it.</summary>
sealed class EndlessPanel : Widget
{
    /// <summary>Between the buttons and the boosts wait birds.</summary>
    const float Below = WaveHud.BandHeight + 18, BoostsBelow = 590, Edge = 10;

    readonly EntryButton boosts = new("noto:high-voltage", "", static () => PopupManager.Open<PopupEndlessPointControl>());
    readonly EntryButton shortcut = new("noto:fast-forward-button", "skip_title", static () => PopupManager.Open<PopupSkipLevelControl>().CheckLevel(isGift: false));
    readonly EntryButton prestige = new(Signs.Research, "prestige", static () => PopupManager.Open<PrestigeInfoUI>());
    readonly Label clock = new("", Style.Value) { Literal = true };
    readonly BoostSign[] running;

    public EndlessPanel()
    {
        var control = new GameBuffControl();
        running = [.. EndlessBoost.All.Zip(control.Timers, static (boost, timer) => new BoostSign(boost, timer))];
        boosts.Word.Literal = true;
        Components = [control, new Watch(this), new PowerSaving()];
        Add(new Column { Gap = 12, Anchor = Vector2.Zero, Margin = new(Edge, Below, 0, 0), Children = [boosts, new Row { Gap = 4, Children = [new Image(Signs.Time, 40) { Solid = false }, clock] }] });
        Add(new Column { Gap = 12, Anchor = Vector2.Zero, Margin = new(Edge + 16, BoostsBelow, 0, 0), Children = [.. running] });
        Add(new Column { Gap = 12, Anchor = new(1, 0), Margin = new(0, Below, Edge, 0), Children = [shortcut, prestige] });
    }

    sealed class Watch(EndlessPanel panel) : Component
    {
        (int Points, int Seconds, int Kilometre) shown = (-1, -1, -1);

        protected override void OnFrame()
        {
            foreach (var boost in panel.running) boost.Show();
            var now = (EndlessRun.Row.endlessPoint, DevuriEndlessManager.Instance?.counterTime ?? 0, EndlessRun.Row.numbKm);
            if (now == shown) return;
            shown = now;
            (panel.boosts.Word.Text, panel.clock.Text) = (MPHelper.FormatGameMoney(shown.Points), Numbers.Of(shown.Seconds));
            (panel.shortcut.Active, panel.prestige.Active) = (PopupSkipLevelControl.IsOffered, EndlessRun.MayPrestige);
        }
    }

    /// <summary>A boost that runs, with its seconds.</summary>
    sealed class BoostSign : Widget
    {
        const float Side = 84;

        readonly BoostTimer timer;
        readonly Label seconds = new("", Style.Value) { Literal = true, Anchor = new(0.5f, 1) };
        int shown;

        public BoostSign(EndlessBoost boost, BoostTimer timer)
        {
            (this.timer, Width, Height, Active) = (timer, Side, Side + 14, false);
            Add(new Image(boost.Sign, Side) { Anchor = new(0.5f, 0), Solid = false });
            Add(seconds);
        }

        public void Show()
        {
            if (timer.Left == shown) return;
            shown = timer.Left;
            (Active, seconds.Text) = (timer.IsActive, Numbers.Of(shown));
        }
    }
}
