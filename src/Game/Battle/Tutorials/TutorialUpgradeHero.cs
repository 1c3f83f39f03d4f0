namespace Tolvane.QV.Battle;

/// <summary>The tutorial that shows how to upgrade a hero with coins during a battle.</summary>
public sealed class TutorialUpgradeHero : Tutorial
{
    /// <summary>The cell of the first hero whose next level the player can afford, or null if there is none.</summary>
    static HeroIngameCellUI? AffordableHeroCell =>
        Engine
            .Find<BattleHud>()
            ?.Upgrades.listHeroInGame.FirstOrDefault(static cell =>
                cell.curHero is { } hero
                && !HeroUpgrade.IsMaxLevel(hero)
                && Player.money >= HeroUpgrade.GetLevelPrice(hero)
            );

    /// <summary>
    /// Returns a new widget with the tutorial about upgrading heroes. Returns null if the player doesn't need the
    /// tutorial or can't afford an upgrade.
    /// </summary>
    public static Widget? Create() =>
        CanStart<TutorialUpgradeHero>()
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

    protected override IEnumerator<Wait> RunSteps()
    {
        yield return ShowText("tutorial_upgrade_hero");
        if (
            GamePlayController.instance is not { listItemObj: var tools }
            || AffordableHeroCell is not { curHero: { } hero } cell
            || Engine.Find<BattleHud>() is not { Upgrades: var page }
        )
            yield break;
        var level = hero.level;
        yield return HighlightUntil(() => tools.UpgradeButton.Button, () => page.Active);
        page.SelectedTab = 0;
        yield return HighlightUntil(() => cell.btnUpgrade, () => hero.level > level);
    }
}
