namespace Tolvane.QV.Pvp;

/// <summary>
/// The overlay of a fight. It shows both teams, the elapsed time, the current damage factor and a warning before bombs
/// fall.
/// </summary>
sealed class PvpFightUI : Widget
{
    const int BombWarningSeconds = 5;

    readonly PvpPlayerUI player = new(Palette.Blue) { Width = 496 };
    readonly PvpPlayerUI opponent = new(Palette.Red) { Width = 496 };
    readonly Ribbon time = new(width: 360) { Anchor = new(0.5f, 0), Margin = new(0, 22, 0, 0) };
    readonly Label lblDmgFactor = new("pvp_faster", Style.Value) { Active = false };
    readonly Label lblBombs = new("pvp_bombs", Style.Value);
    readonly PvpLineUpUI[] teams;
    readonly Widget bombs;
    readonly Image bombIcon = new("shots/bomb-air", 84) { BlocksTouches = false };

    public PvpFightUI(PvpFight fight, PvpProfile playerProfile, PvpProfile rivalProfile)
    {
        IsTouchable = false;
        player.Show(playerProfile);
        opponent.Show(rivalProfile);
        player.ShowTeamHitPoints(fight.PlayerTeam);
        opponent.ShowTeamHitPoints(fight.RivalTeam);
        Add(time);
        Add(
            new Row
            {
                Gap = 16,
                Anchor = new(0.5f, 0),
                Margin = new(0, 176, 0, 0),
                Children = [player, opponent],
            }
        );
        bombs = new Row
        {
            Gap = 16,
            Children = [bombIcon, lblBombs],
            Active = false,
        };
        teams =
        [
            new(fight.PlayerTeam, Palette.Blue) { Width = 496 },
            new(fight.RivalTeam, Palette.Red) { Width = 496 },
        ];
        Add(
            new Column
            {
                Gap = 8,
                Anchor = new(0.5f, 1),
                Margin = new(0, 0, 0, 28),
                Children =
                [
                    lblDmgFactor,
                    bombs,
                    new Row
                    {
                        Gap = 16,
                        CrossAlign = null,
                        Children = [.. teams],
                    },
                ],
            }
        );
        Components = [new Ticker(this, fight)];
    }

    /// <summary>Updates the hit points of the team to which a damaged fighter belongs.</summary>
    public void BeingAttack(HeroPvpInGameControl fighter) =>
        (fighter.heroType == PvpHeroType.Player ? player : opponent).UpdateHitPoints();

    void Show(PvpFight fight)
    {
        time.TitleLabel.Text = MPHelper.ForMatTimeCounter(fight.ElapsedSeconds);
        if (fight.DamageMultiplier > 1 && !Equals(lblDmgFactor.Values.FirstOrDefault(), fight.DamageMultiplier))
        {
            lblDmgFactor.Active = true;
            lblDmgFactor.Values = [fight.DamageMultiplier];
            lblDmgFactor.Punch(0.3f, 0.5f);
        }
        bombs.Active = fight.SecondsUntilBombs <= BombWarningSeconds;
        if (bombs.Active)
            lblBombs.Values = [fight.SecondsUntilBombs];
        foreach (var team in teams)
            team.UpdateBars();
    }

    sealed class Ticker(PvpFightUI screen, PvpFight fight) : Component
    {
        (int, GameStatus)? shown;

        protected override void OnFrame()
        {
            // Also update when the fight ends between two seconds, so that the last defeated hero doesn't seem alive.
            var state = (fight.ElapsedSeconds, fight.gameStatus);
            if (state == shown)
                return;
            shown = state;
            screen.Show(fight);
        }
    }
}
