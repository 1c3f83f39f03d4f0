using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

/// <summary>The selection of packs for the different kinds of offers.</summary>
public sealed class IAPOfferManager
{
    const int LateZone = 10;
    const int FestivalPack = 4000;
    const int SantaPack = 3013;
    const int LateSantaPack = 3015;
    const int TreasuryPack = 43;

    /// <summary>The IDs of the weapon packs that are used as bonus packs.</summary>
    public readonly int[] listBonusPackWeaponDefault = [30, 31, 32, 33, 34, 35, 36, 37, 38, 39];

    /// <summary>
    /// The IDs of better weapon packs, for festivals during which the player has bought all other packs.
    /// </summary>
    public readonly int[] listBonusPackWeaponHigh = [35, 36, 37, 38, 39, 3004, 3005];

    /// <summary>The IDs of the best weapon packs, for players who have bought all hero packs.</summary>
    public readonly int[] listBonusPackWeaponSuperHight = [3007, 3008, 3009, 3010];

    /// <summary>The IDs of the supply packs, which contain currencies.</summary>
    public readonly int[] listBonusPackResource = [40, 41, 42, 43];

    /// <summary>The IDs of the hero packs.</summary>
    public readonly int[] listBonusPackHeroes = [3002, 3003, 3006, 3011];

    /// <summary>The IDs of the welcome packs.</summary>
    public readonly int[] listBonusStarterPack = [20, 21];

    /// <summary>The ID of the pack for each city, by the city's index.</summary>
    static readonly int[] cityPacks = [21, 3002, 3003, 3006, 3006, 3011, 3011, 3013, 3015];

    public static IAPOfferManager GetInstance() => Singletons.Get<IAPOfferManager>();

    /// <summary>
    /// Returns the pack that is offered to players who have reached the city with the given index, from 0. Returns null
    /// if the player has already bought it, or if it no longer contains items because the offer has ended.
    /// </summary>
    /// <param name="cityIndex">The index of the city, from 0.</param>
    public static InAppModel? FindCityPack(int cityIndex)
    {
        var packId = cityIndex < cityPacks.Length ? cityPacks[cityIndex] : TreasuryPack;
        var pack = ListIAPManager.GetInstance().GetInAppModelWithPackID(packId)!;
        return IsBought(packId) || pack.listBonusItems.Count == 0 ? null : pack;
    }

    static bool IsBought(int packId) => IAPMoneyController.IsBought(packId);

    /// <summary>
    /// Returns the IDs of the packs that are still useful to the player. Leaves out packs that the player has bought,
    /// those without items, and those with a hero that the player has or a weapon that no hero can use.
    /// </summary>
    public static int[] FilterUseful(IEnumerable<int> packIds) =>
        [
            .. packIds.Where(static packId =>
                !IsBought(packId)
                && IsUsable(ListIAPManager.GetInstance().GetInAppModelWithPackID(packId)!.listBonusItems)
            ),
        ];

    static bool IsUsable(List<BonusItems> items) =>
        items.Find(static item => item.bonusItemTypes == Kind.MainHero) is { } hero
            ? Owned.GetMainHeroWithId(hero.itemID) is null
            : items.Count > 0
                && items.TrueForAll(static item =>
                    item.bonusItemTypes != Kind.ItemWeapon || HeroEquipment.IsUsable(Game.GetItemWithId(item.itemID)!)
                );

    /// <summary>
    /// Returns the cheapest pack that contains a hero or an ally, or null if the player can't buy one now. Packs of the
    /// daily sale don't count, because they are only available on some days.
    /// </summary>
    public static InAppModel? FindPackWithHero(CharacterModel hero)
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

    /// <summary>
    /// Returns the IDs of the hero packs that are useful to the player, starting with the one for the current city.
    /// </summary>
    public int[] GetHeroPackIds()
    {
        var city = StageId.NextToPlay.CityIndex;
        return FilterUseful(
            listBonusPackHeroes
                .Prepend(city > 0 && city < cityPacks.Length ? cityPacks[city] : listBonusPackHeroes[0])
                .Distinct()
        );
    }

    /// <summary>
    /// Returns the IDs of the hero packs to offer. If no hero pack is useful to the player, returns weapon packs.
    /// </summary>
    public int[] GetHeroOrWeaponPackIds() =>
        GetHeroPackIds() is { Length: > 0 } heroPacks ? heroPacks : FilterUseful(listBonusPackWeaponSuperHight);

    /// <summary>
    /// Returns the IDs of the packs to offer at Christmas or, if <paramref name="isChristmas"/> is false, at Halloween.
    /// If none of them is useful to the player, returns weapon packs.
    /// </summary>
    public int[] GetFestivalPackIds(bool isChristmas)
    {
        int[] festivalPacks = FilterUseful(
            isChristmas ? [Player.zoneID >= LateZone ? LateSantaPack : SantaPack] : GetAutumnPacks()
        );
        return festivalPacks.Length > 0 ? festivalPacks : FilterUseful(listBonusPackWeaponHigh);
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
