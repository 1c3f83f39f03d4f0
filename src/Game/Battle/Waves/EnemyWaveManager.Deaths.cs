namespace Tolvane.QV.Battle;

public sealed partial class EnemyWaveManager
{
    readonly WaveBlood life = new(hud);

    protected override void Pay(Enemy enemy)
    {
        life.Lose(enemy._curEnemy!.enemyBlood);
        if (!mode.Pays) return;
        CountKill(enemy._curEnemy);
        EnemyCoin.Send(enemy.Node.WorldPosition, CoinsOf(enemy), hud.Coins);
    }

    public double CoinsOf(Enemy enemy)
    {
        var coins = Coins(enemy._curEnemy!, currentLevel!) * enemy.CoinShare;
        return enemy._curEnemy!.coinRefund = coins > 0 ? coins : 1;
    }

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
