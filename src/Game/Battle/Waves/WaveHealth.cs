namespace Tolvane.QV.Battle;

/// <summary>The total health of the enemies on the field, which the bar at the top of the screen shows.</summary>
public sealed class WaveHealth(WaveHud hud)
{
    double curWaveBlood;
    double totalWaveBlood;

    /// <summary>
    /// The fraction of the enemies' total health that is left, from 0 to 1. An enemy counts with its full health until
    /// it dies.
    /// </summary>
    public float HealthFraction => totalWaveBlood > 0 ? (float)(curWaveBlood / totalWaveBlood) : 0;

    /// <summary>
    /// Adds the total health of a new wave to what is left of earlier waves, and refills the health bar at the top of
    /// the screen.
    /// </summary>
    public void AddWave(double waveHealth)
    {
        var fillsGradually = totalWaveBlood > 0;
        totalWaveBlood = curWaveBlood += waveHealth;
        hud.FillWaveHealth(fillsGradually);
    }

    /// <summary>Adds the health of an enemy that was summoned during a wave to the total health.</summary>
    public void AddSummonedEnemy(double enemyHealth)
    {
        curWaveBlood += enemyHealth;
        totalWaveBlood += enemyHealth;
    }

    /// <summary>
    /// Subtracts the full health of an enemy that has died from the total health, and updates the health bar.
    /// </summary>
    public void SubtractEnemy(double enemyHealth)
    {
        curWaveBlood = Math.Max(0, curWaveBlood - enemyHealth);
        hud.SetWaveHealth(HealthFraction);
    }

    /// <summary>Resets the total health of the enemies to 0, as before the first wave.</summary>
    public void Clear()
    {
        curWaveBlood = 0;
        totalWaveBlood = 0;
    }
}
