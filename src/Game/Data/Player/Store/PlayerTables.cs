namespace Tolvane.QV.Data;

/// <summary>The row classes of the player's database and what a new one holds.</summary>
public static class PlayerTables
{
    /// <summary>
    /// Grows with every new column and every wider range: an older game would forget the one and cut the other. It then leaves the save
    /// as it is and asks for an update. Saves of earlier versions must still open whole: once a version is released, a change of the
    /// rules that makes its players weaker also converts what they have, where <see cref="DataService"/> adapts old rows.
    /// </summary>
    public const int Version = 5;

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

    /// <summary>What was paid for, and whose it is.</summary>
    static readonly Type[] keptTables =
    [
        typeof(IAPStoreDBModel),
        typeof(SubscriptionDBModel),
        typeof(PlayerSaveLoginDBModel),
    ];

    /// <summary>Rows that come from outside name their class; no other class is ever made from such a name.</summary>
    public static Type? Find(string name) => Array.Find(All, type => type.Name == name);

    /// <summary>Makes room for a new player, who keeps what was paid for.</summary>
    public static void ClearPlayer(Database database)
    {
        foreach (var type in All.Except(keptTables))
            database.Execute($"delete from \"{type.Name}\"");
    }
}
