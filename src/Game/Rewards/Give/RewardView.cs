namespace Tolvane.QV.Rewards;

/// <summary>What the player sees of a reward.</summary>
public sealed record RewardView(
    Sign Picture,
    string Name,
    string Amount = "",
    Rarity Rarity = Rarity.Common,
    bool IsGun = false,
    int Stars = 0
)
{
    /// <summary>What it is good for, in the player's language.</summary>
    public Func<string> About { get; init; } = static () => "";

    /// <summary>What is seen here, for who wants to know everything about it.</summary>
    internal Reward? Reward { get; init; }

    /// <summary>Its name, and how many of it: "50 Gems", "Red Eyes ×10".</summary>
    public string Full =>
        Amount.Length > 0 && char.IsDigit(Amount[0])
            ? Texts.Of("reward_amount", Amount, Texts.Of(Name))
            : $"{Texts.Of(Name)} {Amount}".TrimEnd();

    /// <summary>Of a currency: so much.</summary>
    public double Sum { get; init; }

    /// <summary>Who it is, for those who can stand there.</summary>
    public string? Figure { get; init; }

    static GameAssetDataManager Assets => GameAssetDataManager.GetInstance();
    static GamePrefabsManager Pictures => GamePrefabsManager.GetInstance();
    static ItemSupportAssetData BattleItems => GamePlaySourceManager.GetInstance().itemIngameAssetData;

    public static RewardView Perk(ReSearchSkillModel perk) =>
        new(perk.Picture, perk.name, Rarity: Rarity.Epic)
        {
            About = () => $"{Texts.Of(perk.description)} {perk.WrittenBonus}",
        };

    /// <summary>An item of the player's, as it is now.</summary>
    public static RewardView Of(ItemModel item) =>
        new(
            item.sprItem,
            item.name,
            Rarity: (Rarity)item.gameItemType,
            IsGun: item.itemType == ItemType.Weapon,
            Stars: item.evolutionLevel
        )
        {
            Reward = Reward.Of(item),
            About = () => HeroItems.Summary(item),
        };

    internal static RewardView? Item(Reward reward) =>
        Game.GetItemWithId(reward.Id) is { } item
            ? new(
                item.sprItem,
                item.name,
                Times(reward.Count),
                (Rarity)item.gameItemType,
                item.itemType == ItemType.Weapon,
                Evolved(reward)
            )
            {
                About = () => Describe(item, reward),
            }
            : null;

    /// <summary>For an owner he is so many cards.</summary>
    internal static RewardView? MainHero(Reward reward) =>
        Game.GetMainHeroWithId(reward.Id) is { } hero
        && Assets.heroSkillIConData.GetHeroIconSprite(hero.charID) is { } face
            ? new(
                face,
                hero.name,
                Times(GameItemManager.CardsFor(reward)),
                (Rarity)hero.gameItemType,
                Stars: Evolved(reward)
            )
            {
                About = () => Texts.Of(hero.description),
                Figure = hero.spritePath,
            }
            : null;

    internal static RewardView? Ally(Reward reward) =>
        Game.GetAlliesHeroWithID(reward.Id) is { } ally
        && Pictures.listImgItemAllyHero.ElementAtOrDefault(ally.charID - 1) is { } picture
            ? new(picture, ally.name, Times(reward.Count), (Rarity)ally.gameItemType)
            {
                About = () => Texts.Of(ally.description),
                Figure = ally.spritePath,
            }
            : null;

    internal static RewardView? Recipe(Reward reward) =>
        CraftManager.GetInstance().GetCraftModelByID(reward.Id) is { } recipe
        && Pictures.GetImageRecipe(recipe) is { } picture
            ? new(
                picture,
                Texts.Of("reward_recipe", Texts.Of(recipe.name)),
                Times(reward.Count),
                (Rarity)recipe.gameItemType
            )
            {
                About = static () => Texts.Of("reward_recipe_des"),
            }
            : null;

    internal static RewardView? Key(Reward reward) =>
        LootBoxManager.GetInstance().GetTreaSureModelWithID(reward.Id) is { } box
            ? new(box.KeyPicture, Texts.Of("reward_key", Texts.Of(box.name)), Times(reward.Count), Rarity.Epic)
            {
                About = () => Texts.Of(box.description),
            }
            : null;

    internal static RewardView? Pet(Reward reward) =>
        Assets.pvpBotSpriteAssetData.GetSprite(Numbers.Of(reward.Id)) is { } pet
            ? new(pet, $"bot_name_{reward.Id}", Rarity: Rarity.Epic)
            {
                About = () => Texts.Of($"bot_des_{reward.Id}", PvpPetManager.Power(reward.Id)),
            }
            : null;

    internal static RewardView? BattleItem(Reward reward) =>
        BattleItems.GetItemWithID(reward.Id) is { } item
            ? Supply(reward, item.Image, item.rarity, item.name, item.description, item.howToUsed)
            : null;

    internal static RewardView? Barrier(Reward reward) =>
        BattleItems.GetItemOtherID(reward.Id) is { } item
            ? Supply(reward, item.Image, item.rarity, item.name, item.description, item.howToUsed)
            : null;

    static RewardView Supply(Reward reward, Sign picture, Rarity rarity, string name, string about, string use) =>
        new(picture, name, Times(reward.Count), rarity) { About = () => $"{Texts.Of(about)}\n{Texts.Of(use)}" };

    /// <summary>With its values as it comes out of the box.</summary>
    static string Describe(ItemModel design, Reward reward)
    {
        if (design.itemType == ItemType.Material)
            return Texts.Of(design.description);
        var item = design.Copy();
        item.level = reward.Level;
        item.evolutionLevel = reward.Rank;
        return $"{Texts.Of(design.description)}\n{HeroItems.Summary(item)}";
    }

    static string Times(int count) => count > 1 ? "×" + MPHelper.FormatGameMoney(count) : "";

    static int Evolved(Reward reward) => reward.Rank > 1 ? reward.Rank : 0;
}
