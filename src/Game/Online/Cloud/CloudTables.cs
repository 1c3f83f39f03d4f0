namespace Tolvane.QV.Online;

/// <summary>The player's tables as they travel: each row packed by itself, all of them together once more.</summary>
public static class CloudTables
{
    const char RowSeparator = '#';

    static readonly Type[] first =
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

    /// <summary>In the order of their transfer. The login stays at home: it opens the very account that the copies lie in.</summary>
    public static Type[] Uploaded { get; } =
    [.. first.Union(PlayerTables.All).Except([typeof(PlayerSaveLoginDBModel)])];

    public static string Pack(IEnumerable<object> rows) =>
        StringToolbox.Base64ZipEncodeString(
            string.Concat(rows.Select(static row => ZipDataToolbox.GetZipJsonData(row) + RowSeparator))
        );

    /// <summary>The rows that can be read; null when there should be some and none can.</summary>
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
