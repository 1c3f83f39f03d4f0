namespace Tolvane.QV.Online;

/// <summary>
/// Packs the tables of a save for the server. Each row is compressed on its own, then all of them together.
/// </summary>
public static class CloudTables
{
    const char RowSeparator = '#';

    static readonly Type[] firstTables =
    [
        typeof(CannonDBModel),
        typeof(CastleDBModel),
        typeof(CityTaxDBModel),
        typeof(EndlessDBModel),
        typeof(GamePropertyDB),
        typeof(GameStageDBModel),
        typeof(GameStatsDBModel),
        typeof(HeroCardModel),
        typeof(ItemsDBModel),
        typeof(LootBoxDBModel),
        typeof(MainHeroesDBModel),
        typeof(PlayerDataModel),
        typeof(ReSearchSkillSaveModel),
        typeof(SkillItemDBModel),
        typeof(StarRewardDBModel),
        typeof(ZoneDBModel),
        typeof(IAPStoreDBModel),
        typeof(SubscriptionDBModel),
        typeof(PvpTeamDBModel),
        typeof(PVPItemDBModel),
        typeof(PvpRankPrizeDBModel),
    ];

    /// <summary>
    /// The tables that are sent to the server, in this order. The login data is left out, because it gives access to
    /// the account.
    /// </summary>
    public static Type[] Uploaded { get; } =
    [.. firstTables.Union(PlayerTables.All).Except([typeof(PlayerSaveLoginDBModel)])];

    /// <summary>Returns the rows of a table as compressed text.</summary>
    public static string Pack(IEnumerable<object> rows) =>
        StringToolbox.Base64ZipEncodeString(
            string.Concat(rows.Select(static row => ZipDataToolbox.GetZipJsonData(row) + RowSeparator))
        );

    /// <summary>
    /// Returns the readable rows of a packed table, or null if the table isn't empty but none of its rows can be read.
    /// </summary>
    public static List<object>? Unpack(Type table, string packed)
    {
        if (packed == "")
            return [];
        try
        {
            var pieces = StringToolbox
                .Base64ZipDecodeString(packed)
                .Split(RowSeparator, StringSplitOptions.RemoveEmptyEntries);
            var rows = pieces
                .Select(piece => ZipDataToolbox.LoadZipJsonData(table.Name, piece))
                .OfType<object>()
                .ToList();
            return rows.Count > 0 || pieces.Length == 0 ? rows : null;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }
}
