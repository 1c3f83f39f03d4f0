namespace Tolvane.QV.Modes;

/// <summary>What only the endless road has: the time for the bonus and the boosts that run, in the band; the points that buy boosts and the ways off the road, in the row of tools.</summary>
sealed class EndlessPanel : Widget
{
    const float Left = 44, Below = 105, Small = 34;

    readonly EntryButton boosts, way;
    readonly Label clock = new("", Style.Tiny) { Literal = true };
    readonly (Image Sign, Label Left)[] running;

    public EndlessPanel(ItemBar tools)
    {
        boosts = tools.AddTool("game:magic-potion", "boost_title");
        boosts.Button.Clicked = static () => PopupManager.Open<PopupEndlessPointControl>();
        way = tools.AddTool("");
        var control = new GameBuffControl();
        running = [.. EndlessBoost.All.Select(static boost => (new Image(boost.Sign, Small) { Solid = false }, new Label("", Style.Tiny) { Literal = true }))];
        Components = [control, new Watch(this, control), new PowerSaving()];
        Add(new Row { Gap = 4, Anchor = Vector2.Zero, Margin = new(Left, Below, 0, 0), Children = [new Image(Signs.Time, Small) { Solid = false }, clock, .. running.SelectMany(static boost => (Node[])[boost.Sign, boost.Left])] });
    }

    sealed class Watch(EndlessPanel panel, GameBuffControl boosts) : Component
    {
        const int Ending = 10;
        (int Points, int Seconds, int Kilometre) shown = (-1, -1, -1);
        readonly int[] written = [.. panel.running.Select(static _ => -1)];

        protected override void OnFrame()
        {
            for (var i = 0; i < panel.running.Length; i++)
            {
                var left = boosts.Timers[i].Left;
                if (left == written[i]) continue;
                written[i] = left;
                var (sign, seconds) = panel.running[i];
                if (sign.Active = seconds.Active = left > 0) (sign.Alpha, seconds.Text) = (left > Ending || left % 2 == 0 ? 1 : 0.4f, MPHelper.ForMatTimeCounter(left));
            }
            var now = (EndlessRun.Row.endlessPoint, DevuriEndlessManager.Instance?.counterTime ?? 0, EndlessRun.Row.numbKm);
            if (now == shown) return;
            shown = now;
            (panel.boosts.News, panel.clock.Text) = (PopupEndlessPointControl.Affordable is > 0 and var enough ? MPHelper.FormatGameMoney(enough) : "", MPHelper.ForMatTimeCounter(shown.Seconds));
            panel.ShowWay();
        }
    }

    /// <summary>A shortcut in the beginning, and far out the way back.</summary>
    void ShowWay()
    {
        var home = EndlessRun.MayPrestige;
        way.Active = home || PopupSkipLevelControl.IsOffered;
        (way.Button.Picture.Sign, way.Word.Text) = home ? (Signs.Research, "prestige") : ("game:fast-forward-button", "skip_title");
        way.Button.Clicked = () => { if (home) PopupManager.Open<PrestigeInfoUI>(); else PopupManager.Open<PopupSkipLevelControl>().CheckLevel(isGift: false); };
    }
}
