namespace Tolvane.QV.Campaign;

/// <summary>Puts every gun into all hands for the same battles, and tells what each kind and rarity brings.</summary>
static class Armoury
{
    const int Stages = 4, Seed = 7;
    const string Columns = "{0,-18}{1,-10}{2,-10}{3,10}{4,10}{5,10}{6,8}";

    public static void Measure(int from)
    {
        var star = Daily.WeaponStar(0);
        Console.WriteLine(Columns, "gun", "kind", "rarity", "power", "damage/s", "seconds", "won");
        foreach (var gun in Game.lisItemWeaponModel.listItemModel.OrderBy(static gun => (gun.gameItemType, gun.weaponType)))
        {
            Daily.Guns = [.. Enumerable.Repeat(gun.itemID, Purse.Team.Count())];
            Daily.Arm(Purse.Team);
            foreach (var hero in Purse.Team) Daily.Improve(HeroItems.Worn(hero, ItemType.Weapon)!, star);
            var power = HeroItems.Worn(Purse.Team.First(), ItemType.Weapon)!.GetItemCP();
            List<Fight> fights = [];
            for (var stage = from; stage < from + Stages; stage++)
            {
                Chance.Seed(Seed);
                var place = StagePlace.Of(stage);
                fights.Add(new(Game.listLevelSave.GetLevel(place.Zone, place.Stage)!, Skilled.None));
            }
            Console.WriteLine(Columns, Texts.Of(gun.name), gun.weaponType, gun.gameItemType, power,
                $"{fights.Average(static fight => fight.Strength):0}", $"{fights.Average(static fight => fight.Seconds):0}", fights.Count(static fight => fight.Won));
        }
    }
}
