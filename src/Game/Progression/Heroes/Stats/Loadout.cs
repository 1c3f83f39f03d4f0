namespace Tolvane.QV.Progression;

/// <summary>
/// The data with which a hero or an ally enters a fight. It contains the fighter with level, stars and skills, the
/// equipped items, and the perks of its side. Fights only read it, so it can refer to the player's own records.
/// </summary>
public sealed record Loadout(CharacterModel Hero, ItemModel[] Items, ReSearchSkillManager Perks)
{
    const int RecruitPistolId = 1;

    /// <summary>The physics layer of the fighter's enemies.</summary>
    public string EnemyLayer { get; init; } = "Enemy";

    /// <summary>
    /// Whether stats grow as in endless battles. There they are at least doubled, and then rise in steps of several
    /// levels.
    /// </summary>
    public bool GrowsInLeaps { get; init; }

    /// <summary>Returns one of the player's heroes or allies with the equipped items and the player's perks.</summary>
    public static Loadout FromHero(CharacterModel hero) =>
        new(
            hero,
            HeroEquipment.FindRow(hero) is { } row ? [.. GetEquipped(row)] : [],
            ReSearchSkillManager.GetInstance()
        );

    /// <summary>Like <see cref="FromHero"/>, but a fighter without a weapon gets a recruit's pistol.</summary>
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
