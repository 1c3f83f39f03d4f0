namespace Tolvane.QV.Modes;

/// <summary>What only the endless road has: the time for the bonus and the boosts that run, in the band; the points that buy boosts and the ways off the road, in the row of tools.</summary>
sealed class EndlessPanel : Widget
{
    const float Left = 44, Below = 105, Small = 34;

    readonly EntryButton boosts, way;
    readonly Label clock = new("", Style.Tiny) { Literal = true };
    readonly Image[] running;

    public EndlessPanel(ItemBar tools)
    {
        boosts = tools.AddTool("noto:high-voltage");
        (boosts.Word.Literal, boosts.Button.Clicked) = (true, static () => PopupManager.Open<PopupEndlessPointControl>());
        way = tools.AddTool("");
        var control = new GameBuffControl();
        running = [.. EndlessBoost.All.Select(static boost => new Image(boost.Sign, Small) { Solid = false })];
        Components = [control, new Watch(this, control), new PowerSaving()];
        Add(new Row { Gap = 4, Anchor = Vector2.Zero, Margin = new(Left, Below, 0, 0), Children = [new Image(Signs.Time, Small) { Solid = false }, clock, .. running] });
    }

    sealed class Watch(EndlessPanel panel, GameBuffControl boosts) : Component
    {
        const int Ending = 10;
        (int Points, int Seconds, int Kilometre) shown = (-1, -1, -1);

        protected override void OnFrame()
        {
            for (var i = 0; i < panel.running.Length; i++)
            {
                var left = boosts.Timers[i].Left;
                (panel.running[i].Active, panel.running[i].Alpha) = (left > 0, left > Ending || left % 2 == 0 ? 1 : 0.4f);
            }
            var now = (EndlessRun.Row.endlessPoint, DevuriEndlessManager.Instance?.counterTime ?? 0, EndlessRun.Row.numbKm);
            if (now == shown) return;
            shown = now;
            (panel.boosts.Word.Text, panel.clock.Text) = (MPHelper.FormatGameMoney(shown.Points), Numbers.Of(shown.Seconds));
            panel.ShowWay();
        }
    }

    /// <summary>A shortcut in the beginning, and far out the way back.</summary>
    void ShowWay()
    {
        var home = EndlessRun.MayPrestige;
        way.Active = home || PopupSkipLevelControl.IsOffered;
        (way.Button.Picture.Sign, way.Word.Text) = home ? (Signs.Research, "prestige") : ("noto:fast-forward-button", "skip_title");
        way.Button.Clicked = () => { if (home) PopupManager.Open<PrestigeInfoUI>(); else PopupManager.Open<PopupSkipLevelControl>().CheckLevel(isGift: false); };
    }
}
