using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

/// <summary>Chooses the packs that are offered together.</summary>
public sealed class IAPOfferManager
{
    const int LateZone = 10;
    const int FestivalPack = 4000;
    const int Santa = 3013;
    const int LateSanta = 3015;
    const int Treasury = 43;

    public readonly int[] listBonusPackWeaponDefault = [30, 31, 32, 33, 34, 35, 36, 37, 38, 39];
    public readonly int[] listBonusPackWeaponHigh = [35, 36, 37, 38, 39, 3004, 3005];
    public readonly int[] listBonusPackWeaponSuperHight = [3007, 3008, 3009, 3010];
    public readonly int[] listBonusPackResource = [40, 41, 42, 43];
    public readonly int[] listBonusPackHeroes = [3002, 3003, 3006, 3011];
    public readonly int[] listBonusStarterPack = [20, 21];

    /// <summary>The pack of each city.</summary>
    static readonly int[] ofCity = [21, 3002, 3003, 3006, 3006, 3011, 3011, 3013, 3015];

    public static IAPOfferManager GetInstance() => Singletons.Get<IAPOfferManager>();

    /// <summary>Offered with the stages of a city until the player has it.</summary>
    public static InAppModel? OfCity(int city)
    {
        var pack = city < ofCity.Length ? ofCity[city] : Treasury;
        return Bought(pack) ? null : ListIAPManager.GetInstance().GetInAppModelWithPackID(pack);
    }

    static bool Bought(int pack) => IAPMoneyController.IsBought(pack);

    /// <summary>Those that the player could still want: he hasn't had them, their hero isn't with him, and somebody can carry their gun.</summary>
    public static int[] Wanted(IEnumerable<int> packs) =>
        [
            .. packs.Where(static pack =>
                !Bought(pack) && IsOfUse(ListIAPManager.GetInstance().GetInAppModelWithPackID(pack)!.listBonusItems)
            ),
        ];

    static bool IsOfUse(List<BonusItems> things) =>
        things.Find(static thing => thing.bonusItemTypes == Kind.MainHero) is { } hero
            ? Owned.GetMainHeroWithId(hero.itemID) is null
            : things.TrueForAll(static thing =>
                thing.bonusItemTypes != Kind.ItemWeapon || HeroItems.IsOfUse(Game.GetItemWithId(thing.itemID)!)
            );

    /// <summary>The least dear pack with this hero or ally, as soon as they are for sale; those of the daily sale have their day.</summary>
    public static InAppModel? PackWith(CharacterModel hero)
    {
        var (kind, feature) = hero.isSupport ? (Kind.AllyHero, Feature.Offers) : (Kind.MainHero, Feature.HeroPacks);
        return !Opens.IsOpen(feature)
            ? null
            : ListIAPManager
                .GetInstance()
                .listInAppIAP.listInAppModel.Where(pack =>
                    !pack.IsOfSale && pack.Contents.Any(reward => reward.Kind == kind && reward.Id == hero.charID)
                )
                .MinBy(static pack => pack.priceUSD);
    }

    /// <summary>Heroes with their weapons, that of the player's city first; later only weapons.</summary>
    public int[] Heroes()
    {
        var city = StagePlace.Next.City;
        int[] heroes = Wanted(
            listBonusPackHeroes
                .Prepend(city > 0 && city < ofCity.Length ? ofCity[city] : listBonusPackHeroes[0])
                .Distinct()
        );
        return heroes.Length > 0 ? heroes : Wanted(listBonusPackWeaponSuperHight);
    }

    /// <summary>What a festival sells, by how far the player has come; who has it all is offered great weapons.</summary>
    public int[] Festive(bool isChristmas)
    {
        int[] own = Wanted(isChristmas ? [Player.zoneID >= LateZone ? LateSanta : Santa] : OfAutumn());
        return own.Length > 0 ? own : Wanted(listBonusPackWeaponHigh);
    }

    static int[] OfAutumn() =>
        Player.zoneID switch
        {
            < 4 => [20, 21],
            <= 5 => [20, 21, FestivalPack],
            < LateZone => [3002, 3003],
            _ => (Bought(3011), Bought(3007), Bought(3006)) switch
            {
                (true, true, _) => [3008, 3009, 3010, 3012],
                (true, false, false) => [3006],
                (true, false, true) => Chance.Range(0, 2) == 0 ? [3007, 3008, 3009, 3010, 3012] : [3007, 3012],
                (false, _, false) => [3011, 3006],
                _ => Chance.Range(0, 3) == 0 ? [3008, 3009, 3010, 3012] : [3011],
            },
        };
}
