namespace Tolvane.QV.Modes;

/// <summary>
/// Creates the levels of endless battles, which are called kilometres, and determines their rewards and the strength of
/// their enemies.
/// </summary>
public abstract class EndlessRoad
{
    /// <summary>
    /// The design data of the endless mode, which determines its rewards and the strength of its enemies.
    /// </summary>
    protected static EndlessAssetData DesignData => DesignAsset.Get<EndlessAssetData>();

    /// <summary>Whether heroes get a large bonus on damage and health every few levels.</summary>
    public virtual bool HasHeroLevelBonus => false;

    /// <summary>The prices that the player pays for hero levels during an endless battle.</summary>
    public virtual HeroLevelPricing HeroPrices => HeroLevelPricing.Tokens;

    /// <summary>Returns how many tokens the player earns in total by defeating all enemies of a kilometre.</summary>
    public virtual double GetTokens(int kilometre) => DesignData.GetLevelToken2(kilometre);

    /// <summary>Creates the waves of enemies for a kilometre, which is a level of the endless mode.</summary>
    public abstract LevelModel CreateLevel(int kilometre);

    /// <summary>
    /// Returns the health and damage of an ordinary enemy in a wave. <paramref name="enemy"/> is its design data,
    /// <paramref name="waveEntry"/> its entry in <paramref name="wave"/>, and <paramref name="level"/> contains all
    /// waves of the kilometre.
    /// </summary>
    public virtual (double Blood, double Damage) GetWaveStats(
        EnemyModel enemy,
        EnemyWaveModel waveEntry,
        WaveModel wave,
        LevelModel level,
        int kilometre
    ) => GetGrownStats(enemy, wave, kilometre);

    /// <summary>
    /// Returns the health and damage of a boss that appears during <paramref name="wave"/> of the given kilometre.
    /// <paramref name="enemy"/> is the design data of the boss.
    /// </summary>
    public virtual (double Blood, double Damage) GetBossStats(EnemyModel enemy, WaveModel wave, int kilometre) =>
        GetGrownStats(enemy, wave, kilometre);

    /// <summary>
    /// Returns the health and damage of an enemy that a boss or a skill summons during <paramref name="wave"/> of the
    /// given kilometre. <paramref name="enemy"/> is the design data of this enemy.
    /// </summary>
    public virtual (double Blood, double Damage) GetMinionStats(EnemyModel enemy, WaveModel wave, int kilometre) =>
        GetGrownStats(enemy, wave, kilometre);

    static (double, double) GetGrownStats(EnemyModel enemy, WaveModel wave, int kilometre) =>
        (
            (enemy.trueBlood + enemy.bloodUpgrade * kilometre) * wave.bloodFactor,
            enemy.trueDamage + enemy.damageUpgrade * kilometre
        );
}

/// <summary>A road that consists of the campaign's stages.</summary>
public sealed class CampaignRoad : EndlessRoad
{
    public override HeroLevelPricing HeroPrices { get; } =
        HeroLevelPricing.CreateForTokens(
            static (hero, levels) =>
                HeroUpgrade.GetExponentialTokenPrice(hero, levels, DesignData.endlessDataModel.powerUpgrade)
        );

    public override double GetTokens(int kilometre) => DesignData.GetLevelToken(kilometre);

    public override LevelModel CreateLevel(int kilometre)
    {
        var level = MapManager.GetInstance().GetEndLessLevel(kilometre)!.Copy();
        // Share the tokens of the kilometre among all its enemies.
        foreach (var wave in level.listWaveLevel)
        {
            wave.totalEndlessBloodFactor = 0;
            wave.totalCoinFactor = wave.listEnemy.Sum(static entry =>
                Game.GetEnemyEndlessWithID(entry.enemyID)?.coinsFactor ?? 0
            );
        }
        level.CaculatorCoinFactor(GetTokens(kilometre));
        return level;
    }
}
