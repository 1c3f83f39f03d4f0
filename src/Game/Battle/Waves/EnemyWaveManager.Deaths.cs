namespace Tolvane.QV.Battle;

public sealed partial class EnemyWaveManager
{
    const double CorpseSeconds = 2;

    double curWaveBlood, totalWaveBlood;

    void AddToBar(WaveModel wave)
    {
        wave.totalBlood = RemoteBlood(Math.Truncate(wave.GetTotalBlood(Number, 1) * currentLevel!.levelBloodFactor));
        totalWaveBlood = curWaveBlood += wave.totalBlood;
        hud.FillBlood(MPHelper.FormatNumber(totalWaveBlood), rising: curWave > 0);
    }

    public void OnEnemyDieing(Enemy enemy)
    {
        enemy.OnEnemyDieing -= OnEnemyDieing;
        if (!Scripted) CountKill(enemy._curEnemy!);
        curWaveBlood = Math.Max(0, curWaveBlood - enemy._curEnemy!.enemyBlood);
        hud.SetBlood(totalWaveBlood > 0 ? (float)(curWaveBlood / totalWaveBlood) : 0);
        numbEnemyKill++;
        OnEnemyKill?.Invoke(enemy.heroIdKill, enemy);
        listEnemy.Remove(enemy);
        if (!Scripted) EnemyCoin.Send(enemy.Node.WorldPosition, CoinsOf(enemy), hud.Coins);
        if (listEnemy.Count == 0) FieldIsEmpty();
        _spawnPool.Return(enemy.Node, CorpseSeconds);
    }

    static void CountKill(EnemyModel enemy)
    {
        var stats = PlayerManager.GetInstance().gameStatsDBModel;
        stats.enemyKill++;
        stats.todayenemyKill++;
        if (enemy.enemyType != EnemyType.Boss) return;
        stats.bossKill++;
        stats.todayBossKill++;
    }

    public double CoinsOf(Enemy enemy)
    {
        var model = enemy._curEnemy!;
        var coins = Whole(currentLevel!.coinsFactor * model.coinsFactor);
        coins = Whole(coins * RemoteSettingSaveGame.GetInstance().levelCoinsMultiplication);
        if (model.replayValue > 1) coins = Whole(coins / model.replayValue);
        if (enemy.Node.Name == "EnemyChildSpider") coins /= 3;
        return model.coinRefund = coins > 0 ? coins : 1;
    }
    static double Whole(double coins) => Math.Round(coins, MidpointRounding.ToEven);

    void FieldIsEmpty()
    {
        if (checkEndGame) { Win(); return; }
        if (curSpawmEnemy > 1 || curWave == 0 || curWave >= WaveCount || Battle is { gameStatus: GameStatus.GameOver }) return;
        Stop(_SpawnEnemy);
        SendWave(currentLevel!.listWaveLevel[curWave]);
        if (curWave < WaveCount) NextWave();
    }

    public void CollectMoney(double value)
    {
        curMoney += value;
        hud.Coins.SetText(curMoney);
    }
}
