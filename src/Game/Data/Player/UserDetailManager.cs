using static Tolvane.QV.Data.UserDetailManager.UserCatalogDetail;
using static Tolvane.QV.Data.UserDetailManager.UserGroupTypeDetail;

namespace Tolvane.QV.Data;

/// <summary>
/// Classifies the player by spending, watched ads and progress. The group decides how often interstitial ads appear.
/// </summary>
public sealed class UserDetailManager
{
    /// <summary>A category of players. Some of them are unused.</summary>
    public enum UserCatalogDetail
    {
        VipUser,
        IAPUser,
        AdsUser,
        HardCodeUSer,
        PlayLessUser,
        LowDevice,
        HightDevice,
        TableUser,
        TrendIAP,
        TrendADS,
        NewUser,
        OldUser,
        Normal,
        Other,
        NoGem,
        NoCoins,
        LessAllies,
        LessItems,
    }

    /// <summary>
    /// A group of players by spending: players who have paid nothing, something or much. Each has three levels.
    /// </summary>
    public enum UserGroupTypeDetail
    {
        NoPaySub1,
        NoPaySub2,
        NoPaySub3,
        PaySub1,
        PaySub2,
        PaySub3,
        MuchPaySub1,
        MuchPaySub2,
        MuchPaySub3,
    }

    const int FrequentCount = 10;

    /// <summary>
    /// The number of times the player has doubled coins, by occasion: wins, defeats, coins earned while away, and gifts
    /// in push messages.
    /// </summary>
    public static readonly Stored<int> DoubledWins = Stored.ForPlayer("x2CoinsOnWin"),
        DoubledLosses = Stored.ForPlayer("x2CoinsOnLose"),
        DoubledAway = Stored.ForPlayer("x2CoinsOffline"),
        DoubledGifts = Stored.ForPlayer("x2CoinsPush");
    static readonly Stored<int> wheelSpins = Stored.ForPlayer("luckySpinNumb");

    /// <summary>The number of times the player couldn't afford something, by currency.</summary>
    public static readonly Stored<int> GemShortages = Stored.ForPlayer("NoGemCount"),
        CoinShortages = Stored.ForPlayer("NoCoinsCount");
    public static readonly Stored<int> ShopVisits = Stored.ForPlayer("NumbOpenShop");

    /// <summary>The total money that the player has spent, in dollars.</summary>
    public static readonly Stored<float> MoneySpent = Stored.ForPlayer("totalMoneyBuy", 0f);

    /// <summary>
    /// The player's categories by spending (<see cref="_userCatalog1"/>), watched ads (<see cref="_userCatalog2"/>) and
    /// progress (<see cref="_userCatalog3"/>).
    /// </summary>
    public UserCatalogDetail _userCatalog1,
        _userCatalog2,
        _userCatalog3;

    /// <summary>
    /// The player's categories by visits to the shop (<see cref="_userCatalog4"/>), lack of gems
    /// (<see cref="_userCatalog5"/>) and lack of coins (<see cref="_userCatalog6"/>).
    /// </summary>
    public UserCatalogDetail _userCatalog4,
        _userCatalog5,
        _userCatalog6;

    /// <summary>
    /// The player's group by spending. Players who haven't spent anything are grouped by watched ads.
    /// </summary>
    public UserGroupTypeDetail userGroupTypeDetail;

    /// <summary>
    /// An estimate of the videos that the player has watched for rewards. Counts all spins of the wheel and all doubled
    /// coins.
    /// </summary>
    public int totalUserAds;

    public UserDetailManager() => GetUserDetail();

    public static UserDetailManager GetInstance() => Singletons.Get<UserDetailManager>();

    /// <summary>Updates the categories and the group.</summary>
    public void GetUserDetail()
    {
        totalUserAds = new[] { wheelSpins, DoubledWins, DoubledLosses, DoubledAway, DoubledGifts }.Sum(static count =>
            count.Value
        );
        var spent = MoneySpent.Value;
        _userCatalog1 = GetSpendingCategory(spent);
        _userCatalog2 =
            totalUserAds > 30 ? AdsUser
            : totalUserAds < 16 ? Normal
            : TrendADS;
        _userCatalog3 = GetProgressCategory();
        _userCatalog4 = ShopVisits.Value > FrequentCount ? TrendIAP : Other;
        _userCatalog5 = GemShortages.Value > FrequentCount ? NoGem : Other;
        _userCatalog6 = CoinShortages.Value > FrequentCount ? NoCoins : Other;
        userGroupTypeDetail = GetGroup(spent);
        if (Player.zoneID == 1 && totalUserAds == 0 && userGroupTypeDetail == NoPaySub1)
            userGroupTypeDetail = (UserGroupTypeDetail)PlayerManager.GetInstance().gameStatsDBModel.userSubGroup;
    }

    static UserCatalogDetail GetSpendingCategory(float spent) =>
        Player.IsVip ? VipUser
        : spent > 0 ? IAPUser
        : Player.loginDay switch
        {
            > 4 => OldUser,
            > 2 => Normal,
            _ => NewUser,
        };

    static UserCatalogDetail GetProgressCategory() =>
        Player.zoneID > 2 || Player is { loginDay: <= 2, zoneID: 2, stageID: > 7 } ? HardCodeUSer
        : Player.loginDay > Player.zoneID ? PlayLessUser
        : Normal;

    UserGroupTypeDetail GetGroup(float spent) =>
        (Player.IsVip, spent) switch
        {
            (true, >= 20) => MuchPaySub3,
            (true, > 10) => MuchPaySub2,
            (true, _) => MuchPaySub1,
            (_, >= 40) => MuchPaySub3,
            (_, >= 20) => MuchPaySub2,
            (_, >= 10) => MuchPaySub3,
            (_, >= 5) => PaySub3,
            (_, >= 2) => PaySub2,
            (_, > 0) => PaySub1,
            _ => totalUserAds switch
            {
                0 => NoPaySub1,
                <= 5 => NoPaySub2,
                _ => NoPaySub3,
            },
        };
}
