namespace Tolvane.QV.Campaign;

/// <summary>The castle and the allies in it, of somebody who spends on them what a few wins pay.</summary>
static class Neighbours
{
    const int WinsForALevel = 3;
    /// <summary>The part of a win's coins that allies get.</summary>
    const double Share = 0.25;
    const int Gun = 5;

    /// <summary>Who joins when: with the castle, from the offers of the day and from quests. Copies for the next star come later.</summary>
    static readonly (int Stage, int Kind)[] comers = [(45, 3), (65, 2), (90, 5), (150, 6)];
    static readonly int[] stars = [80, 160, 240];

    static double saved;
    static int Won => StagePlace.Next.Number - 1;

    public static void Help()
    {
        if (!Opens.IsOpen(Feature.Upgrade)) return;
        var wins = StagePlace.Next.Coins * WinsForALevel;
        while (CastleUpgrade.Next is { } next && next.coinUpgrade <= wins)
        {
            Player.IncreaseMoney(next.coinUpgrade, CurrencySource.Other);
            Player.IncreaseDiamond(next.gemUpgrade, CurrencySource.Other);
            if (CastleUpgrade.Raise() != Refusal.None) break;
        }
        foreach (var (_, kind) in comers.Where(static one => Won >= one.Stage))
            if (!AllyLineUp.Roster.Exists(ally => ally.charID == kind)) Beginning.Give(BonusItems.BonusItemType.AllyHero, kind);
        foreach (var ally in AllyLineUp.Roster)
        {
            if (AllyLineUp.PlaceOf(ally) == 0 && AllyLineUp.Free is > 0 and var free) AllyLineUp.Set(free, ally);
            Dress(ally);
        }
        Raise(StagePlace.Next.Coins * Share);
    }

    /// <summary>The cheapest level of an ally, as long as the money lasts.</summary>
    static void Raise(double money)
    {
        saved += money;
        while (AllyLineUp.Standing.Values.Where(static ally => !HeroUpgrade.IsFull(ally)).MinBy(static ally => AllyUpgrade.Price(ally).Coins) is { } next && AllyUpgrade.Price(next).Coins is var price && price <= saved)
        {
            saved -= price;
            Player.IncreaseMoney(price, CurrencySource.Other);
            if (AllyUpgrade.Raise(next) != Refusal.None) return;
        }
    }

    static void Dress(CharacterModel ally)
    {
        var star = 1 + stars.Count(static stage => Won >= stage);
        while (ally.evolutionLevel < star && HeroUpgrade.Next(ally) is { } next)
        {
            for (var copies = 0; copies < AllyEvolution.MostMaterials; copies++) Beginning.Give(BonusItems.BonusItemType.AllyHero, ally.charID);
            var twins = Owned.listSupportCharacter.listCharacters.TakeLast(AllyEvolution.MostMaterials).ToList();
            foreach (var twin in twins) twin.evolutionLevel = ally.evolutionLevel;
            Player.IncreaseMoney(next.goldEvolution, CurrencySource.Other);
            Player.IncreaseDiamond(next.gemEvolution, CurrencySource.Other);
            if (!AllyEvolution.Evolve(ally, twins)) return;
        }
        if (HeroItems.Worn(ally, ItemType.Weapon) is null)
        {
            if (HeroItems.Better(ally, ItemType.Weapon) is null) Beginning.Give(BonusItems.BonusItemType.ItemWeapon, Gun);
            HeroItems.Wear(ally, HeroItems.Better(ally, ItemType.Weapon)!);
        }
        // Allies get what the heroes have outgrown.
        if (Daily.WeaponStar(Squad.Places) is > 2 and var outgrown) Daily.Improve(HeroItems.Worn(ally, ItemType.Weapon)!, outgrown - 1);
    }
}
