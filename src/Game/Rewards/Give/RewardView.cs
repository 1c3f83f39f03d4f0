namespace Tolvane.QV.Rewards;

/// <summary>What the player sees of a reward.</summary>
public sealed record RewardView(Sign Picture, string Name, string Amount = "", Rarity Rarity = Rarity.Common, bool IsGun = false, int Stars = 0)
{
    static GameAssetDataManager Assets => GameAssetDataManager.GetInstance();
    static GamePrefabsManager Pictures => GamePrefabsManager.GetInstance();
    static ItemSupportAssetData BattleItems => GamePlaySourceManager.GetInstance().itemIngameAssetData;

    public static RewardView Perk(ReSearchSkillModel perk) => new(perk.sprItem, perk.name, Rarity: Rarity.Epic);

    internal static RewardView? Item(Reward reward) => Game.GetItemWithId(reward.Id) is { } item
        ? new(item.sprItem, item.name, Times(reward.Count), (Rarity)item.gameItemType, item.itemType == ItemType.Weapon, Evolved(reward)) : null;

    /// <summary>For an owner he is so many cards.</summary>
    internal static RewardView? MainHero(Reward reward) => Game.GetMainHeroWithId(reward.Id) is { } hero && Assets.heroSkillIConData.GetHeroIconSprite(hero.charID) is { } face
        ? new(face, hero.name, Times(GameItemManager.CardsFor(reward)), (Rarity)hero.gameItemType, Stars: Evolved(reward)) : null;

    internal static RewardView? Ally(Reward reward) => Game.GetAlliesHeroWithID(reward.Id) is { } ally && Pictures.listImgItemAllyHero.ElementAtOrDefault(ally.charID - 1) is { } picture
        ? new(picture, ally.name, Times(reward.Count), (Rarity)ally.gameItemType) : null;

    internal static RewardView? Recipe(Reward reward) => CraftManager.GetInstance().GetCraftModelByID(reward.Id) is { } recipe && Pictures.GetImageRecipe(recipe) is { } picture
        ? new(picture, recipe.name, Times(reward.Count), (Rarity)recipe.gameItemType) : null;

    internal static RewardView? Key(Reward reward) => LootBoxManager.GetInstance().GetTreaSureModelWithID(reward.Id) is { } box
        ? new(box.KeyPicture, box.name, Times(reward.Count), Rarity.Epic) : null;

    internal static RewardView? Pet(Reward reward) => Assets.pvpBotSpriteAssetData.GetSprite(Numbers.Of(reward.Id)) is { } pet
        ? new(pet, $"bot_name_{reward.Id}", Rarity: Rarity.Epic) : null;

    internal static RewardView? BattleItem(Reward reward) => BattleItems.GetItemWithID(reward.Id) is { } item ? new(item.Image, item.name, Times(reward.Count), Rarity.Rare) : null;
    internal static RewardView? Barrier(Reward reward) => BattleItems.GetItemOtherID(reward.Id) is { } item ? new(item.Image, item.name, Times(reward.Count), Rarity.Rare) : null;

    static string Times(int count) => count > 1 ? "×" + MPHelper.FormatGameMoney(count) : "";
    static int Evolved(Reward reward) => reward.Rank > 1 ? reward.Rank : 0;
}
