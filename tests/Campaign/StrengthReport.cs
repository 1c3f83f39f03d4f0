namespace Tolvane.QV.Campaign;

/// <summary>Measurements of the strength of every weapon and every hero in the same campaign battles.</summary>
static class StrengthReport
{
    /// <summary>The first estimates of <see cref="Endurance.EnemyLifeFactor"/> for a whole team and for a single hero.</summary>
    const double TeamEstimate = 1,
        SingleHeroEstimate = 0.08;
    const string Columns = "{0,-4}{1,-18}{2,-10}{3,-10}{4,16}{5,12}{6,8}";

    /// <summary>Gives each weapon to the whole team in turn and prints the results.</summary>
    /// <param name="from">The number of the first stage to fight.</param>
    public static void MeasureGuns(int from)
    {
        var star = TypicalProgress.GetWeaponStar(0);
        Console.WriteLine(Columns, "id", "gun", "kind", "rarity", "power", "damage/s", "worth");
        foreach (
            var gun in Game.lisItemWeaponModel.listItemModel.OrderBy(static gun => (gun.gameItemType, gun.weaponType))
        )
        {
            TypicalProgress.WeaponIds = [.. Enumerable.Repeat(gun.itemID, BalanceWatcher.Team.Count())];
            TypicalProgress.EquipWeapons(BalanceWatcher.Team);
            foreach (var hero in BalanceWatcher.Team)
                TypicalProgress.UpgradeWeapon(HeroEquipment.FindEquipped(hero, ItemType.Weapon)!, star);
            var worth = new Endurance(from, TeamEstimate);
            Console.WriteLine(
                Columns,
                gun.itemID,
                Texts.Localize(gun.name),
                gun.weaponType,
                gun.gameItemType,
                HeroEquipment.FindEquipped(BalanceWatcher.Team.First(), ItemType.Weapon)!.GetItemCP(),
                $"{worth.DamagePerSecond:0}",
                $"{100 * worth.EnemyLifeFactor:0}"
            );
        }
    }

    /// <summary>Lets each hero fight alone and prints the results.</summary>
    /// <param name="from">The number of the first stage to fight.</param>
    public static void MeasureHeroes(int from)
    {
        Console.WriteLine(Columns, "id", "hero", "class", "gun", "power", "damage/s", "worth");
        var all = Game.listMainCharacter.listCharacters.Select(static hero => hero.charID).ToList();
        foreach (var id in all)
            if (Owned.GetMainHeroWithId(id) is null)
                GameItemManager.GetInstance().UnlockMainHero(id, 1, 0);
        var star = Owned.listMainCharacter.listCharacters.Max(static hero => hero.evolutionLevel);
        var lessons = BalanceWatcher.Team.First().skillList[0].level;
        foreach (var id in all)
        {
            for (var place = 0; place < Squad.SlotCount; place++)
                Squad.SetHero(place, place == 0 ? id : 0);
            var hero = BalanceWatcher.Team.Single();
            foreach (var slot in (ItemType[])[ItemType.Armor, ItemType.Artifact])
                if (HeroEquipment.FindEquipped(hero, slot) is { } worn)
                    HeroEquipment.Unequip(worn);
            TypicalProgress.UpgradeTeam(BalanceWatcher.Team, star);
            foreach (var skill in hero.skillList.Where(skill => HeroUpgrade.IsSkillUnlocked(hero, skill)))
                TypicalProgress.UpgradeSkill(hero, skill, lessons);
            foreach (var gun in TypicalProgress.GetSpareWeapons(GameItemsType.Rare))
                TypicalProgress.UpgradeWeapon(gun, TypicalProgress.GetWeaponStar(0));
            if (HeroEquipment.FindStrongerItem(hero, ItemType.Weapon) is { } better)
                HeroEquipment.Equip(hero, better);
            var worth = new Endurance(from, SingleHeroEstimate);
            Console.WriteLine(
                Columns,
                id,
                Texts.Localize(hero.name),
                hero.characterTypes,
                HeroEquipment.FindEquipped(hero, ItemType.Weapon)!.itemID,
                CombatPower.Calculate(hero),
                $"{worth.DamagePerSecond:0}",
                $"{100 * worth.EnemyLifeFactor:0.0}"
            );
        }
    }
}
