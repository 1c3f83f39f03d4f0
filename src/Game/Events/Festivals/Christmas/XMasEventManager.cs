using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Events;

/// <summary>
/// The seven gifts of the Christmas event. Each is unlocked by a number of caught reindeer, which is kept from year to
/// year.
/// </summary>
public static class XMasEventManager
{
    const int Ak47 = 8;
    const int M249 = 10;
    const int Boomer = 20;
    const int Gatling = 22;
    const int GrimReaper = 5;
    const int JBlade = 7;
    const int GoldBox = 3;
    const int DiamondBox = 4;
    const int LateBox = 8;
    const int WeaponCase = 12;
    const int HeroCase = 13;

    /// <summary>The number of reindeer that unlocks each gift.</summary>
    public static readonly int[] numbDeerValue = [20, 50, 100, 200, 500, 1000, 2000];

    static int Zone => Player.zoneID;

    /// <summary>The number of Christmas gifts that the player has unlocked, including claimed ones.</summary>
    public static int UnlockedGiftCount =>
        numbDeerValue.Count(static deer => XmasEventDBAssetData.GetXMasDeer() >= deer);

    public static bool IsClaimed(int giftIndex) => XmasEventDBAssetData.GetXMasPrizeStatus(giftIndex) == 1;

    public static bool IsReady(int giftIndex) => giftIndex < UnlockedGiftCount && !IsClaimed(giftIndex);

    /// <summary>The number of Christmas gifts that the player can claim now.</summary>
    public static int ClaimableGiftCount => Enumerable.Range(0, numbDeerValue.Length).Count(IsReady);

    /// <summary>
    /// Returns the contents of one of the seven Christmas gifts. They depend on the player's zone and VIP status.
    /// </summary>
    public static IEnumerable<Reward> GetData(int giftIndex) =>
        [
            new(Kind.HolyBalm),
            .. giftIndex switch
            {
                0 =>
                [
                    CreateGems(100),
                    CreateWeapon(
                        Zone switch
                        {
                            <= 4 => Ak47,
                            <= 6 => M249,
                            <= 11 => Boomer,
                            _ => Gatling,
                        }
                    ),
                ],
                1 => [CreateGems(100), CreateKey(GoldBox), CreateKey(Zone <= 11 ? DiamondBox : LateBox)],
                2 => Player.IsVip
                    ? [CreateGems(100), CreateWeapon(Gatling), CreateKey(LateBox, 2)]
                    : [CreateGems(100), CreateKey(WeaponCase), CreateKey(HeroCase)],
                3 => Zone <= 9
                    ? [CreateGems(100), new(Kind.MainHero, Id: GrimReaper), CreateWeapon(Ak47)]
                    : [CreateGems(100), new(Kind.MainHero, Id: JBlade), CreateWeapon(Boomer)],
                4 => [CreateGems(200), CreateKey(WeaponCase, 2), CreateKey(HeroCase, 2)],
                5 => Player.IsVip
                    ? [CreateGems(300), CreateWeapon(Gatling), CreateWeapon(Boomer), CreateKey(LateBox, 3)]
                    : [CreateGems(300), CreateKey(WeaponCase, 2), CreateKey(HeroCase, 2)],
                _ => Player.IsVip
                    ? [CreateGems(400), CreateWeapon(Gatling), CreateWeapon(Boomer), CreateKey(LateBox, 5)]
                    : (Reward[])
                        [CreateGems(400), CreateKey(WeaponCase, 2), CreateKey(HeroCase, 2), CreateWeapon(Gatling)],
            },
        ];

    static Reward CreateGems(int count) => new(Kind.Gem, count);

    static Reward CreateWeapon(int id) => new(Kind.ItemWeapon, Id: id);

    static Reward CreateKey(int box, int count = 1) => new(Kind.Treasure, count, box);

    /// <summary>
    /// Gives the player one of the seven Christmas gifts and shows its contents in a popup.
    /// <paramref name="giftIndex"/> is from 0 to 6. Does nothing if the gift is locked or already claimed.
    /// </summary>
    public static void ClaimAndShow(int giftIndex) =>
        MainController
            .GetInstance()
            .ShowPopupRewards(ClaimGift(giftIndex), Texts.Localize("xmas_gift", numbDeerValue[giftIndex]));

    /// <summary>
    /// Claims all unlocked Christmas gifts and returns the rewards to show. Each gift is claimed only when the result
    /// is enumerated.
    /// </summary>
    public static IEnumerable<RewardView> ClaimAll() => Enumerable.Range(0, numbDeerValue.Length).SelectMany(ClaimGift);

    static IReadOnlyList<RewardView> ClaimGift(int giftIndex)
    {
        if (!IsReady(giftIndex))
            return [];
        XmasEventDBAssetData.SetXMasPrizeStatus(1, giftIndex);
        return Reward.Give(GetData(giftIndex), CurrencySource.EventXmas);
    }
}
