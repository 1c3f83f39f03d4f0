namespace Tolvane.QV.Modes;

public sealed partial class EndlessWaveManager
{
    const int WavesToAnger = 5;
    const double AngerSeconds = 20;
    const float FlameSize = 1.6f;

    /// <summary>0 to 1.</summary>
    public float curAngryProgress => Math.Min(1, (float)provoked / WavesToAnger);

    /// <summary>How much faster and stronger those are who come now.</summary>
    public float angryPower = 1;
    public bool bossAngry;
    int provoked;

    void BeginAnger()
    {
        provoked = 0;
        panel.ShowAnger(0);
    }

    void Provoke()
    {
        if (enemyBoss is null)
            return;
        provoked++;
        panel.ShowAnger(curAngryProgress);
        if (provoked >= WavesToAnger && !bossAngry)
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
                Order = -1,
                Children = [Effects.FirePatch.Make()],
            }
        );
        flames.Destroy((float)AngerSeconds);
        yield return Wait.Seconds(AngerSeconds);
        bossAngry = false;
        angryPower = 1;
        BeginAnger();
    }
}
