namespace Tolvane.QV.Battle;

/// <summary>The life that is left in those who came, on the bar of the band.</summary>
public sealed class WaveHealth(WaveHud hud)
{
    double curWaveBlood;
    double totalWaveBlood;

    /// <summary>From 1 to 0.</summary>
    public float Left => totalWaveBlood > 0 ? (float)(curWaveBlood / totalWaveBlood) : 0;

    /// <summary>A wave joins those who are still there.</summary>
    public void AddWave(double blood)
    {
        var rising = totalWaveBlood > 0;
        totalWaveBlood = curWaveBlood += blood;
        hud.FillBlood(rising);
    }

    /// <summary>Somebody is called in the middle of a wave.</summary>
    public void AddSummoned(double blood)
    {
        curWaveBlood = curWaveBlood + blood;
        totalWaveBlood = totalWaveBlood + blood;
    }

    public void Subtract(double blood)
    {
        curWaveBlood = Math.Max(0, curWaveBlood - blood);
        hud.SetBlood(Left);
    }

    public void Clear()
    {
        curWaveBlood = 0;
        totalWaveBlood = 0;
    }
}
