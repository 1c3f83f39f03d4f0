namespace Tolvane.QV.Campaign;

/// <summary>The heroes, levels and weapons that players typically own at a stage, regardless of luck.</summary>
static class TypicalProgress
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

    /// <summary>The stages at which the second, third and fourth hero join the team.</summary>
    static readonly int[] heroes = [11, 31, 48];

    /// <summary>
    /// The stages at which the first hero's weapon reaches its second, third and fourth star. The weapon of each
    /// further hero follows <c>Next</c> stages later.
    /// </summary>
    static readonly (int First, int Next)[] stars = [(36, 8), (100, 35), (260, 35)];

    static readonly int[] firstGuns = [1];

    /// <summary>
    /// The item IDs of the weapons for the team. The default is a rifle, a machine pistol, a shotgun and a launcher.
    /// </summary>
    public static int[] WeaponIds { get; set; } = [8, 5, 7, 9];

    static int Stage => Player.stageID + StageId.StagesPerZone * (Player.zoneID - 1) + 1;

    /// <summary>Unlocks the heroes that a player typically has at this stage.</summary>
    public static void UnlockHeroes()
    {
        for (var id = 2; Owned.listMainHeroesDB.Count < 1 + heroes.Count(static stage => Stage >= stage); id++)
            if (!Owned.listMainHeroesDB.ContainsKey(id))
                GameItemManager.GetInstance().UnlockMainHero(id, 1, 0);
    }

    /// <summary>Returns the typical number of stars of a weapon at this stage.</summary>
    /// <param name="place">The index of the hero in the team.</param>
    public static int GetWeaponStar(int place) => 1 + stars.Count(star => Stage >= star.First + star.Next * place);

    /// <summary>Upgrades heroes and their weapons to the typical level and stars of this stage.</summary>
    /// <param name="heroStar">The minimum number of stars for all heroes.</param>
    public static void UpgradeTeam(IEnumerable<CharacterModel> team, int heroStar = 1)
    {
        var usual = Interpolate(Stage, levels);
        foreach (var (place, hero) in team.Index())
        {
            while ((hero.level < usual || hero.evolutionLevel < heroStar) && UpgradeHero(hero)) { }
            if (
                GetWeaponStar(place) is > 1 and var star
                && HeroEquipment.FindEquipped(hero, ItemType.Weapon) is { } weapon
            )
                UpgradeWeapon(weapon, star);
        }
    }

    /// <summary>Equips the heroes with <see cref="WeaponIds"/>, in order of their character IDs.</summary>
    public static void EquipWeapons(IEnumerable<CharacterModel> team)
    {
        foreach (var (hero, id) in team.OrderBy(static hero => hero.charID).Zip(Stage > 5 ? WeaponIds : firstGuns))
        {
            if (HeroEquipment.FindEquipped(hero, ItemType.Weapon)?.itemID == id)
                continue;
            if (!Weapons.Exists(item => item.itemID == id && !item.IsEquipped))
                Beginning.Give(BonusItems.BonusItemType.ItemWeapon, id);
            HeroEquipment.Equip(hero, Weapons.Find(item => item.itemID == id && !item.IsEquipped)!);
        }
    }

    /// <summary>Upgrades a skill to a level, or to its maximum level if that is lower.</summary>
    public static void UpgradeSkill(CharacterModel hero, SkillModel skill, int level)
    {
        while (skill.level < Math.Min(level, skill.maxLevel))
        {
            Player.IncreaseMoney((double)skill.goldUpgrade * skill.level, CurrencySource.Other);
            Player.IncreaseDiamond(skill.gemUpgrade, CurrencySource.Other);
            if (HeroUpgrade.UpgradeSkill(hero, skill) != UpgradeRefusal.None)
                return;
        }
    }

    /// <summary>
    /// Returns the unequipped weapons of a rarity. Adds missing ones first, so that there is at least one of each kind.
    /// </summary>
    public static List<ItemModel> GetSpareWeapons(GameItemsType rarity)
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

    /// <summary>Upgrades a weapon to the given number of stars and then to the maximum level.</summary>
    public static void UpgradeWeapon(ItemModel weapon, int star)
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

    /// <summary>Returns the value for a stage by linear interpolation between <paramref name="points"/>.</summary>
    public static int Interpolate(int stage, (int Stage, float Level)[] points)
    {
        var next = Math.Clamp(Array.FindIndex(points, point => point.Stage >= stage), 1, points.Length - 1);
        var from = points[next - 1];
        var to = points[next];
        return (int)(from.Level + (to.Level - from.Level) * (stage - from.Stage) / (to.Stage - from.Stage));
    }

    /// <summary>
    /// Buys the hero's next level or star. Returns false at the typical level if there is no next star.
    /// </summary>
    static bool UpgradeHero(CharacterModel hero)
    {
        if (HeroUpgrade.IsMaxLevel(hero) || hero.level >= Interpolate(Stage, levels))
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
