namespace Tolvane.QV.Progression;

public sealed partial class HeroDetailUI
{
    /// <summary>The player knows what evolving is.</summary>
    internal static readonly Stored<bool> HasEvolved = Stored.Player("TutorialEvolutionHero", false);

    public void UpgradeHero() => Answer(HeroUpgrade.ForCoins(curHero!), explains: true);
    /// <summary>A step of a held button, which goes on in silence when nothing more can be had.</summary>
    public void AutoUpgradeHero() => Answer(HeroUpgrade.ForCoins(curHero!), explains: false);
    public void UpgradeByVipToken() => Answer(HeroUpgrade.ForVipToken(curHero!), explains: true);

    public void EvolutionAction()
    {
        if (curHero is not { } hero || !HeroUpgrade.CanEvolve(hero)) return;
        HasEvolved.Value = true;
        cards.Show(hero);
        var show = PopupManager.Open<DevuriEvolutionHeroUI>();
        show.EvolutionHero(hero);
        stage.HasHero = false;
        show.Closed += () =>
        {
            stage.HasHero = true;
            ReloadData();
        };
    }

    void ShowSkill(int skill)
    {
        var popup = PopupManager.Open<SkillDetailUI>();
        popup.SetSkillDetail(curHero!, skill);
        popup.Changed = ReloadData;
    }

    public void ShowPopupHeroBuff() => PopupManager.Open<PopupHeroBuff>().ShowHeroBuff(curHero!, _heroData);
}
