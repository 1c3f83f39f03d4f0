namespace Tolvane.QV.Shop;

/// <summary>Chooses the packs that are offered together.</summary>
public sealed class IAPOfferManager
{
    const int MostStartOffers = 3;

    static readonly Stored<int> startOffers = Stored.Player("OfferStarterPack");
    /// <summary>By the number of the pack.</summary>
    static readonly Stored<bool> starters = Stored.Player("Buy_starter_pack", false);

    public readonly int[] listBonusPackWeaponDefault = [30, 31, 32, 33, 34, 35, 36, 37, 38, 39];
    public readonly int[] listBonusPackWeaponHigh = [35, 36, 37, 38, 39, 3004, 3005];
    public readonly int[] listBonusPackWeaponSuperHight = [3007, 3008, 3009, 3010];
    public readonly int[] listBonusPackResource = [40, 41, 42, 43];
    public readonly int[] listBonusPackHeroes = [3002, 3003, 3006, 3011];
    public readonly int[] listBonusStarterPack = [20, 21];

    public static IAPOfferManager GetInstance() => Singletons.Get<IAPOfferManager>();

    static bool HasStarter => starters[1] || starters[2] || Bought(20) || Bought(21);
    static bool Bought(int pack) => IAPStoreManager.GetInstance().CheckIAPPackage(pack);

    /// <summary>The packs of the next offer; a subscription stands alone.</summary>
    public int[] ChooseOffer()
    {
        if (!HasStarter && Player.zoneID <= 2 && startOffers.Value < MostStartOffers)
        {
            startOffers.Value++;
            return listBonusStarterPack;
        }
        return Draw() switch
        {
            0 => Bought(3002) || Bought(3003) ? listBonusPackWeaponHigh : listBonusPackWeaponDefault,
            1 => Subscription(),
            3 when !HasStarter => listBonusStarterPack,
            _ => Heroes(),
        };
    }

    /// <summary>Subscriptions come up least.</summary>
    static int Draw() => Chance.Range(0, 10) % 4 is var first and not 1 ? first : Chance.Range(0, 10) % 4;

    int[] Subscription() => DevuriSubscriptionManager.GetInstance().listSubDBModel.Find(sub => sub.unlock == 0) is { } open
        ? [DevuriSubscriptionManager.PackOf(open)] : listBonusPackResource;

    int[] Heroes() => Array.FindAll(listBonusPackHeroes, pack => !Bought(pack)) is { Length: > 0 } left ? left : listBonusPackWeaponSuperHight;
}
