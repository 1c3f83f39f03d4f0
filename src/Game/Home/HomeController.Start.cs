using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Home;

public sealed partial class HomeController
{
    const double PushSeconds = 30;
    static readonly (string Key, Kind Kind)[] pushed = [("GemsBonusFromPushMsg", Kind.Gem), ("CoinBonusFromPushMsg", Kind.Coins), ("UnlockHeroFromPushMsg", Kind.AllyHero)];

    /// <summary>What may speak up does so after the player has seen the home screen.</summary>
    IEnumerator<Wait> LoadDataOnStart()
    {
        yield return Wait.Seconds(1);
        CityTaxManager.GetInstance().CheckDataNewDay();
        WorldMapControl.PreparePictures();
        Get<TutorialManagerControl>()?.CheckTutorial();
        CountActiveDay();
        Run(CheckPushData());
    }

    static void CountActiveDay()
    {
        if (Settings.GetInt("report_active_user") != 1) return;
        Settings.SetInt("report_active_user", 0);
        Settings.Save();
        PlayerManager.GetInstance().gameStatsDBModel.dayActive++;
        PlayerManager.GetInstance().SaveGameStats();
    }

    /// <summary>Looks again and again for what a message from the operators has brought, until there was something.</summary>
    IEnumerator<Wait> CheckPushData()
    {
        while (!GivePushed()) yield return Wait.Real(PushSeconds);
    }

    static bool GivePushed()
    {
        var gifts = (from gift in pushed
                     let number = Settings.GetInt(gift.Key)
                     where number > 0
                     select gift.Kind == Kind.AllyHero ? new BonusItems { bonusItemTypes = gift.Kind, itemID = number, numbItems = 1 } : new() { bonusItemTypes = gift.Kind, numbItems = number }).ToArray();
        if (gifts.Length == 0) return false;
        foreach (var (key, _) in pushed) Settings.SetInt(key, 0);
        Settings.Save();
        MainController.GetInstance().ShowPopupClaimItem(gifts, CurrencySource.Other);
        return true;
    }
}
