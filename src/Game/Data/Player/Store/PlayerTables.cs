using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The row classes of the player's database and what a new one holds.</summary>
static class PlayerTables
{
    static readonly Type[] all =
    [
        typeof(AllyHeroesDBModel), typeof(PlayerDataModel), typeof(PlayerSaveLoginDBModel), typeof(GameStatsDBModel), typeof(GameStageDBModel),
        typeof(PackSaleOffDBModel), typeof(EventDBModel), typeof(BossHunterDetailModel), typeof(BossHunterDBModel), typeof(SkillItemDBModel),
        typeof(CannonDBModel), typeof(ItemsDBModel), typeof(CastleDBModel), typeof(StarRewardDBModel), typeof(CityTaxDBModel),
        typeof(MainHeroesDBModel), typeof(EndlessDBModel), typeof(HeroCardModel), typeof(ReSearchSkillSaveModel), typeof(GamePropertyDB),
        typeof(FreeStuffDBModel), typeof(IAPStoreDBModel), typeof(PvpHistoryDBModel), typeof(PvpStatDBModel), typeof(PvpTeamDBModel),
        typeof(PvpRankPrizeDBModel), typeof(PVPItemDBModel), typeof(SecretEventDBModel), typeof(SubscriptionDBModel), typeof(DailyQuestDBModel),
        typeof(CraftDBModel), typeof(LootBoxDBModel), typeof(BlackMarketDBModel), typeof(BonusPackDBModel), typeof(SpecialOfferDBModel),
        typeof(PlayerQuestData), typeof(ZoneDBModel),
    ];

    /// <summary>What was paid for, and whose it is.</summary>
    static readonly Type[] lasting = [typeof(IAPStoreDBModel), typeof(SubscriptionDBModel), typeof(PlayerSaveLoginDBModel)];

    /// <summary>Rows that come from outside name their class; no other class is ever made from such a name.</summary>
    public static Type? Find(string name) => Array.Find(all, type => type.Name == name);

    /// <summary>Adds what the database lacks, whatever version wrote it.</summary>
    public static void Prepare(Database database)
    {
        foreach (var type in all) Guarded(type.Name, () => Create(database, type));
        if (database.ExecuteScalar<int>("pragma user_version") > 0) return;
        Guarded(FirstRows.Path, () =>
        {
            FirstRows.Insert(database);
            database.Execute("pragma user_version = 1");
        });
    }

    /// <summary>Empties all but the lasting tables; the first rows come back when the database is next opened.</summary>
    public static void Forget(Database database)
    {
        foreach (var type in all.Except(lasting)) database.Execute($"delete from \"{type.Name}\"");
        database.Execute("pragma user_version = 0");
    }

    /// <summary>A table that cannot be made costs its own feature, not the others.</summary>
    static void Guarded(string what, Action work)
    {
        try
        {
            work();
        }
        catch (Exception e) when (e is SQLiteException or IOException or InvalidDataException or NotSupportedException)
        {
            Log.Error($"{what}: {e.Message}");
        }
    }

    static void Create(Database database, Type type)
    {
        var key = database.GetMapping(type).PK.Name;
        var columns = database.GetTableInfo(type.Name);
        // SQLite adds no key columns to a table; a plain one lets the old rows be read.
        if (columns.Count > 0 && columns.All(column => column.Name != key))
            database.Execute($"alter table \"{type.Name}\" add column \"{key}\"");
        database.CreateTable(type);
    }
}
