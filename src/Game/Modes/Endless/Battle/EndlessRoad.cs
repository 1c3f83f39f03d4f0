namespace Tolvane.QV.Modes;

/// <summary>
/// Creates the levels of endless battles, which are called kilometres, and determines their rewards and the strength of
/// their enemies.
/// </summary>
public abstract class EndlessRoad
{
    /// <summary>The design data for rewards and for the strength of enemies.</summary>
    protected static EndlessAssetData DesignData => DesignAsset.Get<EndlessAssetData>();

    /// <summary>
    /// Whether the damage and health of heroes are at least doubled, and multiply again every few hero levels.
    /// </summary>
    public virtual bool HasHeroLevelBonus => false;

    /// <summary>The prices of hero levels.</summary>
    public virtual HeroLevelPricing HeroPrices => HeroLevelPricing.Tokens;

    /// <summary>Returns the total number of tokens for defeating all enemies of the given kilometre.</summary>
    public virtual double GetTokens(int km) => DesignData.GetLevelToken2(km);

    /// <summary>Creates the waves of the given kilometre.</summary>
    public abstract LevelModel CreateLevel(int km);

    /// <summary>Returns the health and damage of an enemy in a wave.</summary>
    public virtual (double Blood, double Damage) GetWaveStats(
        EnemyModel enemy,
        EnemyWaveModel entry,
        WaveModel wave,
        LevelModel level,
        int km
    ) => GetGrownStats(enemy, wave, km);

    /// <summary>Returns the health and damage of a boss that joins a wave.</summary>
    public virtual (double Blood, double Damage) GetBossStats(EnemyModel enemy, WaveModel wave, int km) =>
        GetGrownStats(enemy, wave, km);

    /// <summary>Returns the health and damage of an enemy that a boss or a skill summons.</summary>
    public virtual (double Blood, double Damage) GetMinionStats(EnemyModel enemy, WaveModel wave, int km) =>
        GetGrownStats(enemy, wave, km);

    static (double, double) GetGrownStats(EnemyModel enemy, WaveModel wave, int km) =>
        ((enemy.trueBlood + enemy.bloodUpgrade * km) * wave.bloodFactor, enemy.trueDamage + enemy.damageUpgrade * km);
}

/// <summary>A road that consists of the campaign's stages.</summary>
public sealed class CampaignRoad : EndlessRoad
{
    public override HeroLevelPricing HeroPrices { get; } =
        HeroLevelPricing.CreateForTokens(
            static (hero, levels) =>
                HeroUpgrade.GetSteadyTokenPrice(hero, levels, DesignData.endlessDataModel.powerUpgrade)
        );

    public override double GetTokens(int km) => DesignData.GetLevelToken(km);

    public override LevelModel CreateLevel(int km)
    {
        var level = MapManager.GetInstance().GetEndLessLevel(km)!.Copy();
        // Share the tokens of the kilometre among all its enemies.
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
