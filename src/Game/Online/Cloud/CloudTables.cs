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
    /// The row types of all tables that are uploaded to the server, in the order of the upload. The account isn't
    /// uploaded, because its data must stay secret.
    /// </summary>
    public static Type[] RowTypes { get; } =
    [.. firstTables.Union(PlayerTables.All).Except([typeof(PlayerSaveLoginDBModel)])];

    /// <summary>
    /// Returns the rows of a table as compressed text, as the server stores them. <see cref="Unpack"/> converts the
    /// text back.
    /// </summary>
    public static string Pack(IEnumerable<object> rows) =>
        StringToolbox.Base64ZipEncodeString(
            string.Concat(rows.Select(static row => ZipDataToolbox.GetZipJsonData(row) + RowSeparator))
        );

    /// <summary>
    /// Returns the readable rows of a table that <see cref="Pack"/> has compressed. Returns null if
    /// <paramref name="packedRows"/> is damaged or none of its rows can be read.
    /// </summary>
    public static List<object>? Unpack(Type rowType, string packedRows)
    {
        if (packedRows == "")
            return [];
        try
        {
            var pieces = StringToolbox
                .Base64ZipDecodeString(packedRows)
                .Split(RowSeparator, StringSplitOptions.RemoveEmptyEntries);
            var rows = pieces
                .Select(piece => ZipDataToolbox.LoadZipJsonData(rowType.Name, piece))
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
