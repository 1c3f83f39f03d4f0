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
    static readonly int[] cityPacks = [21, 3002, 3003, 3006, 3006, 3011, 3011, 3013, 3015];

    public static IAPOfferManager GetInstance() => Singletons.Get<IAPOfferManager>();

    /// <summary>Offered with the stages of a city until the player has it.</summary>
    public static InAppModel? FindCityPack(int city)
    {
        var pack = city < cityPacks.Length ? cityPacks[city] : Treasury;
        return IsBought(pack) ? null : ListIAPManager.GetInstance().GetInAppModelWithPackID(pack);
    }

    static bool IsBought(int pack) => IAPMoneyController.IsBought(pack);

    /// <summary>Those that the player could still want: he hasn't had them, their hero isn't with him, and somebody can carry their gun.</summary>
    public static int[] FilterWanted(IEnumerable<int> packs) =>
        [
            .. packs.Where(static pack =>
                !IsBought(pack) && IsUsable(ListIAPManager.GetInstance().GetInAppModelWithPackID(pack)!.listBonusItems)
            ),
        ];

    static bool IsUsable(List<BonusItems> things) =>
        things.Find(static thing => thing.bonusItemTypes == Kind.MainHero) is { } hero
            ? Owned.GetMainHeroWithId(hero.itemID) is null
            : things.TrueForAll(static thing =>
                thing.bonusItemTypes != Kind.ItemWeapon || HeroEquipment.IsUsable(Game.GetItemWithId(thing.itemID)!)
            );

    /// <summary>The least dear pack with this hero or ally, as soon as they are for sale; those of the daily sale have their day.</summary>
    public static InAppModel? FindPackWith(CharacterModel hero)
    {
        var (kind, feature) = hero.isSupport ? (Kind.AllyHero, Feature.Offers) : (Kind.MainHero, Feature.HeroPacks);
        return !Features.IsUnlocked(feature)
            ? null
            : ListIAPManager
                .GetInstance()
                .listInAppIAP.listInAppModel.Where(pack =>
                    !pack.IsDailySalePack
                    && pack.Contents.Any(reward => reward.Kind == kind && reward.Id == hero.charID)
                )
                .MinBy(static pack => pack.priceUSD);
    }

    /// <summary>Heroes with their weapons, that of the player's city first; later only weapons.</summary>
    public int[] Heroes()
    {
        var city = StageId.NextToPlay.City;
        int[] heroes = FilterWanted(
            listBonusPackHeroes
                .Prepend(city > 0 && city < cityPacks.Length ? cityPacks[city] : listBonusPackHeroes[0])
                .Distinct()
        );
        return heroes.Length > 0 ? heroes : FilterWanted(listBonusPackWeaponSuperHight);
    }

    /// <summary>What a festival sells, by how far the player has come; who has it all is offered great weapons.</summary>
    public int[] GetFestivalPacks(bool isChristmas)
    {
        int[] own = FilterWanted(isChristmas ? [Player.zoneID >= LateZone ? LateSanta : Santa] : GetAutumnPacks());
        return own.Length > 0 ? own : FilterWanted(listBonusPackWeaponHigh);
    }

    static int[] GetAutumnPacks() =>
        Player.zoneID switch
        {
            < 4 => [20, 21],
            <= 5 => [20, 21, FestivalPack],
            < LateZone => [3002, 3003],
            _ => (IsBought(3011), IsBought(3007), IsBought(3006)) switch
            {
                (true, true, _) => [3008, 3009, 3010, 3012],
                (true, false, false) => [3006],
                (true, false, true) => GameRandom.Range(0, 2) == 0 ? [3007, 3008, 3009, 3010, 3012] : [3007, 3012],
                (false, _, false) => [3011, 3006],
                _ => GameRandom.Range(0, 3) == 0 ? [3008, 3009, 3010, 3012] : [3011],
            },
        };
}
