namespace Tolvane.QV.Battle;

/// <summary>The total health of the enemies on the field, which the bar at the top of the screen shows.</summary>
public sealed class WaveHealth(WaveHud hud)
{
    double curWaveBlood;
    double totalWaveBlood;

    /// <summary>The share of the total health that is left, from 0 to 1.</summary>
    public float HealthShare => totalWaveBlood > 0 ? (float)(curWaveBlood / totalWaveBlood) : 0;

    /// <summary>Adds the health of a new wave to the health left from earlier waves, and refills the bar.</summary>
    public void AddWave(double blood)
    {
        var fillsGradually = totalWaveBlood > 0;
        totalWaveBlood = curWaveBlood += blood;
        hud.FillBlood(fillsGradually);
    }

    /// <summary>Adds the health of an enemy that was summoned during a wave.</summary>
    public void AddSummoned(double blood)
    {
        curWaveBlood = curWaveBlood + blood;
        totalWaveBlood = totalWaveBlood + blood;
    }

    /// <summary>Subtracts the health of an enemy that has died.</summary>
    public void Subtract(double blood)
    {
        curWaveBlood = Math.Max(0, curWaveBlood - blood);
        hud.SetBlood(HealthShare);
    }

    /// <summary>Resets the health to 0, as before the first wave.</summary>
    public void Clear()
    {
        curWaveBlood = 0;
        totalWaveBlood = 0;
    }
}
