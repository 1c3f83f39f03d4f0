namespace Tolvane.QV.Modes;

/// <summary>How the endless run grows and what it allows.</summary>
public sealed class EndlessDataModel
{
    public float levelMoneyValue1 = 300;
    public float levelMoneyValue2 = 600;
    public float powerLevel = 1.06f;
    public float levelUpgradeValue1 = 300;
    public float powerUpgrade = 1.06f;

    /// <summary>Kilometres until the scenery changes.</summary>
    public int numbLevelChangeBG = 30;
    public float devuriSpeed = 2;

    /// <summary>Percent, for each wave after the first.</summary>
    public float bossPercentOnWave = 10;
    public int prestigeValue1 = 2000;
    public int prestigeValue2 = 200;
    public int levelReset = 100;
    public float powerPrestige = 1.6f;
    public float prestigeFactor = 0.05f;

    /// <summary>Seconds until a fallen hero is back, and how long nothing hurts him then.</summary>
    public int heroStunTime = 15,
        heroProtectTime = 5;
    public float enemyBloodFactor = 2;
    public float enemyBloodStep = 30;
    public float heroDamageFactor = 2;
    public float heroDamageStep = 50;
}
