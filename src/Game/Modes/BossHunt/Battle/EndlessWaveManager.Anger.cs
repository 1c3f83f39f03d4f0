namespace Tolvane.QV.Modes;

public sealed partial class EndlessWaveManager
{
    const int WavesToAnger = 5;
    const double AngerSeconds = 20;
    const float FlameSize = 1.6f;

    /// <summary>The anger of the boss, from 0 to 1.</summary>
    public float curAngryProgress => Math.Min(1, (float)wavesSinceAnger / WavesToAnger);

    /// <summary>The factor for the speed and damage of new enemies. It is higher while the boss is angry.</summary>
    public float angryPower = 1;

    /// <summary>Whether the boss is angry.</summary>
    public bool bossAngry;
    int wavesSinceAnger;

    void ResetAnger()
    {
        wavesSinceAnger = 0;
        panel.ShowAnger(0);
    }

    void IncreaseAnger()
    {
        if (enemyBoss is null)
            return;
        wavesSinceAnger++;
        panel.ShowAnger(curAngryProgress);
        if (wavesSinceAnger >= WavesToAnger && !bossAngry)
            Run(BossAngry());
    }

    IEnumerator<Wait> BossAngry()
    {
        bossAngry = true;
        angryPower = 2;
        MainController.GetInstance().ShowAlertAutoHide("", "boss_furious");
        SoundManager.PlaySoundAtPoint("boss-roar", enemyBoss!.Node);
        var flames = enemyBoss.Node.Add(
            new Node
            {
                Scale = new(FlameSize),
                DrawOrder = -1,
                Children = [Effects.FirePatch.Create()],
            }
        );
        flames.Destroy((float)AngerSeconds);
        yield return Wait.Seconds(AngerSeconds);
        bossAngry = false;
        angryPower = 1;
        ResetAnger();
    }
}
