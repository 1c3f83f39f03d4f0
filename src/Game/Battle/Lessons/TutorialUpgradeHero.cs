namespace Tolvane.QV.Battle;

/// <summary>The drone shows in the first battle that has it how coins make heroes stronger.</summary>
public sealed class TutorialUpgradeHero : Lesson
{
    /// <summary>It teaches nothing that the counter knows.</summary>
    protected override int Counter => Player.Tutorial;

    /// <summary>Nobody is led to what he can't pay.</summary>
    static HeroIngameCellUI? Affordable =>
        Stage
            .Find<BattleHud>()
            ?.Upgrades.listHeroInGame.FirstOrDefault(static cell =>
                cell.curHero is { } hero && !HeroUpgrade.IsFull(hero) && Player.money >= HeroUpgrade.Price(hero)
            );

    public static Widget? Template() =>
        IsWanted<TutorialUpgradeHero>()
        && Opens.IsOpen(Feature.Strengthening)
        && !SeenFeatures.IsIntroduced(Feature.Strengthening)
        && Affordable is not null
            ? Panel(new TutorialUpgradeHero())
            : null;

    protected override void OnEnable()
    {
        base.OnEnable();
        SeenFeatures.Introduce(Feature.Strengthening);
    }

    protected override IEnumerator<Wait> Teach()
    {
        yield return Say("tutorial_upgrade_hero");
        if (
            GamePlayController.instance is not { listItemObj: var tools }
            || Affordable is not { curHero: { } hero } cell
            || Stage.Find<BattleHud>() is not { Upgrades: var page }
        )
            yield break;
        var level = hero.level;
        yield return LeadTo(() => tools.Strengthen.Button, () => page.Active);
        page.Chosen = 0;
        yield return LeadTo(() => cell.btnUpgrade, () => hero.level > level);
    }
}
