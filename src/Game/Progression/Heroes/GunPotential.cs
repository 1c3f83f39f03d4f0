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

    /// <summary>The level that the gun needs to match the other one.</summary>
    public int Level => upgraded.level;

    /// <summary>The total price of the upgrades up to <see cref="Level"/>, in scrap.</summary>
    public double Scrap { get; }
    public bool IsAffordable => Scrap <= Player.scrap;

    /// <summary>The price of the level after <see cref="Level"/>, in scrap.</summary>
    public double NextLevelPrice => upgraded.NextLevelPrice;

    /// <summary>
    /// The hero's combat power with the upgraded gun, divided by the power with the best other gun or with the current
    /// equipment, whichever is higher.
    /// </summary>
    public double PowerRatio =>
        powerRatio ??=
            (double)CombatPower.CalculateWith(Hero, upgraded)
            / Math.Max(CombatPower.CalculateWith(Hero, bestOtherGun), CombatPower.Calculate(Hero));
    bool IsWorthIt => PowerRatio >= MinPowerRatio;

    public override string ToString() =>
        Texts.Localize(
            "gun_prospect",
            Level,
            MPHelper.FormatShort(Math.Round(PowerRatio, 1)),
            MPHelper.FormatGameMoney(Scrap)
        );

    /// <summary>
    /// Returns the potential of a gun for a hero. Returns null if the gun already has the level of the best other gun,
    /// can't reach it with its stars, or wouldn't be much better there.
    /// </summary>
    public static GunPotential? Find(CharacterModel hero, ItemModel gun) =>
        gun.itemType == ItemType.Weapon
        && HeroEquipment.FindStrongestItem(hero, ItemType.Weapon, except: gun) is { } other
        && CanCatchUp(gun, other)
        && new GunPotential(hero, gun, other) is { IsWorthIt: true } potential
            ? potential
            : null;

    /// <summary>
    /// Returns the potential of a gun for the squad member that carries it. If the gun is free, returns it for the
    /// squad member that would gain most. Returns null if upgrades aren't worthwhile.
    /// </summary>
    public static GunPotential? Find(ItemModel gun) =>
        Squad
            .Deployed.Where(hero =>
                HeroEquipment.FindWearer(gun) is { } wearer ? hero == wearer : HeroEquipment.Fits(gun, hero)
            )
            .Select(hero => Find(hero, gun))
            .OfType<GunPotential>()
            .MaxBy(static potential => potential.PowerRatio);

    static bool CanCatchUp(ItemModel gun, ItemModel other) =>
        gun.level < other.level && gun.CurrentEvolution.maxLevel >= other.level;

    /// <summary>
    /// Returns the free gun that the hero should switch to, or null to keep the current one. An affordable upgrade can
    /// make a weaker gun the better choice.
    /// </summary>
    /// <param name="strongerGun">
    /// The free gun that is stronger than the equipped one at their current levels, or null.
    /// </param>
    public static ItemModel? SuggestGun(CharacterModel hero, ItemModel? strongerGun)
    {
        var equipped = HeroEquipment.FindEquipped(hero, ItemType.Weapon);
        // The equipped gun was chosen for its potential. The other one is stronger only until the upgrades are
        // finished.
        if (strongerGun is not null && equipped is not null && Find(hero, equipped) is { IsAffordable: true })
            return null;
        if ((strongerGun ?? equipped) is not { } strongest)
            return null;
        return HeroEquipment
                .GetFreeItems(hero, ItemType.Weapon)
                .Where(gun => CanCatchUp(gun, strongest))
                .Select(gun => new GunPotential(hero, gun, strongest))
                .Where(static potential => potential is { IsAffordable: true, IsWorthIt: true })
                .MaxBy(static potential => potential.PowerRatio)
                ?.gun
            ?? strongerGun;
    }
}
