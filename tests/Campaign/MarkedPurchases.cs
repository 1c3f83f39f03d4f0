namespace Tolvane.QV.Campaign;

/// <summary>
/// The purchases of a player who buys only what has a mark at that moment. This shows whether the marks are good advice.
/// </summary>
static class MarkedPurchases
{
    /// <summary>Fills the empty places of the squad, but never replaces a hero.</summary>
    public static void FillSquad()
    {
        while (Squad.CanAddHero)
            Squad.SetHero(
                Squad.Members.Count(),
                Squad.OwnedHeroes.First(static hero => !Squad.Members.Contains(hero)).charID
            );
    }

    /// <summary>Buys one upgrade after another until no mark is left.</summary>
    public static void BuyAll()
    {
        while (UpgradeHero() || UpgradeGun() || ImproveCastle() || UnlockCannon() || ImprovePerks()) { }
    }

    static bool UpgradeHero() =>
        Squad.Members.OrderBy(HeroUpgrade.GetLevelPrice).Any(static hero => UpgradeSkill(hero) || LevelUp(hero));

    static bool UpgradeSkill(CharacterModel hero) =>
        hero.skillList.Find(skill => HeroUpgrade.ShouldUpgradeSkill(hero, skill)) is { } skill
        && HeroUpgrade.UpgradeSkill(hero, skill) == UpgradeRefusal.None;

    static bool LevelUp(CharacterModel hero) =>
        HeroUpgrade.CanLevelUp(hero) && HeroUpgrade.LevelUpWithCoins(hero) == UpgradeRefusal.None;

    static bool UpgradeGun() =>
        HeroEquipment.GunsToUpgrade.MinBy(static gun => gun.NextLevelPrice) is { } gun
        && ItemUpgrade.LevelUpWithScrap(gun) is null;

    static bool ImproveCastle()
    {
        if (!HasMark(Feature.Upgrade))
            return false;
        if (!AllyLineUp.CanAddAlly)
            return CastleUpgrade.LevelUp() == UpgradeRefusal.None;
        AllyLineUp.SetAlly(
            AllyLineUp.FirstEmptySlot,
            AllyLineUp.OwnedAllies.First(static ally => AllyLineUp.FindSlot(ally) == 0)
        );
        return true;
    }

    static bool UnlockCannon() =>
        HasMark(Feature.Cannons) && CannonUpgrade.Unlock(CannonUpgrade.NextToUnlock!) == UpgradeRefusal.None;

    static bool ImprovePerks() =>
        HasMark(Feature.Research)
        && (
            PerkUpgrade.CanLearn ? LearnPerk() : PerkUpgrade.LevelUp(PerkUpgrade.SuggestedPerk!) == UpgradeRefusal.None
        );

    /// <summary>Uses a draw and learns one of the perks, for VIP tokens if the research points don't suffice.</summary>
    static bool LearnPerk()
    {
        ReRollPerkDBAssetData.SetReRollPerk(ReRollPerkDBAssetData.GetNumbRerollPerk() - 1);
        var perk = PerkPurchases.DrawPerk();
        return PerkUpgrade.Learn(perk) == UpgradeRefusal.None
            || PerkUpgrade.LearnWithVipTokens(perk) == UpgradeRefusal.None;
    }

    /// <summary>Returns whether the home screen has a mark that leads to a feature.</summary>
    public static bool HasMark(Feature feature) =>
        HomeEntries.Find(feature) is { IsAvailable: true } entry
        && (entry.GetClaimableCount() > 0 || entry.CanAffordUpgrade());
}
