namespace Tolvane.QV.Progression;

/// <summary>
/// The data with which a hero or an ally enters a fight. It contains the fighter with level, stars and skills, the
/// equipped items, and the perks of its side. Fights only read it, so it can refer to the player's own records.
/// </summary>
public sealed record Loadout(CharacterModel Hero, ItemModel[] Items, ReSearchSkillManager Perks)
{
    const int RecruitPistolId = 1;

    /// <summary>The name of the physics layer that contains the enemies of this hero or ally.</summary>
    public string EnemyLayer { get; init; } = "Enemy";

    /// <summary>
    /// Whether health and damage grow as in endless battles, where they rise sharply after every few hero levels.
    /// </summary>
    public bool UsesEndlessGrowth { get; init; }

    /// <summary>
    /// Creates the loadout of one of the player's heroes or allies, with the equipped items and the player's perks.
    /// </summary>
    public static Loadout FromHero(CharacterModel hero) =>
        new(
            hero,
            HeroEquipment.FindRow(hero) is { } row ? [.. GetEquipped(row)] : [],
            ReSearchSkillManager.GetInstance()
        );

    /// <summary>
    /// Creates the loadout with which one of the player's heroes or allies enters a battle. If no weapon is equipped,
    /// it contains a basic pistol.
    /// </summary>
    public static Loadout CreateForBattle(CharacterModel hero)
    {
        var loadout = FromHero(hero);
        return loadout.Items is [{ itemType: ItemType.Weapon }, ..]
            ? loadout
            : loadout with
            {
                Items = [Game.GetItemWithId(RecruitPistolId)!, .. loadout.Items],
            };
    }

    static IEnumerable<ItemModel> GetEquipped(IHeroRow row) =>
        row
            .EquippedIds.Select(static counter => Owned.GetItemModelWithCounter(counter)?._itemModel)
            .OfType<ItemModel>();
}
