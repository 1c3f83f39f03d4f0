using static Tolvane.QV.Data.UserDetailManager.UserCatalogDetail;
using static Tolvane.QV.Data.UserDetailManager.UserGroupTypeDetail;

namespace Tolvane.QV.Data;

/// <summary>Sorts the player by habits and spending; the pace of ads and the luck of the wheel follow it.</summary>
public sealed class UserDetailManager
{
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

    const int Often = 10;

    /// <summary>How often coins were doubled by videos: after battles, on coming back, and in gifts from the server.</summary>
    public static readonly Stored<int> DoubledWins = Stored.Player("x2CoinsOnWin"),
        DoubledLosses = Stored.Player("x2CoinsOnLose"),
        DoubledAway = Stored.Player("x2CoinsOffline"),
        DoubledGifts = Stored.Player("x2CoinsPush");
    static readonly Stored<int> spins = Stored.Player("luckySpinNumb");

    /// <summary>How often something was too dear.</summary>
    public static readonly Stored<int> GemShortages = Stored.Player("NoGemCount"),
        CoinShortages = Stored.Player("NoCoinsCount");
    public static readonly Stored<int> ShopVisits = Stored.Player("NumbOpenShop");

    /// <summary>In dollars.</summary>
    public static readonly Stored<float> MoneySpent = Stored.Player("totalMoneyBuy", 0f);

    /// <summary>By spending, by watched ads, by progress.</summary>
    public UserCatalogDetail _userCatalog1,
        _userCatalog2,
        _userCatalog3;

    /// <summary>By visits to the shop, by lack of gems, by lack of coins.</summary>
    public UserCatalogDetail _userCatalog4,
        _userCatalog5,
        _userCatalog6;
    public UserGroupTypeDetail userGroupTypeDetail;
    public int totalUserAds;

    public UserDetailManager() => GetUserDetail();

    public static UserDetailManager GetInstance() => Singletons.Get<UserDetailManager>();

    public void GetUserDetail()
    {
        totalUserAds = new[] { spins, DoubledWins, DoubledLosses, DoubledAway, DoubledGifts }.Sum(static count =>
            count.Value
        );
        var spent = MoneySpent.Value;
        _userCatalog1 = Spending(spent);
        _userCatalog2 =
            totalUserAds > 30 ? AdsUser
            : totalUserAds < 16 ? Normal
            : TrendADS;
        _userCatalog3 = Progress();
        _userCatalog4 = ShopVisits.Value > Often ? TrendIAP : Other;
        _userCatalog5 = GemShortages.Value > Often ? NoGem : Other;
        _userCatalog6 = CoinShortages.Value > Often ? NoCoins : Other;
        userGroupTypeDetail = Group(spent);
        if (Player.zoneID == 1 && totalUserAds == 0 && userGroupTypeDetail == NoPaySub1)
            userGroupTypeDetail = (UserGroupTypeDetail)PlayerManager.GetInstance().gameStatsDBModel.userSubGroup;
    }

    static UserCatalogDetail Spending(float spent) =>
        Player.IsVip ? VipUser
        : spent > 0 ? IAPUser
        : Player.loginDay switch
        {
            > 4 => OldUser,
            > 2 => Normal,
            _ => NewUser,
        };

    static UserCatalogDetail Progress() =>
        Player.zoneID > 2 || Player is { loginDay: <= 2, zoneID: 2, stageID: > 7 } ? HardCodeUSer
        : Player.loginDay > Player.zoneID ? PlayLessUser
        : Normal;

    UserGroupTypeDetail Group(float spent) =>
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
