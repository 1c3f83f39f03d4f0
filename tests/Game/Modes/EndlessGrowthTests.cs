namespace Tolvane.QV.Tests;

public sealed class EndlessGrowthTests : TestHost
{
    static EndlessAssetData Growth => DesignAsset.Get<EndlessAssetData>();

    [Theory]
    [InlineData(0, 1886, 200_000, 0)]
    [InlineData(1, 2000, 203_600, 0.2)]
    [InlineData(9, 3187, 232_400, 1.8)]
    [InlineData(10, 6756, 272_000, 4)]
    [InlineData(20, 24_204, 488_000, 16)]
    public void EndlessValuesJumpEveryTenthKilometre(int km, double tokens, double blood, double damage)
    {
        Assert.Equal((tokens, blood), (Growth.GetLevelToken2(km), Growth.GetLevelBlood(km)));
        Assert.Equal(damage, EndlessLevelManager.GetEnemyBaseDamage(km), 5);
    }

    [Fact]
    public void ShortcutPaysTokensOfSkippedKilometres() =>
        Assert.Equal(
            (0, 4120, 29_736),
            (Growth.GetTotalTokenOnKM(0), Growth.GetTotalTokenOnKM(2), Growth.GetTotalTokenOnKM(10))
        );

    [Theory]
    [InlineData(99, 95, 0)]
    [InlineData(100, 0, 28_891)]
    [InlineData(100, 95, 30_073)]
    [InlineData(120, 200, 42_897)]
    public void PrestigePaysFromHundredthKilometre(int km, int levels, double points) =>
        Assert.Equal(points, Growth.GetNewRPPrestige(km, levels));

    [Theory]
    [InlineData(1)]
    [InlineData(17)]
    [InlineData(140)]
    public void KilometreDividesHealthAndTokensAmongEnemies(int km)
    {
        var level = new EndlessLevelManager().GetEnemyWave(km);
        Assert.Equal(5, level.listWaveLevel.Count);
        // The total of each wave is one share higher than the sum of its enemies.
        var shares = level.listWaveLevel.Sum(static wave =>
            wave.listEnemy.Sum(static entry => entry.hpEndlessBase) + 1
        );
        Assert.Equal(Growth.GetLevelBlood(km), shares * level.endlessBloodFactor, Growth.GetLevelBlood(km) * 1e-5);
        Assert.Equal(Growth.GetLevelToken2(km), shares * level.coinsFactor, Growth.GetLevelToken2(km) * 1e-5);
        Assert.All(level.listWaveLevel, static wave => Assert.InRange(wave.listEnemy.Count, 8, 20));
    }
}
