namespace Tolvane.QV.Modes;

public sealed partial class DevuriEndlessManager
{
    const int PointsPerBoss = 5;
    const int MinKilometreForReload = 100;
    const int KilometresBetweenReloads = 30;
    const int MinCompletedForReload = 11;
    const double SecondsAfterDefeat = 2;

    /// <summary>
    /// The length in seconds of an absence after which the game looks for progress from another computer. Also the total
    /// length of all unpaid absences after which it asks the player to claim the progress of the squad.
    /// </summary>
    const double MinAbsenceSeconds = 300;

    /// <summary>The number of kilometres completed since the scene was opened.</summary>
    public int numbKmPass;

    /// <summary>Whether the scene must be reloaded at the end of a kilometre.</summary>
    bool isReloadDue;

    /// <summary>The time at which the game was last awake and in the foreground.</summary>
    DateTime lastForegroundTime = Now;

    /// <summary>The value of <see cref="Input.IdleSeconds"/> at <see cref="lastForegroundTime"/>.</summary>
    double lastIdleSeconds;

    /// <summary>
    /// The value of <see cref="Time.RealSeconds"/> when the player switched to another window, or null if the game is in
    /// the foreground.
    /// </summary>
    double? backgroundStart = Engine.IsInBackground ? Time.RealSeconds : null;

    /// <summary>The search for progress from another computer since the player's last long absence, or null.</summary>
    Routine? syncAfterAbsence;

    protected override void HandleKill(Enemy enemy)
    {
        var model = enemy._curEnemy!;
        CountKill(model);
        waveHealth.SubtractEnemy(model.enemyBlood);
        if (model.enemyType == EnemyType.Boss)
            SavedRun.endlessPoint += PointsPerBoss;
        model.coinRefund = Math.Max(1, GetCoinValue(enemy, currentLevel)) * GameBuffControl.Getx2Token();
        DropCoin(enemy, model.coinRefund, hud.Waves.Coins);
    }

    // Enemies that are summoned between two waves don't count, so their death must not start another wave.
    protected override void OnFieldCleared()
    {
        if (!isWaveActive)
            return;
        EndlessOfflineProgress.RestoreFullSpeed();
        SavedRun.endlessPoint += counterTime / 2;
        if (curWave < currentLevel.listWaveLevel.Count)
            NextWave();
        else
            EndKilometre();
    }

    void EndKilometre()
    {
        isWaveActive = false;
        numbKmPass++;
        var stats = PlayerManager.GetInstance().gameStatsDBModel;
        stats.todayIdleKm++;
        stats.totalIdleKm++;
        PlayerManager.GetInstance().SaveGameStats();
        EndlessRun.SetKilometre(SavedRun.numbKm + 1);
        SaveProgress(0);
        // The player may have left the battle running, and continue on another computer.
        SaveGameTolvaneManager.UploadBattleProgress();
        // A run may last for hours, so reload the scene from time to time.
        isReloadDue |=
            numbKmPass >= MinCompletedForReload
            && SavedRun.numbKm > MinKilometreForReload
            && SavedRun.numbKm % KilometresBetweenReloads == 0;
        // Let the player open a supply crate first, because only its popup offers the extra items.
        if (isReloadDue && !AirDropManager.IsCrateOnField)
        {
            Battle?.ReplayGame();
            return;
        }
        CastleIngameController.GetInstance()?.HealFromHero(100);
        BeginKilometre();
        // Wait until a dying boss has fallen, so that no popup covers it.
        Delay(
            Math.Max(0, BossDeathEndTime - Time.GameSeconds),
            static () => EndlessOffers.OnKilometreReached(SavedRun.numbKm)
        );
    }

    /// <summary>
    /// Shows a message over the battlefield. <paramref name="message"/> is a localisation key or translated text.
    /// </summary>
    public void ShowMessage(string message) => hud.Waves._panelWaveStep.Announce("", message);

    /// <summary>
    /// Continues the battle at the previous kilometre after a short pause. At kilometre 0 or 1, the player stays there.
    /// Called when all heroes have fallen.
    /// </summary>
    public void ReturnToPreviousKilometre() => Run(StepBackAfterPause());

    IEnumerator<Wait> StepBackAfterPause()
    {
        Battle?.gameStatus = GameStatus.GameOver;
        ShowMessage("endless_all_fallen");
        yield return Wait.Seconds(SecondsAfterDefeat);
        Battle?.gameStatus = GameStatus.Play;
        if (SavedRun.numbKm > 1)
            JumpTo(SavedRun.numbKm - 1);
        CastleIngameController.GetInstance()?.HealFromHero(100);
    }

    /// <summary>
    /// Removes all enemies and immediately starts the first wave of the given kilometre. Also saves this kilometre as
    /// the player's progress.
    /// </summary>
    public void JumpTo(int kilometre)
    {
        ResetEnemy();
        EndlessRun.SetKilometre(kilometre);
        SaveProgress(0);
        BeginKilometre();
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
            backgroundStart ??= Time.RealSeconds;
        else
            CountTimeInBackground();
    }

    /// <summary>
    /// Lets the player claim the progress of the squad for the time since the player switched to another window. The
    /// battle was paused, but the squad continues as if the game were closed. Short absences add up, because some players
    /// look after the game only every few minutes.
    /// </summary>
    void CountTimeInBackground()
    {
        if (Time.RealSeconds - backgroundStart is { } seconds)
            EndlessRun.CountAbsence(seconds);
        backgroundStart = null;
    }

    /// <summary>
    /// Looks for progress from another computer if the computer has slept, or if the player has used other windows or
    /// nothing at all for a long time. Call it every second, even while the battle is paused.
    /// </summary>
    void SyncIfPlayerWasAway()
    {
        if (Engine.IsInBackground)
            return;
        var hasReturned = lastIdleSeconds >= MinAbsenceSeconds && Input.IdleSeconds < lastIdleSeconds;
        if (hasReturned || (Now - lastForegroundTime).TotalSeconds >= MinAbsenceSeconds)
            syncAfterAbsence = Run(SaveGameTolvaneManager.SyncAfterAbsence());
        lastForegroundTime = Now;
        lastIdleSeconds = Input.IdleSeconds;
    }

    /// <summary>
    /// If the player has continued on another computer, loads that save or asks which one to keep. If not, lets the
    /// player claim the progress that the squad has made during the absence, and continues the battle from there.
    /// </summary>
    void ShowProgressDuringAbsence()
    {
        // After sleep mode, this method may run before the timer that calls SyncIfPlayerWasAway.
        SyncIfPlayerWasAway();
        if (
            // A defeated squad first returns to the previous kilometre.
            Battle is not { gameStatus: GameStatus.Play }
            || PopupManager.Top is not null
            || !PowerSaving.IsPlayerActive
            // Claimed progress would conflict with a save from another computer, so look for one first.
            || syncAfterAbsence is { IsDone: false }
            || SaveChoice.TryOpen()
            || EndlessRound.IsOver
            || EndlessRun.UnclaimedSeconds.Value < MinAbsenceSeconds
            || EndlessOfflineProgress.FindPending() is not { } progress
        )
            return;
        var km = SavedRun.numbKm;
        var popup = PopupManager.Open<OfflineTokenPopup>();
        popup.Show(progress);
        popup.Closed += () =>
        {
            if (SavedRun.numbKm == km)
                return;
            JumpTo(SavedRun.numbKm);
            CastleIngameController.GetInstance()?.HealFromHero(100);
        };
    }

    /// <summary>
    /// Moves the player forward to the kilometre <paramref name="km"/> in the endless mode, and gives the tokens of all
    /// kilometres up to it. Restarts the battle if one is running.
    /// </summary>
    public static void SkipToLevel(int km)
    {
        Instance?.ClaimFlyingCoins();
        EndlessRun.SkipTo(km);
        Instance?.RestartBattle();
    }

    /// <summary>
    /// Gives the player all tokens collected so far, including those of coins that are still flying. Call it before the
    /// battle restarts.
    /// </summary>
    void ClaimFlyingCoins()
    {
        curMoney = EarnedMoney;
        Pools.Get("Coins").ReturnAll();
        ClaimMoney();
    }

    /// <summary>
    /// Ends the battle, and starts it again when all popups are closed. Tokens that the player has collected but not
    /// claimed are lost. Call it when the player's progress has changed outside the battle.
    /// </summary>
    public void RestartBattle()
    {
        curMoney = 0;
        SavedRun.levelToken = 0;
        isWaveActive = false;
        Battle?.gameStatus = GameStatus.GameOver;
        StopAndKillAllEnemies();
        Run(RestartWhenPopupsClose());
    }

    static IEnumerator<Wait> RestartWhenPopupsClose()
    {
        yield return Wait.Until(static () => PopupManager.Top is null);
        Battle?.ReplayGame();
    }
}
