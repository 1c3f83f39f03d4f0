using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Home;

public sealed partial class HomeController
{
    const double PushSeconds = 30;
    /// <summary>Today is not yet among the active days.</summary>
    static readonly Stored<bool> uncounted = Stored.Daily("report_active_user", true);
    static readonly (Stored<int> Number, Kind Kind)[] pushed = 
    [
        (Stored.Player("GemsBonusFromPushMsg"), Kind.Gem), (Stored.Player("CoinBonusFromPushMsg"), Kind.Coins), (Stored.Player("UnlockHeroFromPushMsg"), Kind.AllyHero),
    ];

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
        if (!uncounted.Value) return;
        uncounted.Value = false;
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
                     let number = gift.Number.Value
                     where number > 0
                     select gift.Kind == Kind.AllyHero ? new BonusItems { bonusItemTypes = gift.Kind, itemID = number, numbItems = 1 } : new() { bonusItemTypes = gift.Kind, numbItems = number }).ToArray();
        if (gifts.Length == 0) return false;
        foreach (var (number, _) in pushed) number.Value = 0;
        MainController.GetInstance().ShowPopupClaimItem(gifts, CurrencySource.Other);
        return true;
    }
}
