namespace Tolvane.QV.Modes;

/// <summary>What only the endless road has: the time for the bonus and the boosts that run, at the edge of the field; the points that buy boosts and the ways off the road, in the row of tools.</summary>
sealed class EndlessPanel : Widget
{
    readonly EntryButton boosts;
    readonly EntryButton way;
    readonly RunningSign bonus = new(
        Sign.Round("game:stopwatch", Style.Disc),
        static () => (Texts.Of("endless_points", EndlessRun.Row.endlessPoint), "endless_points_des")
    );
    readonly RunningSign[] running;

    public EndlessPanel(ItemBar tools)
    {
        boosts = tools.AddTool("game:magic-potion", "boost_title");
        boosts.Button.Clicked = static () => PopupManager.Open<PopupEndlessPointControl>();
        way = tools.AddTool("");
        var control = new GameBuffControl();
        running =
        [
            .. EndlessBoost.All.Zip(
                control.Timers,
                static (boost, timer) =>
                    new RunningSign(boost.Sign, () => (boost.Name, MPHelper.ForMatTimeCounter(timer.Left)))
            ),
        ];
        Components = [control, new Watch(this, control), new PowerSaving()];
        Add(
            new Column
            {
                Gap = 10,
                Anchor = Vector2.Zero,
                Margin = new(18, WaveHud.BandHeight + 16, 0, 0),
                Children = [bonus, .. running],
            }
        );
    }

    sealed class Watch(EndlessPanel panel, GameBuffControl boosts) : Component
    {
        (int Points, int Kilometre) shown = (-1, -1);

        protected override void OnFrame()
        {
            panel.bonus.Left = DevuriEndlessManager.Instance?.counterTime ?? 0;
            for (var i = 0; i < panel.running.Length; i++)
                panel.running[i].Left = boosts.Timers[i].Left;
            var now = (EndlessRun.Row.endlessPoint, EndlessRun.Row.numbKm);
            if (now == shown)
                return;
            shown = now;
            panel.boosts.News = PopupEndlessPointControl.Affordable is > 0 and var enough
                ? MPHelper.FormatGameMoney(enough)
                : "";
            panel.ShowWay();
        }
    }

    /// <summary>A shortcut in the beginning, and far out the way back.</summary>
    void ShowWay()
    {
        var home = EndlessRun.MayPrestige;
        way.Active = home || PopupSkipLevelControl.IsOffered;
        (way.Button.Picture.Sign, way.Word.Text) = home
            ? (Signs.Research, "prestige")
            : ("game:fast-forward-button", "skip_title");
        way.Button.Clicked = () =>
        {
            if (home)
                NewRunQuestion.AskPrestige();
            else
                PopupManager.Open<PopupSkipLevelControl>().CheckLevel();
        };
    }
}
