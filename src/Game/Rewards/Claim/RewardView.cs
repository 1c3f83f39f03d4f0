using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>What the player sees of a reward.</summary>
public sealed record RewardView(Sign Picture, string Name, string Amount = "", Rarity Rarity = Rarity.Common, bool IsGun = false)
{
    static GameAssetDataManager Assets => GameAssetDataManager.GetInstance();
    static ItemSupportAssetData BattleItems => GamePlaySourceManager.GetInstance().itemIngameAssetData;

    public static RewardView Coins(double amount) => Money(Signs.Coins, "coin", amount, Rarity.Common);
    public static RewardView Gems(double amount) => Money(Signs.Gems, "cash", amount, Rarity.Rare);
    public static RewardView Research(double amount) => Money(Signs.Research, "research_point", amount, Rarity.Rare);
    public static RewardView Scrap(double amount) => Money(Signs.Scrap, "scrap", amount, Rarity.Common);
    public static RewardView Tickets(double amount) => Money(Signs.Ticket, "Golden Star Balm", amount, Rarity.Epic);
    public static RewardView Perk(ReSearchSkillModel perk) => new(perk.sprItem, perk.name, Rarity: Rarity.Epic);

    public static RewardView? Of(BonusItems reward) => Of(reward.bonusItemTypes, reward.itemID, reward.numbItems, reward.numbItems);
    public static RewardView? Of(LevelBonusItemModel bundle) =>
        Of(bundle.bonusItemTypes, (int)bundle.bonusValue, Math.Max(1, bundle.numbBonus), (double)bundle.bonusValue * Math.Max(1, bundle.numbBonus));

    static RewardView? Of(Kind kind, int id, long count, double amount) => kind switch
    {
        <= Kind.Material => Game.GetItemWithId(id) is { } item ? new(item.sprItem, item.name, Times(count), (Rarity)item.gameItemType, item.itemType == ItemType.Weapon) : null,
        Kind.MainHero => Game.GetMainHeroWithId(id) is { } hero ? new(Assets.heroSkillIConData.GetHeroIconSprite(id)!, hero.name, Times(count), (Rarity)hero.gameItemType) : null,
        Kind.AllyHero => Game.GetAlliesHeroWithID(id) is { } ally ? new(GamePrefabsManager.GetInstance().listImgItemAllyHero[id - 1], ally.name, Times(count), (Rarity)ally.gameItemType) : null,
        Kind.LootBox or Kind.Treasure => LootBoxManager.GetInstance().GetTreaSureModelWithID(id) is { } box
            ? new(GamePrefabsManager.GetInstance().listImgKey[(int)box.treasureType], box.name, Times(count), Rarity.Epic) : null,
        Kind.Recipe => CraftManager.GetInstance().GetCraftModelByID(id) is { } recipe && Game.GetItemWithId(recipe.itemID) is { } made
            ? new(GamePrefabsManager.GetInstance().GetItemRecipeSprite(made)!, recipe.name, Times(count), (Rarity)recipe.gameItemType) : null,
        Kind.InGameItem => BattleItems.GetItemOtherID(id) is { } other ? new(other.Image, other.name, Times(count), Rarity.Rare) : null,
        Kind.InGameSkill => BattleItems.GetItemWithID(id) is { } skill ? new(skill.Image, skill.name, Times(count), Rarity.Rare) : null,
        Kind.Coins => Coins(amount),
        Kind.Gem => Gems(amount),
        Kind.ResearchPoint => Research(amount),
        Kind.Scrap => Scrap(amount),
        Kind.HolyBalm => Tickets(amount),
        Kind.PVPBot => Assets.pvpBotSpriteAssetData.GetSprite(Numbers.Of(id)) is { } pet ? new(pet, $"bot_name_{id}", Rarity: Rarity.Epic) : null,
        Kind.PVPEnergy => Money(Signs.Energy, "reward_energy", amount, Rarity.Common),
        Kind.PVPPoint => Money(Signs.PvpPoints, "reward_pvp_points", amount, Rarity.Common),
        _ => null,
    };

    static RewardView Money(Sign sign, string name, double amount, Rarity rarity) => new(sign, name, MPHelper.FormatNumber(amount), rarity);
    static string Times(long count) => count > 1 ? $"×{count}" : "";
}
