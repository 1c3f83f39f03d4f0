namespace Tolvane.QV.Modes;

/// <summary>The design values of the endless mode. Those without a comment are not used.</summary>
public sealed class EndlessDataModel
{
    /// <summary>The fixed part of a kilometre's tokens on <see cref="CampaignRoad"/>.</summary>
    public float levelMoneyValue1 = 300;

    /// <summary>The part of a kilometre's tokens that grows by <see cref="powerLevel"/> with each kilometre.</summary>
    public float levelMoneyValue2 = 600;

    /// <summary>The factor by which <see cref="levelMoneyValue2"/> grows with each kilometre.</summary>
    public float powerLevel = 1.06f;
    public float levelUpgradeValue1 = 300;

    /// <summary>The factor by which the price of a hero level grows on <see cref="CampaignRoad"/>.</summary>
    public float powerUpgrade = 1.06f;

    /// <summary>The number of kilometres after which the background changes.</summary>
    public int numbLevelChangeBG = 30;

    /// <summary>The factor for the speed of all enemies.</summary>
    public float devuriSpeed = 2;

    /// <summary>
    /// The chance in percent that a boss joins a wave. No boss joins the first wave of a kilometre.
    /// </summary>
    public float bossPercentOnWave = 10;
    public int prestigeValue1 = 2000;
    public int prestigeValue2 = 200;
    public int levelReset = 100;
    public float powerPrestige = 1.6f;
    public float prestigeFactor = 0.05f;

    /// <summary>How long a fallen hero is away, then invulnerable, in seconds.</summary>
    public int heroStunTime = 15,
        heroProtectTime = 5;
    public float enemyBloodFactor = 2;
    public float enemyBloodStep = 30;
    public float heroDamageFactor = 2;
    public float heroDamageStep = 50;
}
