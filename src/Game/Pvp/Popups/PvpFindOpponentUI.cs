namespace Tolvane.QV.Pvp;

/// <summary>The popup that searches for an opponent, introduces both players and counts down to the fight.</summary>
public sealed class PvpFindOpponentUI : BasePopup
{
    const double SearchDelay = 1;
    const double SecondsUntilCancel = 10;
    const int CountdownStart = 3;
    const float VersusSeconds = 0.5f;
    const float ArrivalSeconds = 0.35f;

    readonly Ribbon title = new("pvp_searching", 900) { Anchor = new(0.5f, 0), Margin = new(0, 90, 0, 0) };
    readonly Widget playerSide = CreateSide(270);
    readonly Widget rivalSide = CreateSide(1110);
    readonly Widget versus = new()
    {
        Width = 420,
        Height = 420,
        Anchor = new(0.5f, 0),
        Margin = new(0, 750, 0, 0),
        Active = false,
        Children =
        [
            new Image("effects/impact-critical", 420) { BlocksTouches = false },
            new Label("VS", new(150, Palette.TitleGold, true)) { IsLiteral = true },
        ],
    };
    readonly Label lblCounter = new("", new(150, Color.White, true))
    {
        Anchor = new(0.5f, 0),
        Margin = new(0, 1650, 0, 0),
        Width = 900,
        ShrinksToFit = true,
    };
    readonly Button btnCancel = new("cancel")
    {
        Width = 420,
        Height = 128,
        Anchor = new(0.5f, 0),
        Margin = new(0, 1680, 0, 0),
        Active = false,
    };

    /// <summary>The colour that covers the scene behind the popup. It is almost opaque.</summary>
    protected override Color BackdropColor => Palette.Ink.MultiplyAlpha(0.92f);

    static Widget CreateSide(float top) =>
        new()
        {
            Width = 1000,
            Height = 490,
            Anchor = new(0.5f, 0),
            Margin = new(0, top, 0, 0),
        };

    protected override Widget Build()
    {
        btnCancel.Clicked = Close;
        return new()
        {
            Children =
            [
                new Widget
                {
                    Width = 1080,
                    Height = 1920,
                    Children = [title, playerSide, rivalSide, versus, lblCounter, btnCancel],
                },
            ],
        };
    }

    /// <summary>
    /// Searches for an opponent and shows a countdown. Then calls <paramref name="startFight"/> with the opponent and
    /// the player's team.
    /// </summary>
    /// <param name="lineUp">The player's <see cref="PvpTeamManager.LineUp"/>.</param>
    /// <param name="onFound">Called with the opponent before the player sees it.</param>
    internal void FindOpponent(
        PvpTeam team,
        string lineUp,
        Action<PvpOpponentDataModel> onFound,
        Action<PvpOpponentDataModel, PvpTeam> startFight
    )
    {
        playerSide.Add(new PvpSideUI(PvpProfile.Create(PvpManager.GetInstance().pvpUserModel!), team, Palette.Blue));
        rivalSide.Add(new Panel { Children = [new PvpGuessUI()] });
        Run(Search(team, lineUp, onFound, startFight));
    }

    IEnumerator<Wait> Search(
        PvpTeam team,
        string lineUp,
        Action<PvpOpponentDataModel> onFound,
        Action<PvpOpponentDataModel, PvpTeam> startFight
    )
    {
        yield return Wait.RealSeconds(SearchDelay);
        var answered = false;
        var rival = (PvpOpponentDataModel?)null;
        PvpAPIManager.FindOpponent(
            lineUp,
            team,
            reply =>
            {
                answered = true;
                rival = reply;
            }
        );
        yield return Wait.Until(() => answered, SecondsUntilCancel);
        btnCancel.Active = rival is null;
        // Keep waiting for a late answer until the player cancels.
        yield return Wait.Until(() => answered);
        if (rival is null)
        {
            title.TitleLabel.Text = "pvp_none";
            yield break;
        }
        onFound(rival);
        foreach (var wait in CountDown(rival))
            yield return wait;
        Close();
        startFight(rival, team);
    }

    /// <summary>
    /// Shows the opponent and then counts down to the fight. Meanwhile, the player can't cancel the match.
    /// </summary>
    IEnumerable<Wait> CountDown(PvpOpponentDataModel opponent)
    {
        IsBusy = true;
        SetOpponentData(opponent);
        yield return Wait.RealSeconds(VersusSeconds);
        for (var secondsLeft = CountdownStart; secondsLeft >= 0; secondsLeft--)
        {
            lblCounter.Text = secondsLeft > 0 ? Numbers.Format(secondsLeft) : "pvp_fight";
            SoundManager.PlaySound(secondsLeft > 0 ? "count-beep" : "wave-start");
            lblCounter.Punch(0.3f, 0.4f).InRealTime();
            yield return Wait.RealSeconds(1);
        }
        IsBusy = false;
    }

    /// <summary>Shows the profile and the team of the opponent next to those of the player.</summary>
    internal void SetOpponentData(PvpOpponentDataModel opponent)
    {
        SoundManager.PlaySound("versus");
        title.TitleLabel.Text = "pvp_found";
        btnCancel.Active = false;
        rivalSide.DestroyChildrenNow();
        var side = rivalSide.Add(new PvpSideUI(PvpProfile.Create(opponent), opponent.Team, Palette.Red));
        side.Position = new(1100, 0);
        side.MoveTo(default, ArrivalSeconds).Eased(Ease.OutBack).InRealTime();
        versus.Active = true;
        versus.UniformScale = 0.2f;
        versus.ScaleTo(1, VersusSeconds).Eased(Ease.OutBack).InRealTime();
        // Load the figures now, so that they are complete when the fight begins.
        foreach (var (_, loadout) in opponent.Team.Fighters)
            Figure.PreparePictures(loadout.Hero.spritePath!);
    }
}
