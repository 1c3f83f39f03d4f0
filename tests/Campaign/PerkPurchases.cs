namespace Tolvane.QV.Campaign;

/// <summary>
/// The purchases of perks, the most useful ones first. If <see cref="BalanceWatcher.HasTypicalProgress"/> is set, the player has the
/// typical perks of the stage instead.
/// </summary>
static class PerkPurchases
{
    /// <summary>The typical number of perks by stage, and their typical level.</summary>
    static readonly (int, float)[] perks = [(35, 1), (50, 5), (94, 7), (173, 14), (330, 18)],
        levels = [(35, 1), (50, 10), (94, 22), (173, 31), (330, 52)];

    /// <summary>
    /// The perk IDs from the most to the least useful. A few less useful perks are early in the list, because players
    /// choose from random draws. Perks that are missing here are learned last.
    /// </summary>
    static readonly int[] order = [2, 6, 1, 4, 15, 5, 10, 9, 13, 11, 3, 14, 7, 12, 8, 16, 17, 18];

    static int StagesWon => StageId.NextToPlay.Number - 1;

    /// <summary>Learns and upgrades perks.</summary>
    public static void BuyPerks()
    {
        if (!Features.IsUnlocked(Feature.Research))
            return;
        if (!BalanceWatcher.HasTypicalProgress)
        {
            while (Spend()) { }
            return;
        }
        var level = TypicalProgress.Interpolate(StagesWon, levels);
        foreach (
            var perk in order
                .Take(TypicalProgress.Interpolate(StagesWon, perks))
                .Select(static id => GameAssetDataManager.GetInstance().GetReSearchSkillWithID(id)!)
        )
        {
            if (!PerkUpgrade.IsLearned(perk) && !Pay(PerkUpgrade.GetLearnPrice(), () => PerkUpgrade.Learn(perk)))
                return;
            var own = PerkUpgrade.Learned.First(own => own.skillID == perk.skillID);
            while (own.curLevel < level && Pay(PerkUpgrade.GetLevelPrice(own), () => PerkUpgrade.LevelUp(own))) { }
        }
    }

    /// <summary>
    /// Learns a new perk if the player has enough points or tickets, or else buys a cheap perk level. Returns whether
    /// anything was bought.
    /// </summary>
    static bool Spend()
    {
        const double Change = 0.1;
        if (
            !PerkUpgrade.HasLearnedAll
            && (
                Player.reSearchPoint >= PerkUpgrade.GetLearnPrice()
                || Player.goldenStar >= GameConstant.vipTokenUnlockPerk
            )
        )
        {
            var drawn = DrawPerk();
            return PerkUpgrade.Learn(drawn) == UpgradeRefusal.None
                || PerkUpgrade.LearnWithVipTokens(drawn) == UpgradeRefusal.None;
        }
        return PerkUpgrade
            .Learned.Where(static perk =>
                PerkUpgrade.HasLearnedAll || PerkUpgrade.GetLevelPrice(perk) <= Change * PerkUpgrade.GetLearnPrice()
            )
            .OrderBy(PerkUpgrade.GetLevelPrice)
            .ToList()
            .Exists(static perk => PerkUpgrade.LevelUp(perk) == UpgradeRefusal.None);
    }

    /// <summary>Returns the most useful perk of a random draw.</summary>
    public static ReSearchSkillModel DrawPerk()
    {
        var drawn = new List<ReSearchSkillModel>();
        GameAssetDataManager.GetInstance().GetListRollResearchSkill(drawn, PerkUpgrade.PerksPerDraw);
        // The index of a missing perk is −1, which becomes the highest number.
        return drawn.MinBy(static perk => (uint)Array.IndexOf(order, perk.skillID))!;
    }

    static bool Pay(double price, Func<UpgradeRefusal> buy)
    {
        BalanceWatcher.Add(researchPoints: price);
        return buy() == UpgradeRefusal.None;
    }

    /// <summary>
    /// Returns the share that perks add to the damage of these heroes. For example, 0.5 means 50 % more.
    /// </summary>
    public static double GetDamageGain(IEnumerable<CharacterModel> team)
    {
        var all = 0.0;
        var without = 0.0;
        foreach (var loadout in team.Select(Loadout.FromHero))
        {
            all += GetDamagePerSecond(loadout);
            without += GetDamagePerSecond(loadout with { Perks = new([]) });
        }
        return all / without - 1;
    }

    static double GetDamagePerSecond(Loadout loadout)
    {
        var hero = new HeroData();
        hero.SetLoadout(loadout);
        return hero.GetHeroDamage() * hero.GetHeroAtkRate();
    }
}
