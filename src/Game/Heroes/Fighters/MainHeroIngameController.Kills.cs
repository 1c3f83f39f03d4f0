namespace Tolvane.QV.Heroes;

public abstract partial class MainHeroIngameController
{
    /// <summary>Some second skills are no button but work on by themselves, once the hero has the stars for them.</summary>
    protected bool HasSecondSkill => CurHero!.evolutionLevel >= CurHero.skillList[1].characterEvolution;

    /// <summary>Tells of every enemy that falls, with the hero who hit it last. The waves begin only after the heroes have taken their places.</summary>
    protected IEnumerator<Wait> RegisterEnemyDieEvent(Action<int, Enemy> onKill)
    {
        yield return Wait.Until(static () => WaveManager.Current != null);
        var waves = WaveManager.Current!;
        waves.OnEnemyKill += onKill;
        AddCleanup(() => waves.OnEnemyKill -= onKill);
    }

    /// <summary>Shots get harder with each enemy that has fallen in this battle, up to a limit.</summary>
    protected void UpdateKillBonus()
    {
        if (WaveManager.Current is { } waves)
            bonusDamage = CurHero!.skillList[1].KillBonus(waves.numbEnemyKill);
    }
}
