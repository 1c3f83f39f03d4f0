namespace Tolvane.QV.Battle;

public abstract partial class WaveManager
{
    const float MinGroanPause = 9;
    const float MaxGroanPause = 18;

    protected override void OnEnable() => Run(Groan());

    /// <summary>Now and then one of the crowd is heard. More often, or several at once, would tire in a long evening.</summary>
    IEnumerator<Wait> Groan()
    {
        while (true)
        {
            yield return Wait.Seconds(GameRandom.Cosmetic.Range(MinGroanPause, MaxGroanPause));
            if (listEnemy.Find(static enemy => enemy.CanBeHit) is { } enemy)
                SoundManager.PlaySoundAtPoint("zombie-groan", enemy.Node);
        }
    }
}
