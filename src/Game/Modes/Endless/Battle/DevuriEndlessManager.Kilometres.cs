namespace Tolvane.QV.Modes;

public sealed partial class DevuriEndlessManager
{
    const int BossPoints = 5;
    const int FarAway = 100;
    const int FreshEvery = 30;
    const int PassedForFresh = 11;
    const double Breath = 2;

    /// <summary>Kilometres since the scene was opened.</summary>
    public int numbKmPass;

    protected override void HandleKill(Enemy enemy)
    {
        var model = enemy._curEnemy!;
        CountKill(model);
        waveHealth.Subtract(model.enemyBlood);
        if (model.enemyType == EnemyType.Boss)
            SavedRun.endlessPoint += BossPoints;
        model.coinRefund = Math.Max(1, Coins(enemy, currentLevel)) * GameBuffControl.Getx2Token();
        DropCoins(enemy, model.coinRefund, hud.Waves.Coins);
    }

    /// <summary>Who is called after that belongs to no wave.</summary>
    protected override void OnFieldCleared()
    {
        if (!isWaveActive)
            return;
        EndlessOfflineProgress.ResetAbsence();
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
        stats.todayIdleKm = stats.todayIdleKm + 1;
        stats.totalIdleKm = stats.totalIdleKm + 1;
        PlayerManager.GetInstance().SaveGameStats();
        EndlessRun.SetKilometre(SavedRun.numbKm + 1);
        SaveProgress(0);
        // A run of hours gets a fresh scene from time to time.
        if (numbKmPass >= PassedForFresh && SavedRun.numbKm > FarAway && SavedRun.numbKm % FreshEvery == 0)
        {
            Battle?.ReplayGame();
            return;
        }
        CastleIngameController.GetInstance()?.HealFromHero(100);
        BeginKilometre(0);
        // Nothing covers a boss who falls.
        Delay(Math.Max(0, BossDeathEnd - Time.Now), static () => EndlessOffers.OnKilometreReached(SavedRun.numbKm));
    }

    /// <summary>A line over the field, long enough to be read.</summary>
    public void Announce(string line) => hud.Waves._panelWaveStep.Announce("", line, hold: 1.5f);

    /// <summary>Everybody has fallen: after a breath the squad tries again, a kilometre earlier.</summary>
    public void StepBack() => Run(StepBackAfterBreath());

    IEnumerator<Wait> StepBackAfterBreath()
    {
        Battle?.gameStatus = GameStatus.GameOver;
        Announce("endless_all_fallen");
        yield return Wait.Seconds(Breath);
        Battle?.gameStatus = GameStatus.Play;
        if (SavedRun.numbKm > 1)
            JumpTo(SavedRun.numbKm - 1);
        CastleIngameController.GetInstance()?.HealFromHero(100);
    }

    /// <summary>Begins another kilometre at once; those on the road are gone.</summary>
    public void JumpTo(int km)
    {
        ResetEnemy();
        EndlessRun.SetKilometre(km);
        SaveProgress(0);
        BeginKilometre(0);
    }

    /// <summary>Takes a shortcut to this kilometre.</summary>
    public static void SkipToLevel(int km)
    {
        Instance?.ClaimMoney();
        EndlessRun.SkipTo(km);
        Instance?.RestartBattle();
    }

    /// <summary>The run changes behind the battle's back: it ends, and begins anew once everything that is open has been read.</summary>
    public void RestartBattle()
    {
        curMoney = 0;
        SavedRun.levelToken = 0;
        isWaveActive = false;
        Battle?.gameStatus = GameStatus.GameOver;
        Clear();
        Run(RestartWhenPopupsClose());
    }

    static IEnumerator<Wait> RestartWhenPopupsClose()
    {
        yield return Wait.Until(static () => PopupManager.Top is null);
        Battle?.ReplayGame();
    }
}
