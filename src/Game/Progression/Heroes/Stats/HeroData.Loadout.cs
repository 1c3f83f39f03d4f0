namespace Tolvane.QV.Progression;

public sealed partial class HeroData
{
    /// <summary>
    /// The hero or ally, the items and the perks from which the stats are calculated. Null until
    /// <see cref="SetLoadout"/> is called.
    /// </summary>
    public Loadout? Loadout { get; private set; }
    public CharacterModel? curHero => Loadout?.Hero;
    public ItemModel[] listItems => Loadout?.Items ?? [];

    public void SetLoadout(Loadout loadout) => Loadout = loadout;

    /// <summary>Calculates the stats of one of the player's heroes or allies, with the equipped items.</summary>
    public void SetHeroModel(CharacterModel hero) => SetLoadout(Loadout.FromHero(hero));

    /// <summary>Returns the stats that the hero would have with <paramref name="extraLevels"/> more levels.</summary>
    public HeroData WithExtraLevels(int extraLevels)
    {
        var upgraded = new HeroData();
        var hero = curHero!.Copy();
        hero.level += extraLevels;
        upgraded.SetLoadout(Loadout! with { Hero = hero });
        return upgraded;
    }

    /// <summary>
    /// Returns the stats that the hero would have if the equipped weapon were one level higher. Without a weapon, the
    /// stats are unchanged.
    /// </summary>
    public HeroData WithWeaponUpgraded()
    {
        var upgraded = new HeroData();
        upgraded.SetLoadout(
            Loadout! with
            {
                Items = Array.ConvertAll(
                    listItems,
                    static item => item.itemType == ItemType.Weapon ? item.WithNextLevel() : item
                ),
            }
        );
        return upgraded;
    }

    public ItemModel? GetWeaponModel() => Array.Find(listItems, static item => item.itemType == ItemType.Weapon);

    /// <summary>Returns the speed of the weapon's shots, or 0 without a weapon.</summary>
    public float GetBulletSpeed() => SumItems(static i => i.itemType == ItemType.Weapon ? i.bulletModel.speed : 0);

    /// <summary>
    /// Returns the average damage per second while an enemy is in range, including the pauses for reloading.
    /// </summary>
    public double GetHeroDPS() => GetHeroDamage() * GetHeroAtkRate() * FiringFraction;

    /// <summary>
    /// The fraction of time (0 to 1) in which the hero can fire while an enemy is in range. The rest is spent
    /// reloading.
    /// </summary>
    public float FiringFraction =>
        curHero is { reloads: true } && GetWeaponModel() is { numbBullet: > 0 and var shots } gun
            ? shots / (shots - 1 + Math.Max(1, gun.ReloadSeconds * GetHeroAtkRate()))
            : 1;

    /// <summary>Returns how many enemies one shot of the weapon can hit.</summary>
    public int GetNumbTarget() =>
        (int)SumItems(static i => i.itemType == ItemType.Weapon ? i.bulletModel.numbTarget : 0);
}
