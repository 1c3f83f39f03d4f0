namespace Tolvane.QV.Modes;

/// <summary>Where the kilometres of an endless battle come from, and how strong those are who stand in the way.</summary>
public abstract class EndlessRoad
{
    protected static EndlessAssetData Growth => DesignAsset.Get<EndlessAssetData>();

    /// <summary>Heroes grow in leaps here.</summary>
    public virtual bool HeroesGrowInLeaps => false;

    /// <summary>What their levels cost here.</summary>
    public virtual HeroLevelPricing HeroPrices => HeroLevelPricing.Tokens;

    /// <summary>What a kilometre pays.</summary>
    public virtual double GetTokens(int km) => Growth.GetLevelToken2(km);

    /// <summary>Its waves, who share that.</summary>
    public abstract LevelModel CreateLevel(int km);

    /// <summary>Hit points and damage of somebody who comes with a wave.</summary>
    public virtual (double Blood, double Damage) GetWaveStats(
        EnemyModel enemy,
        EnemyWaveModel entry,
        WaveModel wave,
        LevelModel level,
        int km
    ) => GetGrownStats(enemy, wave, km);

    public virtual (double Blood, double Damage) GetBossStats(EnemyModel enemy, WaveModel wave, int km) =>
        GetGrownStats(enemy, wave, km);

    /// <summary>The same for somebody whom a boss or a skill calls.</summary>
    public virtual (double Blood, double Damage) GetMinionStats(EnemyModel enemy, WaveModel wave, int km) =>
        GetGrownStats(enemy, wave, km);

    static (double, double) GetGrownStats(EnemyModel enemy, WaveModel wave, int km) =>
        ((enemy.trueBlood + enemy.bloodUpgrade * km) * wave.bloodFactor, enemy.trueDamage + enemy.damageUpgrade * km);
}

/// <summary>A road made of the campaign's stages.</summary>
public sealed class CampaignRoad : EndlessRoad
{
    public override HeroLevelPricing HeroPrices { get; } =
        HeroLevelPricing.CreateForTokens(
            static (hero, levels) => HeroUpgrade.SteadyTokenPrice(hero, levels, Growth.endlessDataModel.powerUpgrade)
        );

    public override double GetTokens(int km) => Growth.GetLevelToken(km);

    public override LevelModel CreateLevel(int km)
    {
        var level = MapManager.GetInstance().GetEndLessLevel(km)!.Copy();
        // All who come there share what the kilometre pays.
        foreach (var wave in level.listWaveLevel)
        {
            wave.totalEndlessBloodFactor = 0;
            wave.totalCoinFactor = wave.listEnemy.Sum(static entry =>
                Game.GetEnemyEndlessWithID(entry.enemyID)?.coinsFactor ?? 0
            );
        }
        level.CaculatorCoinFactor(GetTokens(km));
        return level;
    }
}
