namespace Tolvane.QV.Campaign;

/// <summary>The crafting, fusion and upgrades of items.</summary>
static class ItemUpgrades
{
    const int FirstMaterial = 601;

    /// <summary>
    /// Upgrades the weapon with the cheapest next level. Returns false if the player can't pay for it.
    /// </summary>
    public static bool Upgrade(IEnumerable<CharacterModel> team) =>
        GetWeapons(team).Where(static weapon => !weapon.IsMaxLevel).MinBy(static weapon => weapon.NextLevelPrice)
            is { } cheapest
        && ItemUpgrade.LevelUpWithScrap(cheapest) is null;

    /// <summary>Crafts all items for which there are recipes, materials and coins.</summary>
    /// <param name="hasQuests">Whether to add missing simple materials first, as rewards of daily quests.</param>
    public static void Craft(bool hasQuests)
    {
        foreach (
            var recipe in CraftManager
                .GetInstance()
                .GetListCraftAll()
                .Where(static recipe => recipe.numbCraft > 0 && recipe.itemID < FirstMaterial)
                .ToArray()
        )
            do
            {
                if (hasQuests)
                    AddSimpleMaterials(recipe);
            } while (Crafting.Craft(recipe) is null);
    }

    static void AddSimpleMaterials(CraftModel recipe) =>
        Reward.Give(
            recipe
                .listCraftItems.Where(static line => Game.GetItemWithId(line.itemId)!.gameItemType < GameItemsType.Epic)
                .Select(static line => new Reward(
                    BonusItems.BonusItemType.Material,
                    Crafting.GetMissingUnits(line),
                    line.itemId
                )),
            CurrencySource.Other
        );

    /// <summary>Fuses all duplicate items to the highest possible star.</summary>
    public static void Fuse()
    {
        foreach (
            var item in Owned
                .listItemAllModel.listItemModel.OrderByDescending(static item =>
                    (item.IsEquipped, item.evolutionLevel, item.level)
                )
                .ToArray()
        )
            while (item.numb > 0)
            {
                var plan = new FusionPlan(item);
                if (plan.Goals.FindLast(static goal => goal.CanFuse) is not { } goal || !plan.Fuse(goal))
                    break;
            }
    }

    static IEnumerable<ItemModel> GetWeapons(IEnumerable<CharacterModel> team) =>
        team.Select(static hero => HeroEquipment.FindEquipped(hero, ItemType.Weapon)).OfType<ItemModel>();
}
