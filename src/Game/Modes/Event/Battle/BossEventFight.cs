namespace Tolvane.QV.Modes;

/// <summary>What came of a fight. It counts at once, long before it is shown.</summary>
/// <param name="BossesKilled">Bosses beaten.</param>
/// <param name="PreviousDamage">The damage of the last fight in this tier.</param>
/// <param name="BossSurvived">He gets the points for a last boss who still lived.</param>
/// <param name="EndedByTime">The time was up before the squad had fallen.</param>
public sealed record BossEventFight(
    int Tier,
    int BossesKilled,
    double Points,
    double Damage,
    double PreviousDamage,
    bool BossSurvived,
    bool EndedByTime
)
{
    public static BossEventFight Record(int tier, BossWaveManager battle)
    {
        var fight = new BossEventFight(
            tier,
            battle.bossNumb,
            battle.GetBossPoint(),
            battle.GetTotalDamage(),
            BossDamageDBAssetData.GetBossDamage(tier),
            battle.IsBossAlive,
            battle.IsTimeUp
        );
        BossPointDBAssetData.AddBossPoint(fight.Points);
        BossDamageDBAssetData.SetBossDamage(fight.Damage, tier);
        BossEventServerAssetData.SetBossEventDamage(BossEventServerAssetData.GetBossEventTotalDMG() + fight.Damage);
        PlayerManager.GetInstance().SaveGameStats();
        BossEventServerControl.GetInstance().SendBossDMGToServer();
        return fight;
    }
}
