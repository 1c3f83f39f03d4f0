namespace Tolvane.QV.Battle;

public sealed partial class EnemyWaveManager
{
    readonly WaveBlood life = new(hud);

    protected override void Pay(Enemy enemy)
    {
        life.Lose(enemy._curEnemy!.enemyBlood);
        if (!mode.Pays)
            return;
        CountKill(enemy._curEnemy);
        Drop(enemy, CoinsOf(enemy), hud.Coins);
    }

    public double CoinsOf(Enemy enemy)
    {
        var coins = Coins(enemy, currentLevel!);
        return enemy._curEnemy!.coinRefund = coins > 0 ? coins : 1;
    }

    /// <summary>A battle that isn't won still pays the coins that it has brought.</summary>
    public double LossPay =>
        mode.Pays && currentLevel is { } level ? BattlePay.ForLoss(Earned + level.GetBonusCoins(0)) : 0;

    public double PayLoss()
    {
        var coins = LossPay;
        Reward.Give([new(BonusItems.BonusItemType.Coins, coins)], CurrencySource.LoseCampaign);
        PlayerManager.GetInstance().SaveGameStats();
        return coins;
    }

    protected override void FieldIsEmpty()
    {
        if (checkEndGame)
        {
            Win();
            return;
        }
        if (curSpawmEnemy > 1 || curWave == 0 || curWave >= WaveCount || Battle is { gameStatus: GameStatus.GameOver })
            return;
        Stop(_SpawnEnemy);
        SendWave(currentLevel!.listWaveLevel[curWave]);
        if (curWave < WaveCount)
            NextWave();
    }

    public override void CollectMoney(double value)
    {
        base.CollectMoney(value);
        hud.Coins.SetText(curMoney);
    }
}
