namespace Tolvane.QV.Modes;

/// <summary>What came of a fight. It counts at once, long before it is shown.</summary>
/// <param name="Killed">Bosses beaten.</param>
/// <param name="Before">The damage of the last fight in this tier.</param>
/// <param name="StoodUp">He gets the points for a last boss who still lived.</param>
/// <param name="InTime">The time was up before the squad had fallen.</param>
public sealed record BossEventFight(
    int Tier,
    int Killed,
    double Points,
    double Damage,
    double Before,
    bool StoodUp,
    bool InTime
)
{
    public static BossEventFight Count(int tier, BossWaveManager battle)
    {
        var fight = new BossEventFight(
            tier,
            battle.bossNumb,
            battle.GetBossPoint(),
            battle.GetTotalDamage(),
            BossDamageDBAssetData.GetBossDamage(tier),
            battle.StoodUp,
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
