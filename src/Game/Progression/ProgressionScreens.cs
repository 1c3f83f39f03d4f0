namespace Tolvane.QV.Progression;

/// <summary>The screens on which heroes grow.</summary>
public static class ProgressionScreens
{
    const int FewDraws = 4;

    public static void Register()
    {
        PopupTemplates.Register<PopupSystemsHomeHeroes>(HeroHomeTab.Template);
        PopupTemplates.Register<HeroDetailUI>(HeroDetailUI.Template);
        PopupTemplates.Register<SkillDetailUI>(SkillDetailUI.Template);
        PopupTemplates.Register<PopupHeroBuff>(PopupHeroBuff.Template);
        PopupTemplates.Register<DevuriEvolutionHeroUI>(DevuriEvolutionHeroUI.Template);
        NewDay.Do("perk draws", static () =>
        {
            if (ReRollPerkDBAssetData.GetNumbRerollPerk() <= FewDraws) ReRollPerkDBAssetData.SetReRollPerk(BossTicketDBAssetData.GetBossTicket() + 1);
        });
    }
}
