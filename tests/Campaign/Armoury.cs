namespace Tolvane.QV.Campaign;

/// <summary>Puts every gun into all hands, and then sends every hero out alone, for the same battles, and tells what each is worth.</summary>
static class Armoury
{
    /// <summary>What a whole team and one hero are worth, about.</summary>
    const double Team = 1,
        Alone = 0.08;
    const string Columns = "{0,-4}{1,-18}{2,-10}{3,-10}{4,16}{5,12}{6,8}";

    public static void MeasureGuns(int from)
    {
        var star = Daily.WeaponStar(0);
        Console.WriteLine(Columns, "id", "gun", "kind", "rarity", "power", "damage/s", "worth");
        foreach (
            var gun in Game.lisItemWeaponModel.listItemModel.OrderBy(static gun => (gun.gameItemType, gun.weaponType))
        )
        {
            Daily.Guns = [.. Enumerable.Repeat(gun.itemID, Purse.Team.Count())];
            Daily.Arm(Purse.Team);
            foreach (var hero in Purse.Team)
                Daily.Improve(HeroItems.Worn(hero, ItemType.Weapon)!, star);
            var worth = new Endurance(from, Team);
            Console.WriteLine(
                Columns,
                gun.itemID,
                Texts.Of(gun.name),
                gun.weaponType,
                gun.gameItemType,
                HeroItems.Worn(Purse.Team.First(), ItemType.Weapon)!.GetItemCP(),
                $"{worth.Strength:0}",
                $"{100 * worth.Life:0}"
            );
        }
    }

    public static void MeasureHeroes(int from)
    {
        Console.WriteLine(Columns, "id", "hero", "class", "gun", "power", "damage/s", "worth");
        var all = Game.listMainCharacter.listCharacters.Select(static hero => hero.charID).ToList();
        foreach (var id in all)
            if (Owned.GetMainHeroWithId(id) is null)
                GameItemManager.GetInstance().UnlockMainHero(id, 1, 0);
        var star = Owned.listMainCharacter.listCharacters.Max(static hero => hero.evolutionLevel);
        var lessons = Purse.Team.First().skillList[0].level;
        foreach (var id in all)
        {
            for (var place = 0; place < Squad.Places; place++)
                Squad.Set(place, place == 0 ? id : 0);
            var hero = Purse.Team.Single();
            foreach (var slot in (ItemType[])[ItemType.Armor, ItemType.Artifact])
                if (HeroItems.Worn(hero, slot) is { } worn)
                    HeroItems.LayDown(worn);
            Daily.Help(Purse.Team, star);
            foreach (var skill in hero.skillList.Where(skill => HeroUpgrade.Knows(hero, skill)))
                Daily.Teach(hero, skill, lessons);
            foreach (var gun in Daily.Collection(GameItemsType.Rare))
                Daily.Improve(gun, Daily.WeaponStar(0));
            if (HeroItems.Better(hero, ItemType.Weapon) is { } better)
                HeroItems.Wear(hero, better);
            var worth = new Endurance(from, Alone);
            Console.WriteLine(
                Columns,
                id,
                Texts.Of(hero.name),
                hero.characterTypes,
                HeroItems.Worn(hero, ItemType.Weapon)!.itemID,
                CombatPower.Of(hero),
                $"{worth.Strength:0}",
                $"{100 * worth.Life:0.0}"
            );
        }
    }
}
