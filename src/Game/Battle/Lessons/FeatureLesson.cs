namespace Tolvane.QV.Battle;

/// <summary>The drone shows something new in the first battle that has it, while the fight goes on slowly.</summary>
public abstract class FeatureLesson(Feature feature) : Lesson
{
    const float Slowed = 0.3f;

    /// <summary>It teaches nothing that the counter knows.</summary>
    protected override int Counter => Player.Tutorial;

    protected static bool Fights => GamePlayController.instance is { gameStatus: GameStatus.Play };

    public static Widget? Template<T>(Feature feature) where T : FeatureLesson, new() => IsWanted<T>() && Opens.IsOpen(feature) && !SeenFeatures.IsIntroduced(feature) ? Panel(new T()) : null;

    protected override void OnEnable()
    {
        base.OnEnable();
        PaceTime(Slowed);
        SeenFeatures.Introduce(feature);
    }

    protected sealed override IEnumerator<Wait> Teach()
    {
        yield return Say(Opens.Of(feature).Words);
        if (GamePlayController.instance is not { listItemObj: var tools }) yield break;
        foreach (var step in Steps(tools)) yield return step;
    }
    protected abstract IEnumerable<Wait> Steps(ItemBar tools);
}

/// <summary>Coins make heroes stronger in the middle of a battle.</summary>
public sealed class TutorialUpgradeHero() : FeatureLesson(Feature.Strengthening)
{
    /// <summary>Nobody is led to what he can't pay.</summary>
    static HeroIngameCellUI? Affordable => Stage.Find<BattleHud>()?.Upgrades.listHeroInGame.FirstOrDefault(static cell => cell.curHero is { } hero && !HeroUpgrade.IsFull(hero) && Player.money >= HeroUpgrade.Price(hero));

    public static Widget? Template() => Affordable is not null ? Template<TutorialUpgradeHero>(Feature.Strengthening) : null;

    protected override IEnumerable<Wait> Steps(ItemBar tools)
    {
        if (Affordable is not { curHero: { } hero } cell || Stage.Find<BattleHud>() is not { Upgrades: var page }) yield break;
        var level = hero.level;
        yield return LeadTo(() => tools.Strengthen.Button, () => page.Active || !Fights);
        page.Chosen = 0;
        yield return LeadTo(() => cell.btnUpgrade, () => hero.level > level || !Fights);
    }
}
