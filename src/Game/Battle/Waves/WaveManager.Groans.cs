namespace Tolvane.QV.Battle;

public abstract partial class WaveManager
{
    const float MinGroanPause = 9;
    const float MaxGroanPause = 18;

    protected override void OnEnable() => Run(PlayGroans());

    /// <summary>
    /// Makes one enemy groan every 9 to 18 seconds. More groans would become annoying in long sessions.
    /// </summary>
    IEnumerator<Wait> PlayGroans()
    {
        while (true)
        {
            yield return Wait.Seconds(GameRandom.Cosmetic.Range(MinGroanPause, MaxGroanPause));
            if (listEnemy.Find(static enemy => enemy.CanBeHit) is { } enemy)
                SoundManager.PlaySoundAtPoint("zombie-groan", enemy.Node);
        }
    }
}
