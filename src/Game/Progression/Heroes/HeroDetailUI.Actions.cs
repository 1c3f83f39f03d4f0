namespace Tolvane.QV.Progression;

public sealed partial class HeroDetailUI
{
    /// <summary>Whether the player has ever started to evolve a hero with cards.</summary>
    internal static readonly Stored<bool> HasEvolved = Stored.ForPlayer("TutorialEvolutionHero", false);

    public void UpgradeHero() => ShowResult(HeroUpgrade.LevelUpWithCoins(curHero!), showsReason: true);

    /// <summary>Buys a level while the button is held. Shows no message if that isn't possible.</summary>
    public void AutoUpgradeHero() => ShowResult(HeroUpgrade.LevelUpWithCoins(curHero!), showsReason: false);

    /// <summary>Buys all levels that <see cref="HeroUpgrade.GetAffordableLevels"/> allows.</summary>
    public void UpgradeMaxLevel()
    {
        var levels = HeroUpgrade.GetAffordableLevels(curHero!).Levels;
        var refusal = HeroUpgrade.LevelUpWithCoins(curHero!);
        while (refusal == UpgradeRefusal.None && --levels > 0)
            refusal = HeroUpgrade.LevelUpWithCoins(curHero!);
        ShowResult(refusal, showsReason: true);
    }

    public void UpgradeByVipToken() => ShowResult(HeroUpgrade.LevelUpWithVipToken(curHero!), showsReason: true);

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
        else if (!HeroUpgrade.CanEvolve(hero))
            ShowMissingCards(hero);
        else
            Evolve(hero);
    }

    void Evolve(CharacterModel hero)
    {
        HasEvolved.Value = true;
        cards.Show(hero);
        var next = hero.Copy();
        next.evolutionLevel++;
        ShowEvolution(hero, next, () => HeroUpgrade.Evolve(hero));
    }

    /// <summary>
    /// Shows how many cards the hero needs for the next star, with a button that leads to chests with cards.
    /// </summary>
    static void ShowMissingCards(CharacterModel hero)
    {
        if (HeroUpgrade.FindNextEvolution(hero) is not { } next)
            return;
        var message = Texts.Localize("hero_cards_missing", next.numbCardEvolution - HeroUpgrade.GetCardCount(hero));
        if (Features.IsUnlocked(Feature.Shop))
            MainController
                .GetInstance()
                .ShowPopupConfirm(
                    "alert_title",
                    message,
                    "treasure_boxes",
                    static () => MainController.OpenFeature(Feature.Shop),
                    null,
                    "close",
                    icon: "ui/cards"
                );
        else
            MainController.GetInstance().ShowAlert("", message, "ui/cards");
    }

    /// <summary>
    /// Evolves the hero if the player has enough cards. If not, opens the shop, which sells chests with cards.
    /// </summary>
    void EvolveOrOpenShop()
    {
        if (HeroUpgrade.CanEvolve(curHero!))
            EvolutionAction();
        else
            MainController.OpenFeature(Feature.Shop);
    }

    void ShowSkill(int skillIndex)
    {
        var popup = PopupManager.Open<SkillDetailUI>();
        popup.SetSkillDetail(curHero!, skillIndex);
        popup.SkillUpgraded = ReloadData;
    }

    public void ShowPopupHeroBuff() => PopupManager.Open<PopupHeroBuff>().ShowHeroBuff(curHero!, _heroData);
}
