namespace Tolvane.QV.Pvp;

public sealed partial class PvpGamePlayControl
{
    const double StartDelay = 1.5;
    const double SlowSeconds = 1;
    const double MaxAnswerSeconds = 5;
    const float SlowMotionScale = 0.4f;
    const float LateFightSpeed = 2;
    const float FightVolume = 0.4f;

    /// <summary>
    /// The camera's half height before and during the fight, and the duration of the change in seconds. The camera
    /// moves closer because the team panel no longer covers the lower half of the screen.
    /// </summary>
    const float PreparationHalfHeight = 9,
        FightHalfHeight = 8.45f,
        ZoomSeconds = 0.5f;
    const int LateFightStart = 60;

    PvpOpponentDataModel? pvpOpponentData;
    EndMatchData? endMatchData;
    PvpFight? fight;
    TimeScaleRequest? fightSpeed;

    /// <summary>Starts the fight of a match. Places both teams on the field.</summary>
    internal void Fight(PvpOpponentDataModel opponent, PvpTeam playerTeam)
    {
        pvpOpponentData = opponent;
        gameStatus = GameStatus.Pause;
        SoundManager.GetInstance().PlayBackgroundMusicPvp(FightVolume);
        Publisher.Instance.Report("FightPVP");
        fight = new(playerTeam, opponent.Team, GameRandom.Range(0, int.MaxValue));
        // The player may have switched to another window during the search.
        OnPause(Engine.IsInBackground);
        team.Destroy();
        foreach (var node in (Node[])[board.Cells, opponentPos, questionMark])
            node.Active = false;
        ground.DestroyChildrenNow();
        Tween.Custom(
            Camera.Main!,
            ZoomSeconds,
            u =>
            {
                Camera.Main!.HalfHeight = PreparationHalfHeight + (FightHalfHeight - PreparationHalfHeight) * u;
                Camera.Main.ViewCentre = new(0, (PreparationHalfHeight - FightHalfHeight) * u);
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
        yield return Wait.Seconds(StartDelay);
        gameStatus = GameStatus.Play;
        view.Enabled = true;
        yield return Wait.Until(() => fight.ElapsedSeconds >= LateFightStart);
        if (gameStatus == GameStatus.Play)
            fightSpeed = ScaleTime(LateFightSpeed);
    }

    /// <summary>Adds a figure for each of the player's pets to the scene.</summary>
    void ShowPets()
    {
        const float FirstX = -4.2f;
        const float Y = -5.6f;
        const float Spacing = 1.2f;
        const float Scale = 1.5f;
        var pets = PvpPetManager.GetInstance().listPvpPetModel;
        for (var i = 0; i < pets.Count; i++)
            if (
                GameAssetDataManager.GetInstance().pvpBotSpriteAssetData.GetSprite(Numbers.Format(pets[i].id)) is
                { } figureName
            )
                ground.Add(new Figure(figureName) { Position = new(FirstX + i * Spacing, Y), UniformScale = Scale });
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
        var previousStanding = Arena.pvpUserModel!;
        var popup = (PopupWinPVPUI?)null;
        IReadOnlyList<RewardView> leagueRewards = [];
        History.ReportResult(
            pvpOpponentData!,
            won ? previousStanding.id : pvpOpponentData!.id,
            (data, rewards) =>
            {
                endMatchData = data;
                leagueRewards = rewards;
                // The popup is already open, or the player has left the arena.
                if (popup is not null || this.IfAlive() is null)
                    ShowLateResult(data, rewards);
            }
        );
        Run(ShowSlowmotionEndGame());

        IEnumerator<Wait> ShowSlowmotionEndGame()
        {
            fightSpeed?.End();
            var slow = ScaleTime(SlowMotionScale);
            yield return Wait.Seconds(SlowSeconds);
            slow.End();
            yield return Wait.Until(() => endMatchData is not null, MaxAnswerSeconds);
            popup = PopupManager.Open<PopupWinPVPUI>();
            popup.SetEndMatchData(
                endMatchData ?? EndMatchData.Estimate(previousStanding, won),
                previousStanding,
                leagueRewards,
                won,
                pvpOpponentData!
            );
        }
    }
}
