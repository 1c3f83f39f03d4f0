namespace Tolvane.QV.Battle;

public sealed partial class EnemyWaveManager
{
    double curWaveBlood, totalWaveBlood;

    void AddToBar(WaveModel wave)
    {
        totalWaveBlood = curWaveBlood += RemoteBlood(Math.Truncate(wave.GetTotalBlood(Number, 1) * currentLevel!.levelBloodFactor));
        hud.FillBlood(rising: curWave > 0);
    }

    protected override void Pay(Enemy enemy)
    {
        curWaveBlood = Math.Max(0, curWaveBlood - enemy._curEnemy!.enemyBlood);
        hud.SetBlood(totalWaveBlood > 0 ? (float)(curWaveBlood / totalWaveBlood) : 0);
        if (!mode.Pays) return;
        CountKill(enemy._curEnemy);
        EnemyCoin.Send(enemy.Node.WorldPosition, CoinsOf(enemy), hud.Coins);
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

    protected override void FieldIsEmpty()
    {
        if (checkEndGame) { Win(); return; }
        if (curSpawmEnemy > 1 || curWave == 0 || curWave >= WaveCount || Battle is { gameStatus: GameStatus.GameOver }) return;
        Stop(_SpawnEnemy);
        SendWave(currentLevel!.listWaveLevel[curWave]);
        if (curWave < WaveCount) NextWave();
    }

    public override void CollectMoney(double value)
    {
        base.CollectMoney(value);
        hud.Coins.SetText(curMoney);
    }
}
