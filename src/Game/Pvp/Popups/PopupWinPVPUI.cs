using Tolvane.QV.Service;

namespace Tolvane.QV.Pvp;

/// <summary>
/// The popup with the result of a match: points, league and rewards. It only displays the rewards, which the player
/// already has.
/// </summary>
public sealed class PopupWinPVPUI : BasePopup
{
    const float BadgeSize = 400;
    const float RevealSeconds = 0.5f;
    const double PauseSeconds = 0.8;

    readonly Image imgRank = new(size: BadgeSize)
    {
        BlocksTouches = false,
        Height = null,
        Anchor = new(0.5f, 0),
        Margin = new(0, -430, 0, 0),
    };
    readonly Widget light = new()
    {
        Width = 1,
        Height = 1,
        Anchor = new(0.5f, 0),
        Children =
        [
            new Rays
            {
                Width = 1240,
                Height = 1240,
                Margin = new(0, -540, 0, 0),
            },
        ],
        Active = false,
    };
    readonly Label lblRank = new("", Style.Large)
    {
        IsLiteral = true,
        Grow = 1,
        Align = 0,
        ShrinksToFit = true,
    };
    readonly Label lblWinPoint = new("", new(56, Palette.Good)) { IsLiteral = true };
    readonly Label hint = new("", Style.Soft);
    readonly ProgressBar exp = new();
    readonly Column rankObj = new() { Gap = 14, CrossAlign = null };
    readonly Column rewardObj = new() { Gap = 24, CrossAlign = null };
    readonly Row bonusItem = new() { Gap = 32 };
    readonly Widget btnObj = new();
    readonly Button profile = new("pvp_rival") { Height = 128, Grow = 1 };
    readonly PrimaryButton next = new("battle_continue") { Grow = 1 };
    PopupFrame frame = null!;
    bool leaving;

    public override void OnBack() => HomeAction();

    protected override Widget Build()
    {
        next.Clicked = HomeAction;
        btnObj.Add(new Row { Gap = 24, Children = [profile, next] });
        foreach (var part in (Widget[])[new Row { Gap = 20, Children = [lblRank, lblWinPoint] }, exp])
            rankObj.Add(part);
        foreach (var part in (Widget[])[bonusItem, hint])
            rewardObj.Add(part);
        foreach (var group in (Widget[])[rankObj, rewardObj, btnObj])
        {
            group.Alpha = 0;
            group.IsTouchable = false;
        }
        frame = new PopupFrame("battle_won")
        {
            Body = new Column
            {
                Gap = 28,
                CrossAlign = null,
                Children = [rankObj, rewardObj, btnObj],
            },
        };
        return new()
        {
            Anchor = new(0.5f, 0.5f),
            Margin = new(0, 330, 0, 0),
            Children = [light, frame, imgRank],
        };
    }

    /// <summary>
    /// Shows the result of a match against <paramref name="opponent"/>, and the change from
    /// <paramref name="previousStanding"/>, the player's league and points before the match.
    /// </summary>
    /// <param name="leagueRewards">The rewards for a new league.</param>
    internal void SetEndMatchData(
        EndMatchData matchResult,
        PvpUserModel previousStanding,
        IReadOnlyList<RewardView> leagueRewards,
        bool hasWon,
        PvpOpponentDataModel opponent
    )
    {
        profile.Clicked = () => PopupManager.Open<PvpPopupFindOpponentUI>().SetOpponentData(opponent);
        light.Active = hasWon;
        frame.Ribbon.IsGrey = !hasWon;
        frame.Ribbon.TitleLabel.Text = hasWon ? "battle_won" : "pvp_lost";
        SoundManager.PlaySound(hasWon ? SoundManager.YouWin : SoundManager.YouLose);
        var points = matchResult.endMatchResultModel.winPoint;
        var previousLeague = PvpLeagueManager.getLeagueById(previousStanding.league);
        (lblWinPoint.Text, lblWinPoint.Color) = points switch
        {
            < 0 => ($"−{-points}", Palette.Bad),
            0 => ("0", Palette.SoftBrown),
            _ => ($"+{points}", Palette.Good),
        };
        Show(previousLeague, previousStanding.point);
        var season = PvpManager.GetInstance().seasonInfoModel!;
        foreach (
            var (kind, amount) in ((BonusItems.BonusItemType, int)[])
                [
                    (BonusItems.BonusItemType.PVPEnergy, hasWon ? season.energyWin : season.energyLose),
                    (BonusItems.BonusItemType.PVPPoint, hasWon ? season.pvpPunchWin : season.pvpPunchLose),
                ]
        )
            if (amount > 0 && new Reward(kind, amount).View is { } view)
                bonusItem.Add(new BonusItemUI(view with { Amount = $"+{amount}" }, 132) { Caption = view.Name });
        foreach (var view in leagueRewards)
            bonusItem.Add(new BonusItemUI(view, 132) { Caption = view.Name });
        var newLeague = PvpLeagueManager.getLeagueById(matchResult.pvpUserModel.league);
        if (!matchResult.Counts)
            hint.Text = "pvp_not_counted";
        else if (!hasWon)
            hint.Text = "pvp_lost_hint";
        // If the server is late, the league is still the old one, although the points may suffice for the next.
        else if (newLeague.id < Leagues.Count && matchResult.pvpUserModel.point < newLeague.NextLeaguePoints)
        {
            hint.Text = "pvp_next_league";
            hint.Values =
            [
                newLeague.NextLeaguePoints - matchResult.pvpUserModel.point,
                PvpLeagueManager.getLeagueById(newLeague.id + 1).name,
            ];
        }
        Run(ShowEndMatch(previousLeague, newLeague, matchResult.pvpUserModel.point));
    }

    IEnumerator<Wait> ShowEndMatch(PvpLeague previousLeague, PvpLeague newLeague, int points)
    {
        FadeIn(rankObj);
        yield return Wait.RealSeconds(PauseSeconds);
        if (newLeague == previousLeague)
            Show(newLeague, points);
        else
        {
            exp.Value = newLeague.id > previousLeague.id ? 1 : 0;
            yield return Wait.RealSeconds(RevealSeconds);
            Show(newLeague, points);
            SoundManager.PlaySound(newLeague.id > previousLeague.id ? SoundManager.OpenBox : SoundManager.Sell);
            imgRank.Punch(0.3f, RevealSeconds).InRealTime();
            lblRank.Text = Texts.Localize(
                newLeague.id > previousLeague.id ? "pvp_league_up" : "pvp_league_down",
                newLeague.name
            );
        }
        yield return Wait.RealSeconds(PauseSeconds);
        FadeIn(rewardObj);
        yield return Wait.RealSeconds(PauseSeconds);
        FadeIn(btnObj);
    }

    void Show(PvpLeague league, int points)
    {
        lblRank.Text = league.name;
        lblRank.Color = league.rankColor;
        imgRank.Icon = league.image;
        exp.Value = league.GetProgress(points);
        exp.Label.Text = league.FormatPoints(points);
    }

    static void FadeIn(Widget group)
    {
        group.IsTouchable = true;
        group.UniformScale = 1.3f;
        group.FadeTo(1, RevealSeconds / 2).InRealTime();
        group.ScaleTo(1, RevealSeconds).InRealTime();
    }

    /// <summary>Returns to the team screen, possibly after an ad.</summary>
    void HomeAction()
    {
        if (leaving)
            return;
        leaving = true;
        if (Interstitials.ShowAds(static () => MainController.GetInstance().goToScecen(GameDataManager.PVPScene)))
            Publisher.Instance.Report("PVPIntelADS");
    }
}
