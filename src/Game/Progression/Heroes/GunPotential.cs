namespace Tolvane.QV.Progression;

/// <summary>
/// Compares a gun with the hero's best other gun as if both had the same level, and adds up the price of the missing
/// levels. New guns start at a low level, so without this comparison they would always look worse than an upgraded one.
/// </summary>
public sealed class GunPotential
{
    /// <summary>The minimum <see cref="PowerRatio"/> that makes the upgrades worthwhile.</summary>
    const double MinPowerRatio = 1.2;

    readonly ItemModel gun;
    readonly ItemModel upgraded;
    readonly ItemModel bestOtherGun;
    double? powerRatio;

    GunPotential(CharacterModel hero, ItemModel gun, ItemModel bestOtherGun)
    {
        Hero = hero;
        this.gun = gun;
        this.bestOtherGun = bestOtherGun;
        upgraded = gun.Copy();
        for (; upgraded.level < bestOtherGun.level; upgraded.level++)
            Scrap += upgraded.NextLevelPrice;
    }

    public CharacterModel Hero { get; }

    /// <summary>The level to which the gun must be upgraded to match the hero's best other gun.</summary>
    public int TargetLevel => upgraded.level;

    /// <summary>The total price of the upgrades up to <see cref="TargetLevel"/>, in scrap.</summary>
    public double Scrap { get; }
    public bool IsAffordable => Scrap <= Player.scrap;

    /// <summary>The price of upgrading the gun from <see cref="TargetLevel"/> to the next level, in scrap.</summary>
    public double NextLevelPrice => upgraded.NextLevelPrice;

    /// <summary>
    /// The factor by which the gun would change the hero's combat power after an upgrade to <see cref="TargetLevel"/>. Values
    /// above 1 mean that the gun would be better than the hero's other guns.
    /// </summary>
    public double PowerRatio =>
        powerRatio ??=
            (double)CombatPower.CalculateWith(Hero, upgraded)
            / Math.Max(CombatPower.CalculateWith(Hero, bestOtherGun), CombatPower.Calculate(Hero));
    bool IsWorthIt => PowerRatio >= MinPowerRatio;

    public override string ToString() =>
        Texts.Localize(
            "gun_prospect",
            TargetLevel,
            MPHelper.FormatShort(Math.Round(PowerRatio, 1)),
            MPHelper.FormatGameMoney(Scrap)
        );

    /// <summary>
    /// Estimates how good a gun would be for the hero after upgrades to the level of the hero's best other gun. Returns
    /// null if the upgrades are impossible, unnecessary or not worthwhile.
    /// </summary>
    public static GunPotential? Estimate(CharacterModel hero, ItemModel gun) =>
        gun.itemType == ItemType.Weapon
        && HeroEquipment.FindStrongestItem(hero, ItemType.Weapon, excludedItem: gun) is { } other
        && CanCatchUp(gun, other)
        && new GunPotential(hero, gun, other) is { IsWorthIt: true } potential
            ? potential
            : null;

    /// <summary>
    /// Estimates how good a gun would be after upgrades for the squad hero that carries it. If the gun is unequipped,
    /// the estimate is for the squad hero that would gain the most. Returns null if upgrades aren't worthwhile.
    /// </summary>
    public static GunPotential? Estimate(ItemModel gun) =>
        Squad
            .Members.Where(hero =>
                HeroEquipment.FindWearer(gun) is { } wearer ? hero == wearer : HeroEquipment.Fits(gun, hero)
            )
            .Select(hero => Estimate(hero, gun))
            .OfType<GunPotential>()
            .MaxBy(static potential => potential.PowerRatio);

    static bool CanCatchUp(ItemModel gun, ItemModel other) =>
        gun.level < other.level && gun.CurrentEvolution.maxLevel >= other.level;

    /// <summary>
    /// Returns the unequipped gun that the hero should switch to, or null to keep the current one.
    /// <paramref name="strongerGun"/> is the one that would be better without any upgrades, or null if there is none.
    /// </summary>
    public static ItemModel? SuggestGun(CharacterModel hero, ItemModel? strongerGun)
    {
        var equipped = HeroEquipment.FindEquipped(hero, ItemType.Weapon);
        // The equipped gun was chosen for its potential, so keep it until its upgrades are finished. Don't check
        // strongerGun, which is null if another gun is hardly stronger. Otherwise, two guns could be suggested in turn.
        if (
            equipped is not null
            && HeroEquipment.FindStrongerItem(hero, ItemType.Weapon) is not null
            && Estimate(hero, equipped) is { IsAffordable: true }
        )
            return null;
        if ((strongerGun ?? equipped) is not { } strongest)
            return null;
        return HeroEquipment
                .GetUnequippedItems(hero, ItemType.Weapon)
                .Where(gun => CanCatchUp(gun, strongest))
                .Select(gun => new GunPotential(hero, gun, strongest))
                .Where(static potential => potential is { IsAffordable: true, IsWorthIt: true })
                .MaxBy(static potential => potential.PowerRatio)
                ?.gun
            ?? strongerGun;
    }
}
