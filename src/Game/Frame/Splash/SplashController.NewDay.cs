using System.Globalization;

namespace Tolvane.QV.Frame;

public sealed partial class SplashController
{
    const int FullStamina = 100, FirstEnergy = 10;

    /// <summary>Resets what belongs to a day when the game is first started on a new one.</summary>
    public static void CheckDailyLogin(DateTime timeNow)
    {
        Player.stamina = Math.Min(Player.stamina, FullStamina);
        var last = LastPlay(timeNow);
        var away = (int)(timeNow - (last ?? timeNow)).TotalMinutes;
        if (away > Settings.GetInt("OflineMinutes")) Settings.SetInt("OflineMinutes", away);
        Player.lastTimePlay = timeNow.ToString(GameConstant.dateTimeFormat, CultureInfo.InvariantCulture);
        if (last == null) StartFirstDay();
        else if (last.Value.Date != timeNow.Date) StartNewDay();
        Settings.Save();
        PlayerManager.GetInstance().SavePlayerData();
    }

    /// <summary>None before the first play; a date that cannot be read counts as now.</summary>
    static DateTime? LastPlay(DateTime now) => string.IsNullOrEmpty(Player.lastTimePlay) ? null
        : DateTime.TryParseExact(Player.lastTimePlay, GameConstant.dateTimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var last) ? last : now;

    static void StartFirstDay()
    {
        Player.loginDay = 1;
        Player.stamina = FullStamina;
        PlayerManager.GetInstance().gameStatsDBModel.dayActive = 1;
        Settings.SetInt("OflineMinutes", 0);
        Each(ResetPlayer, ResetFlags, () => LoginDBAccess.SetLoginClaim(true), PlayerManager.GetInstance().ResetDailyQuest);
    }

    static void StartNewDay()
    {
        PlayerManager.GetInstance().gameStatsDBModel.dayActive++;
        Each(
            ResetPlayer,
            () => (Player.coinLootBox, Player.gemLootBox, Player.pvpEnergy) = (5, 1, Math.Max(Player.pvpEnergy, FirstEnergy)),
            ResetFlags,
            ResetCounters,
            () => DailyQuestManager.GetInstance().CheckDailyQuest(),
            GiveTickets,
            () => LoginDBAccess.SetLoginClaim(true),
            () => Player.IncreaseDiamond((int)DevuriSubscriptionManager.GetInstance().GetCashBonus(), CurrencySource.Subscription),
            PlayerManager.GetInstance().ResetDailyQuest);
    }

    static void ResetPlayer() => (Player.bossHunterDaily, Player.numbAdsBossHunter, Player.DailyQuest) = (0, 0, "");

    static void ResetFlags()
    {
        foreach (var key in (string[])["VipUserDailyGift", "DailyEvent", "FreeSpin", "AdsDailyGift", "DailyGiftLogin", "report_active_user", "NEW DAY"]) Settings.SetInt(key, 1);
        foreach (var key in (string[])["totalSpinToday", "TimeOnline", "ADS_CITY_TAX"]) Settings.SetInt(key, 0);
        MainController.GetInstance().timeOnline = 0;
    }

    static void ResetCounters()
    {
        Settings.SetInt("x2Remain", 5);
        Settings.SetInt("numbAdsReroll", 0);
        for (var item = 1; item <= 8; item++) Settings.SetInt($"numbAdsSkillDaily_{item}", 0);
    }

    /// <summary>Fills up boss tickets that ran low; draws of perks follow them.</summary>
    static void GiveTickets()
    {
        var tickets = BossTicketDBAssetData.GetBossTicket();
        tickets += DevuriSubscriptionManager.GetInstance().GetBossTicketBonus() + (tickets <= 4 ? 5 : 0);
        BossTicketDBAssetData.SetBossTicket(tickets);
        if (ReRollPerkDBAssetData.GetNumbRerollPerk() <= 4) ReRollPerkDBAssetData.SetReRollPerk(tickets + 1);
    }

    /// <summary>The day is not started twice, so a step that fails must not cost the player the others.</summary>
    static void Each(params ReadOnlySpan<Action> steps)
    {
        foreach (var step in steps)
            try
            {
                step();
            }
            catch (Exception e)
            {
                Log.Error($"New day: {e.Message}");
            }
    }
}
