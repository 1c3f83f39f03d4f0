namespace Tolvane.QV.Modes;

/// <summary>The result of a fight in the boss event. It is saved before it is shown.</summary>
/// <param name="BossesKilled">The number of defeated bosses.</param>
/// <param name="PreviousDamage">The damage of the previous fight in this tier.</param>
/// <param name="BossSurvived">Whether the last boss was still alive. There are extra points for it.</param>
/// <param name="EndedByTime">Whether the time ran out before all heroes had fallen.</param>
public sealed record BossEventResult(
    int Tier,
    int BossesKilled,
    double Points,
    double Damage,
    double PreviousDamage,
    bool BossSurvived,
    bool EndedByTime
)
{
    /// <summary>
    /// Adds the points and the damage of a fight to the player's progress in the boss event, sends the damage to the
    /// server and returns the result. <paramref name="tier"/> is the difficulty tier from 1, and
    /// <paramref name="waveManager"/> contains the state of the fight.
    /// </summary>
    public static BossEventResult Record(int tier, BossWaveManager waveManager)
    {
        var result = new BossEventResult(
            tier,
            waveManager.bossNumb,
            waveManager.GetBossPoint(),
            waveManager.GetTotalDamage(),
            BossDamageDBAssetData.GetBossDamage(tier),
            waveManager.IsBossAlive,
            waveManager.IsTimeUp
        );
        BossPointDBAssetData.AddBossPoint(result.Points);
        BossDamageDBAssetData.SetBossDamage(result.Damage, tier);
        BossEventServerAssetData.SetBossEventDamage(BossEventServerAssetData.GetBossEventTotalDMG() + result.Damage);
        PlayerManager.GetInstance().SaveGameStats();
        BossEventServerControl.GetInstance().SendBossDMGToServer();
        return result;
    }
}
