namespace Tolvane.QV.Progression;

public sealed partial class HeroDetailUI
{
    /// <summary>The player knows what evolving is.</summary>
    internal static readonly Stored<bool> HasEvolved = Stored.Player("TutorialEvolutionHero", false);

    public void UpgradeHero() => ShowResult(HeroUpgrade.LevelUpWithCoins(curHero!), explains: true);

    /// <summary>A step of a held button, which goes on in silence when nothing more can be had.</summary>
    public void AutoUpgradeHero() => ShowResult(HeroUpgrade.LevelUpWithCoins(curHero!), explains: false);

    public void UpgradeMaxLevel()
    {
        var levels = HeroUpgrade.GetAffordableLevels(curHero!).Levels;
        var refusal = HeroUpgrade.LevelUpWithCoins(curHero!);
        while (refusal == UpgradeRefusal.None && --levels > 0)
            refusal = HeroUpgrade.LevelUpWithCoins(curHero!);
        ShowResult(refusal, explains: true);
    }

    public void UpgradeByVipToken() => ShowResult(HeroUpgrade.LevelUpWithVipToken(curHero!), explains: true);

    public void EvolutionAction()
    {
        if (curHero is not { } hero)
            return;
        if (HeroUpgrade.CanEvolveWithReset(hero))
            PopupManager
                .Open<EvolutionHeroUI>()
                .SetHeroData(
                    hero,
                    next => ShowEvolution(hero, next, () => HeroUpgrade.EvolveWithReset(hero) == UpgradeRefusal.None)
                );
        if (!HeroUpgrade.CanEvolve(hero))
            return;
        HasEvolved.Value = true;
        cards.Show(hero);
        var next = hero.Copy();
        next.evolutionLevel++;
        ShowEvolution(hero, next, () => HeroUpgrade.Evolve(hero));
    }

    /// <summary>The next star brings more levels: for the cards that the player has, or for those that lie in chests.</summary>
    void LeadToStar()
    {
        if (HeroUpgrade.CanEvolve(curHero!))
            EvolutionAction();
        else
            MainController.LeadTo(Feature.Shop);
    }

    void ShowSkill(int skill)
    {
        var popup = PopupManager.Open<SkillDetailUI>();
        popup.SetSkillDetail(curHero!, skill);
        popup.Changed = ReloadData;
    }

    public void ShowPopupHeroBuff() => PopupManager.Open<PopupHeroBuff>().ShowHeroBuff(curHero!, _heroData);
}
