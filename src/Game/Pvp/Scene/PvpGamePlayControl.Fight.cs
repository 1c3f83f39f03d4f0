namespace Tolvane.QV.Pvp;

public sealed partial class PvpGamePlayControl
{
    const double CountIn = 1.5;
    const double SlowSeconds = 1;
    const double AnswerSeconds = 5;
    const float SlowMotion = 0.4f;
    const float Hurried = 2;
    const float FightVolume = 0.4f;

    /// <summary>
    /// The camera's half height before and during the fight, and the duration of the change in seconds. The camera
    /// moves closer because the team panel no longer covers the lower half of the screen.
    /// </summary>
    const float Far = 9,
        Near = 8.45f,
        Approach = 0.5f;
    const int HurriesFrom = 60;

    PvpOpponentDataModel? pvpOpponentData;
    EndMatchData? endMatchData;
    PvpFight? fight;
    TimeScaleRequest? pace;

    /// <summary>Starts a match. Takes the price, saves the match and places both teams on the field.</summary>
    internal void Fight(PvpOpponentDataModel opponent, PvpTeam mine)
    {
        pvpOpponentData = opponent;
        gameStatus = GameStatus.Pause;
        SoundManager.GetInstance().PlayBackgroundMusicPvp(FightVolume);
        PvpMatchPrice.Pay();
        History.StartMatch(opponent);
        Publisher.Instance.Report("FightPVP");
        fight = new(mine, opponent.Team, GameRandom.Range(0, int.MaxValue));
        team.Destroy();
        foreach (var node in (Node[])[board.Cells, opponentPos, questionMark])
            node.Active = false;
        ground.DestroyChildrenNow();
        Tween.Custom(
            Camera.Main!,
            Approach,
            u =>
            {
                Camera.Main!.HalfHeight = Far + (Near - Far) * u;
                Camera.Main.LooksAt = new(0, (Far - Near) * u);
            }
        );
        Run(Play(fight, opponent));
    }

    IEnumerator<Wait> Play(PvpFight fight, PvpOpponentDataModel opponent)
    {
        var hud = Screen.Add(
            new PvpFightUI(fight, PvpProfile.Create(Arena.pvpUserModel!), PvpProfile.Create(opponent))
        );
        var view = new PvpFightView(fight, ground) { Enabled = false };
        view.HeroHit += hud.BeingAttack;
        view.Ended += OnEnded;
        Node.Attach(view);
        ShowPets();
        yield return Wait.Seconds(CountIn);
        gameStatus = GameStatus.Play;
        view.Enabled = true;
        yield return Wait.Until(() => fight.ElapsedSeconds >= HurriesFrom);
        if (gameStatus == GameStatus.Play)
            pace = ScaleTime(Hurried);
    }

    /// <summary>Shows the player's pets behind the team.</summary>
    void ShowPets()
    {
        const float Left = -4.2f;
        const float Lower = -5.6f;
        const float Apart = 1.2f;
        const float Size = 1.5f;
        var pets = PvpPetManager.GetInstance().listPvpPetModel;
        for (var i = 0; i < pets.Count; i++)
            if (
                GameAssetDataManager.GetInstance().pvpBotSpriteAssetData.GetSprite(Numbers.Format(pets[i].id)) is
                { } look
            )
                ground.Add(new Figure(look) { Position = new(Left + i * Apart, Lower), UniformScale = Size });
    }

    void OnEnded()
    {
        gameStatus = fight!.gameStatus;
        var won = gameStatus == GameStatus.Win;
        var season = Arena.seasonInfoModel!;
        Publisher.Instance.Report(won ? "WinPVP" : "LosePVP");
        // Give the rewards now, in case the player leaves before the popup opens.
        Reward.Give(
            [
                new(BonusItems.BonusItemType.PVPEnergy, won ? season.energyWin : season.energyLose),
                new(BonusItems.BonusItemType.PVPPoint, won ? season.pvpPunchWin : season.pvpPunchLose),
            ],
            won ? CurrencySource.PVPWin : CurrencySource.PVPLose
        );
        var before = Arena.pvpUserModel!;
        var popup = (PopupWinPVPUI?)null;
        IReadOnlyList<RewardView> prize = [];
        History.EndMatch(
            pvpOpponentData!,
            won ? before.id : pvpOpponentData!.id,
            (data, given) =>
            {
                endMatchData = data;
                prize = given;
                // The popup is already open, or the player has left the arena.
                if (popup is not null || this.IfAlive() is null)
                    ShowLateResult(data, given);
            }
        );
        Run(ShowSlowmotionEndGame());

        IEnumerator<Wait> ShowSlowmotionEndGame()
        {
            pace?.End();
            var slow = ScaleTime(SlowMotion);
            yield return Wait.Seconds(SlowSeconds);
            slow.End();
            yield return Wait.Until(() => endMatchData is not null, AnswerSeconds);
            popup = PopupManager.Open<PopupWinPVPUI>();
            popup.SetEndMatchData(
                endMatchData ?? EndMatchData.Estimate(before, won),
                before,
                prize,
                won,
                pvpOpponentData!
            );
        }
    }
}
