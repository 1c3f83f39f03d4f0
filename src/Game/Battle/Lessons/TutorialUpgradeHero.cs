namespace Tolvane.QV.Battle;

/// <summary>The drone shows in the first battle that has it how coins make heroes stronger.</summary>
public sealed class TutorialUpgradeHero : Lesson
{
    /// <summary>It teaches nothing that the counter knows.</summary>
    protected override int TutorialStep => Player.Tutorial;

    /// <summary>Nobody is led to what he can't pay.</summary>
    static HeroIngameCellUI? AffordableHeroCell =>
        Engine
            .Find<BattleHud>()
            ?.Upgrades.listHeroInGame.FirstOrDefault(static cell =>
                cell.curHero is { } hero
                && !HeroUpgrade.IsMaxLevel(hero)
                && Player.money >= HeroUpgrade.GetLevelPrice(hero)
            );

    public static Widget? Create() =>
        IsWanted<TutorialUpgradeHero>()
        && Features.IsUnlocked(Feature.Strengthening)
        && !SeenFeatures.IsIntroduced(Feature.Strengthening)
        && AffordableHeroCell is not null
            ? CreatePanel(new TutorialUpgradeHero())
            : null;

    protected override void OnEnable()
    {
        base.OnEnable();
        SeenFeatures.MarkIntroduced(Feature.Strengthening);
    }

    protected override IEnumerator<Wait> Teach()
    {
        yield return ShowText("tutorial_upgrade_hero");
        if (
            GamePlayController.instance is not { listItemObj: var tools }
            || AffordableHeroCell is not { curHero: { } hero } cell
            || Engine.Find<BattleHud>() is not { Upgrades: var page }
        )
            yield break;
        var level = hero.level;
        yield return LeadTo(() => tools.UpgradeButton.Button, () => page.Active);
        page.SelectedTab = 0;
        yield return LeadTo(() => cell.btnUpgrade, () => hero.level > level);
    }
}
