using System.Globalization;
using Tolvane.QV.Battle;
using Tolvane.QV.Data;

namespace Tolvane.QV.Levels;

/// <summary>Sets a stage's hit points and coins so that they fit the player who meets it.</summary>
static class Balance
{
    public const double CoinGrowth = 1.06;

    /// <summary>Small, so that somebody a little weaker than others loses a little more of the castle, and not all of it at once.</summary>
    const double PartOfCastle = 0.0015;

    /// <summary>Bosses and their company hit harder: that makes an end dangerous without making it long.</summary>
    const double BossBlow = 2.4;

    /// <summary>The coins that the map promises for a stage.</summary>
    public static double Coins(int level) =>
        Math.Floor(
            GameConstant.zoneCoisFactor[(level - 1) / 30]
                * (GameConstant.levelMoneyValue2 * Math.Pow(CoinGrowth, level - 1) + GameConstant.levelMoneyValue1)
        );

    /// <summary>The part of the team's damage that a stage asks for while its waves arrive. Blasts that hit a crowd are lost on a boss.</summary>
    static double Load(LevelModel stage) => HasBoss(stage) ? 0.8 : 0.72 + 0.013 * stage.id;

    static bool HasBoss(LevelModel stage) => stage.id is 5 or 10;

    public static void Pay(LevelModel stage, int level)
    {
        stage.totalCoins = Coins(level);
        stage.coinsFactor = Short(
            stage.totalCoins / stage.listWaveLevel.Sum(wave => wave.listEnemy.Sum(enemy => enemy.coinsFactor))
        );
    }

    /// <summary>Gives a stage the hit points that fit the usual team.</summary>
    public static void Harden(LevelModel stage, Strength team, double tough)
    {
        var waves = stage.listWaveLevel;
        var load = Load(stage) * tough;
        for (var i = 0; i < waves.Count; i++)
            waves[i].bloodFactor = (float)Short(0.85 + 0.3 * i / Math.Max(1, waves.Count - 1));
        stage.levelBloodFactor = (float)Short(
            load * team.dps * waves.Sum(wave => wave.delayTime) / waves.Sum(wave => wave.GetTotalBlood(team.level, 1))
        );
    }

    /// <summary>Castles grow faster than enemies; from some stage on a plain blow is made to take a fixed part of the castle.</summary>
    public static void Sharpen(LevelModel stage, Strength team, EnemyModel plain) =>
        stage.levelDamageFactor = (float)Short(
            Math.Max(
                1,
                PartOfCastle
                    * (HasBoss(stage) ? BossBlow : 1)
                    * team.castle
                    / (plain.damage + plain.damageUpgrade * team.level)
            )
        );

    /// <summary>Four digits are enough, and read well in the files.</summary>
    static double Short(double value) =>
        double.Parse(value.ToString("G4", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);
}
