namespace Tolvane.QV.Rewards;

/// <summary>The details of a reward that are shown to the player.</summary>
/// <param name="Name">The name, which can be a localisation key.</param>
/// <param name="Amount">The amount as short text, such as "×10". Empty for a single thing.</param>
/// <param name="Stars">The number of stars for the evolution level, or 0 to hide them.</param>
public sealed record RewardView(
    Icon Icon,
    string Name,
    string Amount = "",
    Rarity Rarity = Rarity.Common,
    bool IsGun = false,
    int Stars = 0
)
{
    /// <summary>Returns the description in the player's language.</summary>
    public Func<string> GetDescription { get; init; } = static () => "";

    /// <summary>The reward to which the details belong, or null. Needed for opening its detail page.</summary>
    internal Reward? Reward { get; init; }

    /// <summary>The name with the amount, such as "50 Gems" or "Red Eyes ×10".</summary>
    public string NameWithAmount =>
        Amount.Length > 0 && char.IsDigit(Amount[0])
            ? Texts.Localize("reward_amount", Amount, Texts.Localize(Name))
            : $"{Texts.Localize(Name)} {Amount}".TrimEnd();

    /// <summary>The amount of a currency. 0 for other rewards.</summary>
    public double CurrencyAmount { get; init; }

    /// <summary>The figure of a hero or an ally. Null for other rewards.</summary>
    public string? FigureKey { get; init; }

    static GameAssetDataManager Assets => GameAssetDataManager.GetInstance();
    static GamePrefabsManager Pictures => GamePrefabsManager.GetInstance();
    static ItemSupportAssetData BattleItems => GamePlaySourceManager.GetInstance().itemIngameAssetData;

    /// <summary>Returns the details of a research perk.</summary>
    public static RewardView CreatePerk(ReSearchSkillModel perk) =>
        new(perk.Picture, perk.name, Rarity: Rarity.Epic)
        {
            GetDescription = () => $"{Texts.Localize(perk.description)} {perk.BonusText}",
        };

    /// <summary>Returns the details of an item that the player has, with its current level.</summary>
    public static RewardView From(ItemModel item) =>
        new(
            item.sprItem,
            item.name,
            Rarity: (Rarity)item.gameItemType,
            IsGun: item.itemType == ItemType.Weapon,
            Stars: item.evolutionLevel
        )
        {
            Reward = Reward.From(item),
            GetDescription = () => HeroEquipment.Summarize(item),
        };

    /// <summary>Returns the details of gear or material, or null if it doesn't exist.</summary>
    internal static RewardView? CreateItem(Reward reward) =>
        Game.GetItemWithId(reward.Id) is { } item
            ? new(
                item.sprItem,
                item.name,
                FormatCount(reward.Count),
                (Rarity)item.gameItemType,
                item.itemType == ItemType.Weapon,
                GetStars(reward)
            )
            {
                GetDescription = () => Describe(item, reward),
            }
            : null;

    /// <summary>Returns the details of a hero reward, with the number of cards that the player gets for it.</summary>
    internal static RewardView? CreateMainHero(Reward reward) =>
        Game.GetMainHeroWithId(reward.Id) is { } hero
        && Assets.heroSkillIConData.GetHeroIconSprite(hero.charID) is { } portrait
            ? new(
                portrait,
                hero.name,
                FormatCount(GameItemManager.CountCards(reward)),
                (Rarity)hero.gameItemType,
                Stars: GetStars(reward)
            )
            {
                GetDescription = () => Texts.Localize(hero.description),
                FigureKey = hero.spritePath,
            }
            : null;

    /// <summary>Returns the details of an ally, or null if it doesn't exist.</summary>
    internal static RewardView? CreateAlly(Reward reward) =>
        Game.GetAlliesHeroWithID(reward.Id) is { } ally
        && Pictures.listImgItemAllyHero.ElementAtOrDefault(ally.charID - 1) is { } picture
            ? new(picture, ally.name, FormatCount(reward.Count), (Rarity)ally.gameItemType)
            {
                GetDescription = () => Texts.Localize(ally.description),
                FigureKey = ally.spritePath,
            }
            : null;

    /// <summary>Returns the details of a crafting recipe, or null if it doesn't exist.</summary>
    internal static RewardView? CreateRecipe(Reward reward) =>
        CraftManager.GetInstance().GetCraftModelByID(reward.Id) is { } recipe
        && Pictures.GetImageRecipe(recipe) is { } picture
            ? new(
                picture,
                Texts.Localize("reward_recipe", Texts.Localize(recipe.name)),
                FormatCount(reward.Count),
                (Rarity)recipe.gameItemType
            )
            {
                GetDescription = static () => Texts.Localize("reward_recipe_des"),
            }
            : null;

    /// <summary>Returns the details of a key for a box, or null if the box doesn't exist.</summary>
    internal static RewardView? CreateKey(Reward reward) =>
        LootBoxManager.GetInstance().GetTreaSureModelWithID(reward.Id) is { } box
            ? new(
                box.KeyPicture,
                Texts.Localize("reward_key", Texts.Localize(box.name)),
                FormatCount(reward.Count),
                Rarity.Epic
            )
            {
                GetDescription = () => Texts.Localize(box.description),
            }
            : null;

    /// <summary>Returns the details of a pet for arena battles, or null if it doesn't exist.</summary>
    internal static RewardView? CreatePet(Reward reward) =>
        Assets.pvpBotSpriteAssetData.GetSprite(Numbers.Format(reward.Id)) is { } pet
            ? new(pet, $"bot_name_{reward.Id}", Rarity: Rarity.Epic)
            {
                GetDescription = () => Texts.Localize($"bot_des_{reward.Id}", PvpPetManager.GetBasePower(reward.Id)),
            }
            : null;

    /// <summary>
    /// Returns the details of an item that the player uses during a battle, or null if it doesn't exist.
    /// </summary>
    internal static RewardView? CreateBattleItem(Reward reward) =>
        BattleItems.GetItemWithID(reward.Id) is { } item
            ? CreateSupply(reward, item.Image, item.rarity, item.name, item.description, item.howToUsed)
            : null;

    /// <summary>
    /// Returns the details of a barrier that the player places during a battle, or null if it doesn't exist.
    /// </summary>
    internal static RewardView? CreateBarrier(Reward reward) =>
        BattleItems.GetItemOtherID(reward.Id) is { } item
            ? CreateSupply(reward, item.Image, item.rarity, item.name, item.description, item.howToUsed)
            : null;

    static RewardView CreateSupply(
        Reward reward,
        Icon picture,
        Rarity rarity,
        string name,
        string descriptionKey,
        string usageKey
    ) =>
        new(picture, name, FormatCount(reward.Count), rarity)
        {
            GetDescription = () => $"{Texts.Localize(descriptionKey)}\n{Texts.Localize(usageKey)}",
        };

    /// <summary>Returns the description of an item with its values at the reward's level.</summary>
    static string Describe(ItemModel design, Reward reward)
    {
        if (design.itemType == ItemType.Material)
            return Texts.Localize(design.description);
        var item = design.Copy();
        item.level = reward.Level;
        item.evolutionLevel = reward.Rank;
        return $"{Texts.Localize(design.description)}\n{HeroEquipment.Summarize(item)}";
    }

    static string FormatCount(int count) => count > 1 ? "×" + MPHelper.FormatGameMoney(count) : "";

    static int GetStars(Reward reward) => reward.Rank > 1 ? reward.Rank : 0;
}
