namespace Tolvane.QV.Campaign;

/// <summary>
/// What everybody owns at a stage, whatever his luck was: the heroes, their levels and weapons.
/// </summary>
static class Daily
{
    static readonly (int Stage, float Level)[] levels =
    [
        (1, 1),
        (10, 18),
        (30, 36),
        (60, 56),
        (100, 88),
        (130, 122),
        (165, 155),
        (210, 175),
        (260, 235),
        (330, 280),
    ];

    /// <summary>The stages from which on a second, third and fourth hero fight.</summary>
    static readonly int[] heroes = [11, 31, 48];

    /// <summary>When the first weapon reaches its second star and more, and how many stages later the next one does.</summary>
    static readonly (int First, int Next)[] stars = [(36, 8), (100, 35), (260, 35)];

    static readonly int[] firstGuns = [1];

    /// <summary>What the team carries when luck must not count: a rifle, a machine pistol, a shotgun and a launcher.</summary>
    public static int[] Guns { get; set; } = [8, 5, 7, 9];

    static int Stage => Player.stageID + StageId.StagesPerZone * (Player.zoneID - 1) + 1;

    public static void Welcome()
    {
        for (var id = 2; Owned.listMainHeroesDB.Count < 1 + heroes.Count(static stage => Stage >= stage); id++)
            if (!Owned.listMainHeroesDB.ContainsKey(id))
                GameItemManager.GetInstance().UnlockMainHero(id, 1, 0);
    }

    /// <summary>The star that the weapon of a place in the team has; allies get what the heroes have outgrown.</summary>
    public static int WeaponStar(int place) => 1 + stars.Count(star => Stage >= star.First + star.Next * place);

    /// <param name="heroStar">The star that all of them shall have at least.</param>
    public static void Help(IEnumerable<CharacterModel> team, int heroStar = 1)
    {
        var usual = Usual(Stage, levels);
        foreach (var (place, hero) in team.Index())
        {
            while ((hero.level < usual || hero.evolutionLevel < heroStar) && Raise(hero)) { }
            if (
                WeaponStar(place) is > 1 and var star
                && HeroEquipment.FindEquipped(hero, ItemType.Weapon) is { } weapon
            )
                Improve(weapon, star);
        }
    }

    /// <summary>One gun after another, as soon as there is somebody to carry it.</summary>
    public static void Arm(IEnumerable<CharacterModel> team)
    {
        foreach (var (hero, id) in team.OrderBy(static hero => hero.charID).Zip(Stage > 5 ? Guns : firstGuns))
        {
            if (HeroEquipment.FindEquipped(hero, ItemType.Weapon)?.itemID == id)
                continue;
            if (!Weapons.Exists(item => item.itemID == id && !item.IsEquipped))
                Beginning.Give(BonusItems.BonusItemType.ItemWeapon, id);
            HeroEquipment.Equip(hero, Weapons.Find(item => item.itemID == id && !item.IsEquipped)!);
        }
    }

    /// <summary>Raises a skill to a level.</summary>
    public static void Teach(CharacterModel hero, SkillModel skill, int level)
    {
        while (skill.level < Math.Min(level, skill.maxLevel))
        {
            Player.IncreaseMoney((double)skill.goldUpgrade * skill.level, CurrencySource.Other);
            Player.IncreaseDiamond(skill.gemUpgrade, CurrencySource.Other);
            if (HeroUpgrade.Upgrade(hero, skill) != UpgradeRefusal.None)
                return;
        }
    }

    /// <summary>One free gun of each kind of a rarity.</summary>
    public static List<ItemModel> Collection(GameItemsType rarity)
    {
        foreach (
            var gun in Game.lisItemWeaponModel.listItemModel.Where(gun =>
                gun.gameItemType == rarity && !Weapons.Exists(own => own.itemID == gun.itemID && !own.IsEquipped)
            )
        )
            Beginning.Give(BonusItems.BonusItemType.ItemWeapon, gun.itemID);
        return Weapons.FindAll(own => own.gameItemType == rarity && !own.IsEquipped);
    }

    static List<ItemModel> Weapons =>
        Owned.listItemAllModel.listItemModel.FindAll(static item => item.itemType == ItemType.Weapon);

    public static void Improve(ItemModel weapon, int star)
    {
        if (weapon.evolutionLevel < star)
            ItemFusion.Evolve(weapon, star, []);
        while (weapon.evolutionLevel == star && !weapon.IsMaxLevel)
        {
            Player.IncreaseScrap(weapon.NextLevelPrice, CurrencySource.Other);
            if (ItemUpgrade.LevelUpWithScrap(weapon) is not null)
                return;
        }
    }

    /// <summary>The value at a stage on the way from point to point.</summary>
    public static int Usual(int stage, (int Stage, float Level)[] points)
    {
        var next = Math.Clamp(Array.FindIndex(points, point => point.Stage >= stage), 1, points.Length - 1);
        var from = points[next - 1];
        var to = points[next];
        return (int)(from.Level + (to.Level - from.Level) * (stage - from.Stage) / (to.Stage - from.Stage));
    }

    static bool Raise(CharacterModel hero)
    {
        if (HeroUpgrade.IsMaxLevel(hero) || hero.level >= Usual(Stage, levels))
        {
            if (HeroUpgrade.FindNextEvolution(hero) is not { } star)
                return false;
            DevuriSaveGameManager.instance.AddHeroCard(
                Math.Max(0, star.numbCardEvolution - HeroUpgrade.GetCardCount(hero)),
                hero.charID
            );
            return HeroUpgrade.Evolve(hero);
        }
        Player.IncreaseMoney(HeroUpgrade.GetLevelPrice(hero), CurrencySource.Other);
        return HeroUpgrade.LevelUpWithCoins(hero) == UpgradeRefusal.None;
    }
}
