namespace Tolvane.QV.Battle;

public sealed partial class EnemyWaveManager
{
    readonly WaveHealth waveHealth = new(hud);

    protected override void HandleKill(Enemy enemy)
    {
        waveHealth.SubtractEnemy(enemy._curEnemy!.enemyBlood);
        if (!mode.CountsTowardsProgress)
            return;
        CountKill(enemy._curEnemy);
        DropCoin(enemy, CalculateCoins(enemy), hud.Coins);
    }

    /// <summary>
    /// Calculates the number of coins that the player gets for killing an enemy, which is never 0. Stores it in the
    /// enemy's model and returns it, but doesn't pay the player.
    /// </summary>
    public double CalculateCoins(Enemy enemy)
    {
        var coins = GetCoinValue(enemy, currentLevel!);
        return enemy._curEnemy!.coinRefund = coins > 0 ? coins : 1;
    }

    protected override void OnFieldCleared()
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
}
