namespace Tolvane.QV.Progression;

/// <summary>
/// What somebody goes into a fight with: a hero or ally with his level, stars and skills, what he wears, and the perks of
/// his side. Nobody who fights writes to it, so it holds the player's own records as well as a rival's.
/// </summary>
public sealed record Loadout(CharacterModel Hero, ItemModel[] Items, ReSearchSkillManager Perks)
{
    const int RecruitPistolId = 1;

    /// <summary>The physics layer of those whom he fights.</summary>
    public string EnemyLayer { get; init; } = "Enemy";

    /// <summary>In endless battles heroes grow in leaps: already the first levels double them.</summary>
    public bool GrowsInLeaps { get; init; }

    /// <summary>One of the player's heroes or allies, as he is now.</summary>
    public static Loadout FromHero(CharacterModel hero) =>
        new(
            hero,
            HeroEquipment.FindRow(hero) is { } row ? [.. GetEquipped(row)] : [],
            ReSearchSkillManager.GetInstance()
        );

    /// <summary>The same for a hero who goes into a fight. If his gun went to another he takes a recruit's pistol, which suits everybody.</summary>
    public static Loadout CreateForBattle(CharacterModel hero)
    {
        var own = FromHero(hero);
        return own.Items is [{ itemType: ItemType.Weapon }, ..]
            ? own
            : own with
            {
                Items = [Game.GetItemWithId(RecruitPistolId)!, .. own.Items],
            };
    }

    static IEnumerable<ItemModel> GetEquipped(IHeroRow row) =>
        row
            .EquippedIds.Select(static counter => Owned.GetItemModelWithCounter(counter)?._itemModel)
            .OfType<ItemModel>();
}
