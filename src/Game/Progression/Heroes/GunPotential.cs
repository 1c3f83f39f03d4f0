namespace Tolvane.QV.Progression;

/// <summary>
/// What a gun is worth to a hero once it has the level of the best other one, and the scrap that takes. As it comes out of a
/// chest, no gun beats one that was raised.
/// </summary>
public sealed class GunPotential
{
    /// <summary>Less isn't worth beginning anew.</summary>
    const double MinPowerRatio = 1.2;

    readonly ItemModel gun;
    readonly ItemModel upgraded;
    readonly ItemModel other;
    double? times;

    GunPotential(CharacterModel hero, ItemModel gun, ItemModel other)
    {
        Hero = hero;
        this.gun = gun;
        this.other = other;
        upgraded = gun.Copy();
        for (; upgraded.level < other.level; upgraded.level++)
            Scrap += upgraded.NextLevelPrice;
    }

    public CharacterModel Hero { get; }
    public int Level => upgraded.level;
    public double Scrap { get; }
    public bool IsAffordable => Scrap <= Player.scrap;

    /// <summary>Of the step after that.</summary>
    public double NextLevelPrice => upgraded.NextLevelPrice;

    /// <summary>As strong as with the other one, or as he is where the gun has left that behind.</summary>
    public double PowerRatio =>
        times ??=
            (double)CombatPower.CalculateWith(Hero, upgraded)
            / Math.Max(CombatPower.CalculateWith(Hero, other), CombatPower.Calculate(Hero));
    bool IsWorthIt => PowerRatio >= MinPowerRatio;

    public override string ToString() =>
        Texts.Localize(
            "gun_prospect",
            Level,
            MPHelper.FormatShort(Math.Round(PowerRatio, 1)),
            MPHelper.FormatGameMoney(Scrap)
        );

    /// <summary>Nothing where it has that level or its stars end before, or isn't much better there.</summary>
    public static GunPotential? Find(CharacterModel hero, ItemModel gun) =>
        gun.itemType == ItemType.Weapon
        && HeroEquipment.FindStrongestItem(hero, ItemType.Weapon, except: gun) is { } other
        && CatchesUp(gun, other)
        && new GunPotential(hero, gun, other) is { IsWorthIt: true } prospect
            ? prospect
            : null;

    /// <summary>For who has it, or else for whom of those who fight it would help most.</summary>
    public static GunPotential? Find(ItemModel gun) =>
        Squad
            .Deployed.Where(hero =>
                HeroEquipment.FindWearer(gun) is { } wearer ? hero == wearer : HeroEquipment.Fits(gun, hero)
            )
            .Select(hero => Find(hero, gun))
            .OfType<GunPotential>()
            .MaxBy(static prospect => prospect.PowerRatio);

    static bool CatchesUp(ItemModel gun, ItemModel other) =>
        gun.level < other.level && gun.CurrentEvolution.maxLevel >= other.level;

    /// <summary>The free gun that his scrap makes best, or else the better one of today.</summary>
    public static ItemModel? SuggestGun(CharacterModel hero, ItemModel? better)
    {
        var worn = HeroEquipment.FindEquipped(hero, ItemType.Weapon);
        // He has begun such a gun, and the old one is ahead only until it has its levels.
        if (better is not null && worn is not null && Find(hero, worn) is { IsAffordable: true })
            return null;
        if ((better ?? worn) is not { } strongest)
            return null;
        return HeroEquipment
                .GetFreeItems(hero, ItemType.Weapon)
                .Where(gun => CatchesUp(gun, strongest))
                .Select(gun => new GunPotential(hero, gun, strongest))
                .Where(static one => one is { IsAffordable: true, IsWorthIt: true })
                .MaxBy(static one => one.PowerRatio)
                ?.gun
            ?? better;
    }
}
