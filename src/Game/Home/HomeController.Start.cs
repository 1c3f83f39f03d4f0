namespace Tolvane.QV.Home;

public sealed partial class HomeController
{
    /// <summary>What may speak up does so after the player has seen the home screen.</summary>
    IEnumerator<Wait> LoadDataOnStart()
    {
        yield return Wait.Seconds(1);
        CityTaxManager.GetInstance().CheckDataNewDay();
        WorldMapControl.PreparePictures();
        Get<TutorialManagerControl>()?.CheckTutorial();
        CountActiveDay();
        UnlockAllies();
    }

    static void CountActiveDay()
    {
        if (Settings.GetInt("report_active_user") != 1) return;
        Settings.SetInt("report_active_user", 0);
        Settings.Save();
        PlayerManager.GetInstance().gameStatsDBModel.dayActive++;
        PlayerManager.GetInstance().SaveGameStats();
    }

    /// <summary>A message from the operators can bring an ally.</summary>
    static void UnlockAllies()
    {
        var ally = Settings.GetInt("UnlockHeroFromPushMsg");
        if (ally <= 0) return;
        GameItemManager.GetInstance().ClaimBonusItem(new() { bonusItemTypes = BonusItems.BonusItemType.AllyHero, itemID = ally, numbItems = 1 }, false, CurrencySource.Other);
        Settings.SetInt("UnlockHeroFromPushMsg", 0);
        Settings.Save();
    }
}
