using System.Globalization;
using Tolvane.QV.Battle;
using Tolvane.QV.Data;

namespace Tolvane.QV.Levels;

/// <summary>
/// The rules that fit a stage's coins and the life and damage of its enemies to the expected players.
/// </summary>
static class Balance
{
    /// <summary>The factor by which the coins grow from stage to stage.</summary>
    public const double CoinGrowth = 1.06;

    /// <summary>
    /// The share of the castle's life that a normal enemy's hit costs. Small values make the result less dependent on
    /// luck: a slightly weaker player loses only slightly more.
    /// </summary>
    const double CastleShareOfHit = 0.0015;

    /// <summary>
    /// The damage factor for stages that end with a boss. It makes them more dangerous without making them longer.
    /// </summary>
    const double BossDamageFactor = 2.4;

    /// <summary>Returns the coins for winning a stage, which the map shows.</summary>
    /// <param name="level">The number of the stage, counted over all zones.</param>
    public static double GetCoins(int level) =>
        Math.Floor(
            GameConstant.zoneCoisFactor[(level - 1) / 30]
                * (GameConstant.levelMoneyValue2 * Math.Pow(CoinGrowth, level - 1) + GameConstant.levelMoneyValue1)
        );

    /// <summary>
    /// Returns the share of the team's damage per second that is needed to kill the enemies as fast as they arrive.
    /// Bosses get a higher value, because area damage is wasted on a single enemy.
    /// </summary>
    static double GetRequiredDamageFraction(LevelModel stage) => HasBoss(stage) ? 0.8 : 0.72 + 0.013 * stage.id;

    static bool HasBoss(LevelModel stage) => stage.id is 5 or 10;

    /// <summary>Sets the coins of a stage and divides them among its enemies.</summary>
    public static void SetCoins(LevelModel stage, int level)
    {
        stage.totalCoins = GetCoins(level);
        stage.coinsFactor = Round(
            stage.totalCoins
                / stage.listWaveLevel.Sum(wave =>
                    wave.listEnemy.Sum(enemy => enemy.coinsFactor * EnemyTemplates.GetCoinFactor(enemy.enemyID))
                )
        );
    }

    /// <summary>Sets the enemies' life to fit the expected team.</summary>
    /// <param name="tough">An additional factor, where 1 is normal.</param>
    public static void SetEnemyLife(LevelModel stage, Strength team, double tough)
    {
        var waves = stage.listWaveLevel;
        var load = GetRequiredDamageFraction(stage) * tough;
        for (var i = 0; i < waves.Count; i++)
            waves[i].bloodFactor = (float)Round(0.85 + 0.3 * i / Math.Max(1, waves.Count - 1));
        stage.levelBloodFactor = (float)Round(
            load * team.dps * waves.Sum(wave => wave.delayTime) / waves.Sum(wave => wave.GetTotalBlood(team.level, 1))
        );
    }

    /// <summary>
    /// Sets the enemies' damage factor, so that a hit takes a fixed share of the castle's life. In early stages the
    /// factor stays 1, because the enemies' own damage is higher than that.
    /// </summary>
    /// <param name="plain">The enemy whose hit is the measure.</param>
    public static void SetEnemyDamage(LevelModel stage, Strength team, EnemyModel plain) =>
        stage.levelDamageFactor = (float)Round(
            Math.Max(
                1,
                CastleShareOfHit
                    * (HasBoss(stage) ? BossDamageFactor : 1)
                    * team.castle
                    / (plain.damage + plain.damageUpgrade * team.level)
            )
        );

    /// <summary>Rounds a value to four significant digits, which keeps the files readable.</summary>
    static double Round(double value) =>
        double.Parse(value.ToString("G4", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);
}
