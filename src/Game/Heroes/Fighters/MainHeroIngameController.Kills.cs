namespace Tolvane.QV.Heroes;

public abstract partial class MainHeroIngameController
{
    /// <summary>Whether the hero has enough stars to have unlocked its second skill.</summary>
    protected bool HasSecondSkill => CurHero!.evolutionLevel >= CurHero.skillList[1].characterEvolution;

    /// <summary>
    /// Subscribes to the deaths of enemies. Waits for the wave manager first, because heroes are created before it.
    /// </summary>
    /// <param name="onKill">
    /// Receives the ID of the hero that killed the enemy, or -1 if it was not a hero, and the enemy.
    /// </param>
    protected IEnumerator<Wait> RegisterEnemyDieEvent(Action<int, Enemy> onKill)
    {
        yield return Wait.Until(static () => WaveManager.Current is not null);
        var waves = WaveManager.Current!;
        waves.OnEnemyKill += onKill;
        AddCleanup(() => waves.OnEnemyKill -= onKill);
    }

    /// <summary>
    /// Recalculates the damage bonus that the hero gets from its second skill. The bonus grows with the total number of
    /// enemies killed in this battle.
    /// </summary>
    protected void UpdateKillBonus()
    {
        if (WaveManager.Current is { } waves)
            bonusDamage = CurHero!.skillList[1].GetKillBonus(waves.numbEnemyKill);
    }
}
