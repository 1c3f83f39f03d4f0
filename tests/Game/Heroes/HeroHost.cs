namespace Tolvane.QV.Tests;

/// <summary>The base class of tests on a field without waves and without a castle. The enemies do not move.</summary>
public abstract class HeroHost : TestHost
{
    const int FirstWeaponId = 1000;
    protected static readonly Vector2 HeroPosition = new(0, -5);
    readonly Node field;

    protected HeroHost()
    {
        field = Scenes.Current.Add(new Camera());
        field.Add(ListEnemyOnRange.CreateBattlefieldList());
        field.Add(InGameAreaClick.CreateTouchArea());
    }

    /// <summary>Creates an owned hero with one star and round stats, and optionally with a weapon.</summary>
    protected static CharacterModel CreateHero(
        int id = 1,
        int level = 1,
        Action<EvolutionLevel>? changeStats = null,
        ItemModel? weapon = null
    )
    {
        var hero = Game.GetMainHeroWithId(id)!.Copy();
        var stats = new EvolutionLevel
        {
            damage = 100,
            blood = 100,
            atkRate = 2,
            atkRange = 20,
        };
        changeStats?.Invoke(stats);
        hero.level = level;
        hero.evolutionLevel = 1;
        hero.evolutionList = [stats];
        hero.listPassive.Clear();
        Owned.listMainHeroesDB[id] = new()
        {
            charID = id,
            level = level,
            enlessLevel = level,
            evolutionLevel = 1,
            itemWeapon = weapon is null ? 0 : FirstWeaponId + id,
        };
        if (weapon is not null)
            Owned.listAllItemsDB[FirstWeaponId + id] = new() { _itemModel = weapon };
        return hero;
    }

    /// <summary>Creates a weapon that adds nothing to the stats of a hero.</summary>
    protected static ItemModel CreateWeapon(BulletType type, int pierce = 1) =>
        new()
        {
            itemID = 1,
            itemType = ItemType.Weapon,
            level = 1,
            evolutionLevel = 1,
            gunSkinID = 12,
            maxLevelUpgrade = 1,
            evolutionList = [new()],
            sprItem = "weapons/01-recruit-pistol",
            bulletModel = new()
            {
                bulletType = type,
                speed = 0.5f,
                numbTarget = pierce,
                rangeAoe = 2,
                audioShoot = "shot-pistol",
            },
        };

    protected MainHeroIngameController Deploy(CharacterModel hero, Vector2? at = null) =>
        Deploy(Loadout.FromHero(hero), at);

    protected MainHeroIngameController Deploy(Loadout loadout, Vector2? at = null)
    {
        var slot = field.Add(MainHeroIngame.CreateSlot("Hero", at ?? HeroPosition)).GetRequired<MainHeroIngame>();
        slot.SetMainHero(loadout);
        return slot.mainHeroController!;
    }

    protected Enemy SpawnEnemy(float x, float y, double blood = 1e9, int block = 1)
    {
        var model = Game.GetEnemyWithID(1)!.Copy();
        model.blood = (float)blood;
        model.speed = 0;
        model.armor = 0;
        model.bulletBlock = block;
        var enemy = EnemyTemplates.All[0].Create(field, new(x, y)).GetRequired<Enemy>();
        enemy.SetEnemy(model);
        Engine.Step(0.001f);
        return enemy;
    }

    protected static double GetDamageTaken(Enemy enemy) => enemy.startBlood - enemy.blood;
}
