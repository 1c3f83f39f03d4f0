namespace Tolvane.QV.Modes;

/// <summary>
/// Creates the kilometres of endless battles from random wave layouts. Each layout has four roles for enemies, and the
/// enemies in these roles change every two kilometres.
/// </summary>
public sealed class EndlessLevelManager : EndlessRoad
{
    const int WaveCount = 5;
    const int KilometresPerEnemyChange = 2;
    const int BossHealthDivisor = 5;
    const int BossDamageFactor = 20;
    const int MinionHealthDivisor = 40;
    const int MinionDamageFactor = 2;

    /// <summary>The time in seconds in which the player must defeat a wave to earn bonus points.</summary>
    public const int SecondsForBonus = 20;

    /// <summary>The factors for health and damage by role: fast, strong, tough and ordinary enemies.</summary>
    static readonly float[] hpFactor = [1, 2, 4, 1],
        dmgFactor = [2, 5, 2, 1];
    static readonly int[][] enemyIdsByRole =
    [
        [1, 6, 16],
        [2, 12, 7],
        [3, 13, 11, 14, 17],
        [4, 31],
    ];

    readonly List<WaveModel> endlessWave = FileUtils.LoadTextEncodeFile<LevelModel>("Level/Endless_1_0").listWaveLevel;

    public override bool HasHeroLevelBonus => true;

    /// <summary>
    /// Returns the damage that an ordinary enemy causes at the kilometre <paramref name="numKm"/>. Kilometres are the
    /// levels of the endless mode.
    /// </summary>
    public static double GetEnemyBaseDamage(int numKm) =>
        Math.Pow(GameConstant.dmgDevuriFactor2, MathF.Floor(numKm / GameConstant.dmgDevuriFactor3))
        * GameConstant.dmgDevuriFactor1
        * numKm;

    /// <summary>
    /// Returns the IDs of the four kinds of enemies that appear at a kilometre, which is a level of the endless mode.
    /// </summary>
    public static IEnumerable<int> GetEnemyIds(int kilometre) =>
        enemyIdsByRole.Select(ids => ids[kilometre / KilometresPerEnemyChange % ids.Length]);

    public override LevelModel CreateLevel(int kilometre) => GetEnemyWave(kilometre);

    /// <summary>
    /// Creates random waves of enemies for the kilometre <paramref name="numKm"/>. Kilometres are the levels of the
    /// endless mode.
    /// </summary>
    public LevelModel GetEnemyWave(int numKm)
    {
        int[] enemyIds = [.. GetEnemyIds(numKm)];
        var layouts = new List<WaveModel>(endlessWave);
        var damage = GetEnemyBaseDamage(numKm);
        var level = new LevelModel { Type = LevelType.Endless };
        while (level.listWaveLevel.Count < WaveCount)
        {
            var layout = GameRandom.Pick(layouts);
            layouts.Remove(layout);
            var wave = new WaveModel
            {
                delayTime = SecondsForBonus,
                listEnemy = layout.listEnemy.ConvertAll(slot => CreateEntry(slot, enemyIds, damage)),
            };
            wave.totalEndlessBloodFactor += wave.listEnemy.Sum(static entry => entry.hpEndlessBase);
            level.listWaveLevel.Add(wave);
        }
        level.CaculatorCoinFactor(GetTokens(numKm));
        level.CaculatorBloodFactor(DesignData.GetLevelBlood(numKm));
        return level;
    }

    static EnemyWaveModel CreateEntry(EnemyWaveModel slot, int[] enemyIds, double damage)
    {
        var role = slot.enemyID - 1;
        return new()
        {
            enemyID = enemyIds[role],
            posX = slot.posX,
            posY = slot.posY,
            _newEndless = true,
            hpEndlessBase = hpFactor[role],
            coinsFactor = hpFactor[role],
            damageEndless = damage * dmgFactor[role],
        };
    }

    public override (double Blood, double Damage) GetWaveStats(
        EnemyModel enemy,
        EnemyWaveModel waveEntry,
        WaveModel wave,
        LevelModel level,
        int kilometre
    ) => (level.endlessBloodFactor * waveEntry.hpEndlessBase, waveEntry.damageEndless);

    public override (double Blood, double Damage) GetBossStats(EnemyModel enemy, WaveModel wave, int kilometre) =>
        (DesignData.GetLevelBlood(kilometre) / BossHealthDivisor, GetEnemyBaseDamage(kilometre) * BossDamageFactor);

    public override (double Blood, double Damage) GetMinionStats(EnemyModel enemy, WaveModel wave, int kilometre) =>
        (DesignData.GetLevelBlood(kilometre) / MinionHealthDivisor, GetEnemyBaseDamage(kilometre) * MinionDamageFactor);
}
