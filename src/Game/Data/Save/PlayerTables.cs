namespace Tolvane.QV.Data;

/// <summary>The tables of the player's database.</summary>
public static class PlayerTables
{
    /// <summary>
    /// The version of the save format. Increase it for each new column and each wider range of values, because an older
    /// game would drop or limit them. An older game doesn't change a newer save and asks for an update.
    /// </summary>
    /// <remarks>
    /// Saves of earlier versions must still load completely. If a new rule makes the players of a released version
    /// weaker, also convert their data in <see cref="DataService"/>.
    /// </remarks>
    public const int Version = 5;

    /// <summary>
    /// The types of all rows. Each type has its own table. Unused columns are kept, because existing saves contain
    /// them.
    /// </summary>
    public static readonly Type[] All =
    [
        typeof(AllyHeroesDBModel),
        typeof(PlayerDataModel),
        typeof(PlayerSaveLoginDBModel),
        typeof(GameStatsDBModel),
        typeof(GameStageDBModel),
        typeof(PackSaleOffDBModel),
        typeof(EventDBModel),
        typeof(BossHunterDetailModel),
        typeof(BossHunterDBModel),
        typeof(SkillItemDBModel),
        typeof(CannonDBModel),
        typeof(ItemsDBModel),
        typeof(CastleDBModel),
        typeof(StarRewardDBModel),
        typeof(CityTaxDBModel),
        typeof(MainHeroesDBModel),
        typeof(EndlessDBModel),
        typeof(HeroCardModel),
        typeof(ReSearchSkillSaveModel),
        typeof(GamePropertyDB),
        typeof(FreeStuffDBModel),
        typeof(IAPStoreDBModel),
        typeof(PvpHistoryDBModel),
        typeof(PvpStatDBModel),
        typeof(PvpTeamDBModel),
        typeof(PvpRankPrizeDBModel),
        typeof(PVPItemDBModel),
        typeof(SecretEventDBModel),
        typeof(SubscriptionDBModel),
        typeof(DailyQuestDBModel),
        typeof(CraftDBModel),
        typeof(LootBoxDBModel),
        typeof(BlackMarketDBModel),
        typeof(BonusPackDBModel),
        typeof(SpecialOfferDBModel),
        typeof(PlayerQuestData),
        typeof(ZoneDBModel),
    ];

    /// <summary>The tables with purchases and the account. They survive a reset.</summary>
    static readonly Type[] keptTables =
    [
        typeof(IAPStoreDBModel),
        typeof(SubscriptionDBModel),
        typeof(PlayerSaveLoginDBModel),
    ];

    /// <summary>
    /// Returns the type of the rows in the table with the given name, or null if the save has no such table. Use it for
    /// untrusted names, so that they can't create objects of other types.
    /// </summary>
    public static Type? FindRowType(string tableName) => Array.Find(All, type => type.Name == tableName);

    /// <summary>Deletes the player's progress from a database. Purchases and the account are kept.</summary>
    public static void ClearPlayer(Database database)
    {
        foreach (var type in All.Except(keptTables))
            database.Execute($"delete from \"{type.Name}\"");
    }
}
