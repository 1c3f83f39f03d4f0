namespace Tolvane.QV.Progression;

public sealed partial class HeroData
{
    /// <summary>What it reckons with.</summary>
    public Loadout? Loadout { get; private set; }
    public CharacterModel? curHero => Loadout?.Hero;
    public ItemModel[] listItems => Loadout?.Items ?? [];

    public void SetLoadout(Loadout loadout) => Loadout = loadout;

    /// <summary>Takes one of the player's heroes or allies with what he wears.</summary>
    public void SetHeroModel(CharacterModel hero) => SetLoadout(Loadout.FromHero(hero));

    /// <summary>The same fighter some levels later. What he wears and the perks make a level worth far more than his bare growth.</summary>
    public HeroData WithExtraLevels(int levels)
    {
        var later = new HeroData();
        var record = curHero!.Copy();
        record.level += levels;
        later.SetLoadout(Loadout! with { Hero = record });
        return later;
    }

    /// <summary>The same fighter with a weapon of the next level.</summary>
    public HeroData WithWeaponUpgraded()
    {
        var later = new HeroData();
        later.SetLoadout(
            Loadout! with
            {
                Items = Array.ConvertAll(
                    listItems,
                    static item => item.itemType == ItemType.Weapon ? item.WithNextLevel() : item
                ),
            }
        );
        return later;
    }

    public ItemModel? GetWeaponModel() => Array.Find(listItems, static item => item.itemType == ItemType.Weapon);

    public float GetBulletSpeed() => Items(static i => i.itemType == ItemType.Weapon ? i.bulletModel.speed : 0);

    /// <summary>Damage a second while there is an enemy before him. The time in which he reloads counts.</summary>
    public double GetHeroDPS() => GetHeroDamage() * GetHeroAtkRate() * FiringShare;

    /// <summary>The part of the time in which he can fire. A magazine is filled from its last shot on.</summary>
    public float FiringShare =>
        curHero is { reloads: true } && GetWeaponModel() is { numbBullet: > 0 and var shots } gun
            ? shots / (shots - 1 + Math.Max(1, gun.ReloadSeconds * GetHeroAtkRate()))
            : 1;

    public int GetNumbTarget() => (int)Items(static i => i.itemType == ItemType.Weapon ? i.bulletModel.numbTarget : 0);
}
