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
    /// <summary>A function that returns the description of the reward in the player's language.</summary>
    public Func<string> GetDescription { get; init; } = static () => "";

    /// <summary>
    /// The reward that these details describe. Null for things that aren't rewards, such as a research perk.
    /// </summary>
    internal Reward? Reward { get; init; }

    /// <summary>
    /// The name and the amount as text in the player's language, such as "50 Gems" or "Red Eyes ×10".
    /// </summary>
    public string NameWithAmount =>
        Amount switch
        {
            // The names of currencies are plural, so avoid "1 Gems".
            "1" => $"{Texts.Localize(Name)} ×1",
            [>= '0' and <= '9', ..] => Texts.Localize("reward_amount", Amount, Texts.Localize(Name)),
            _ => $"{Texts.Localize(Name)} {Amount}".TrimEnd(),
        };

    /// <summary>The amount if the reward is a currency, otherwise 0.</summary>
    public double CurrencyAmount { get; init; }

    /// <summary>
    /// The key of the figure that shows the hero or ally, such as "heroes/01-punker". Null for other rewards.
    /// </summary>
    public string? FigureKey { get; init; }

    static GameAssetDataManager Assets => GameAssetDataManager.GetInstance();
    static GamePrefabsManager Pictures => GamePrefabsManager.GetInstance();
    static ItemSupportAssetData BattleItems => GamePlaySourceManager.GetInstance().itemIngameAssetData;

    /// <summary>
    /// Returns the icon, the name and the description of a research perk, so that it can be shown like a reward.
    /// </summary>
    public static RewardView CreateForPerk(ReSearchSkillModel perk) =>
        new(perk.Picture, perk.name, Rarity: Rarity.Epic)
        {
            GetDescription = () => $"{Texts.Localize(perk.description)} {perk.BonusText}",
        };

    /// <summary>
    /// Returns the icon, the name and other details of an item that the player has, with its current level.
    /// </summary>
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

    /// <summary>
    /// Returns the icon, the name and other details of a reward that is gear or crafting material. Returns null if the
    /// item doesn't exist.
    /// </summary>
    internal static RewardView? CreateForItem(Reward reward) =>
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
                GetDescription = () => DescribeItem(item, reward),
            }
            : null;

    /// <summary>
    /// Returns the icon, the name and other details of a reward that is a hero, with the number of hero cards that the
    /// player gets. A single card shows its number only if the player has the hero, so that it doesn't look like a new
    /// one. Returns null if the hero doesn't exist.
    /// </summary>
    internal static RewardView? CreateForHero(Reward reward) =>
        Game.GetMainHeroWithId(reward.Id) is { } hero
        && Assets.heroSkillIConData.GetHeroIconSprite(hero.charID) is { } portrait
            ? new(
                portrait,
                hero.name,
                FormatCount(
                    GameItemManager.CountCards(reward),
                    minShown: Owned.GetMainHeroWithId(hero.charID) is null ? 2 : 1
                ),
                (Rarity)hero.gameItemType,
                Stars: GetStars(reward)
            )
            {
                GetDescription = () => Texts.Localize(hero.description),
                FigureKey = hero.spritePath,
            }
            : null;

    /// <summary>
    /// Returns the icon, the name and other details of a reward that is an ally. Returns null if the ally doesn't
    /// exist.
    /// </summary>
    internal static RewardView? CreateForAlly(Reward reward) =>
        Game.GetAlliesHeroWithID(reward.Id) is { spritePath: { } picture } ally
            ? new(picture, ally.name, FormatCount(reward.Count), (Rarity)ally.gameItemType)
            {
                GetDescription = () => Texts.Localize(ally.description),
                FigureKey = ally.spritePath,
            }
            : null;

    /// <summary>
    /// Returns the icon, the name and other details of a reward that is a crafting recipe. Returns null if the recipe
    /// doesn't exist.
    /// </summary>
    internal static RewardView? CreateForRecipe(Reward reward) =>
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

    /// <summary>
    /// Returns the icon, the name and other details of a reward that is a key for a box. Returns null if the box
    /// doesn't exist.
    /// </summary>
    internal static RewardView? CreateForKey(Reward reward) =>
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

    /// <summary>
    /// Returns the icon, the name and other details of a reward that is a pet for arena battles. Returns null if the
    /// pet doesn't exist.
    /// </summary>
    internal static RewardView? CreateForPet(Reward reward) =>
        Assets.pvpBotSpriteAssetData.GetSprite(Numbers.Format(reward.Id)) is { } pet
            ? new(pet, $"bot_name_{reward.Id}", Rarity: Rarity.Epic)
            {
                GetDescription = () => Texts.Localize($"bot_des_{reward.Id}", PvpPetManager.GetBaseBonus(reward.Id)),
            }
            : null;

    /// <summary>
    /// Returns the icon, the name and other details of a reward that is an item for use during a battle. Returns null
    /// if the item doesn't exist.
    /// </summary>
    internal static RewardView? CreateForBattleItem(Reward reward) =>
        BattleItems.GetItemWithID(reward.Id) is { } item
            ? CreateSupply(reward, item.Image, item.rarity, item.name, item.description, item.howToUsed)
            : null;

    /// <summary>
    /// Returns the icon, the name and other details of a reward that is a barrier for use during a battle. Returns null
    /// if the barrier doesn't exist.
    /// </summary>
    internal static RewardView? CreateForBarrier(Reward reward) =>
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

    /// <summary>
    /// Returns the description of an item in the player's language. For gear, the text includes its values at the level
    /// of the reward.
    /// </summary>
    static string DescribeItem(ItemModel design, Reward reward)
    {
        if (design.itemType == ItemType.Material)
            return Texts.Localize(design.description);
        var item = design.Copy();
        item.level = reward.Level;
        item.evolutionLevel = reward.Rank;
        return $"{Texts.Localize(design.description)}\n{HeroEquipment.Summarize(item)}";
    }

    static string FormatCount(int count, int minShown = 2) =>
        count >= minShown ? "×" + MPHelper.FormatGameMoney(count) : "";

    static int GetStars(Reward reward) => reward.Rank > 1 ? reward.Rank : 0;
}
