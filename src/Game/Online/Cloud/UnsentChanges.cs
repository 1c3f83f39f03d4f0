using SQLite;

namespace Tolvane.QV.Online;

/// <summary>The part of the save that the server doesn't have yet.</summary>
/// <param name="Tables">The tables that differ from the server's copy, packed for sending.</param>
/// <param name="ProgressDigest">A digest of everything that the player has achieved or bought.</param>
sealed record UnsentChanges(IReadOnlyList<(Type Table, string Data, string Digest)> Tables, string ProgressDigest)
{
    /// <summary>The prefix of the settings that store the digest of each table on the server.</summary>
    const string SentKey = "data.";
    static readonly Stored<string> sentProgress = Stored.ForComputer("cloud_deeds", "");

    /// <summary>
    /// Whether the player has made progress that the server doesn't have yet. Changes that happen while the game is
    /// merely open don't count.
    /// </summary>
    public bool HasProgress => Tables.Count > 0 && ProgressDigest != sentProgress.Value;

    /// <summary>
    /// Finds the changes in the current save that the server doesn't have yet. Runs in the background, because it may
    /// take several frames.
    /// </summary>
    public static Task<UnsentChanges> FindAsync()
    {
        var save = PlayerManager.GetInstance().CurrentDatabase.Serialize();
        var sentDigests = CloudTables.RowTypes.ToDictionary(
            static table => table,
            static table => Settings.Find(SentKey + table.Name)
        );
        return BackgroundWork.Run(() => Compare(save, sentDigests));
    }

    static UnsentChanges Compare(byte[] saveImage, Dictionary<Type, string?> sentDigests)
    {
        using var save = new DatabaseSnapshot(saveImage);
        var tables = new List<(Type, string, string)>();
        var progressDigests = "";
        foreach (var table in CloudTables.RowTypes)
        {
            var rows = save.ReadRows(table);
            var data = CloudTables.Pack(rows);
            var digest = MPHelper.GenMacSignature(data);
            if (digest != sentDigests[table])
                tables.Add((table, data, digest));
            foreach (var player in rows.OfType<PlayerDataModel>())
            {
                player.lastTimePlay = "";
                player.stamina = 0;
                player.pvpEnergy = 0;
                // The game shifts all times in the save when the time zone of the computer changes.
                player.timeCoinLootBoxOpen = player.timeGemLootBoxOpen = null;
            }
            foreach (var run in rows.OfType<EndlessDBModel>())
                run.lastTimePlayEndless = null;
            // Each new day sets this back to 1.
            foreach (var subscription in rows.OfType<SubscriptionDBModel>())
                subscription.dailyBonus = 0;
            var columns = save.GetMapping(table).Columns;
            var progress = string.Concat(rows.Where(IsProgress).Select(row => FormatValues(columns, row)));
            if (progress.Length > 0)
                progressDigests += MPHelper.GenMacSignature(progress);
        }
        return new(tables, MPHelper.GenMacSignature(progressDigests));
    }

    /// <summary>
    /// Returns the names and values of a row as text, without empty values. The columns and tables that a later version
    /// of the game adds are empty at first, and must not look like progress after the update.
    /// </summary>
    static string FormatValues(TableMapping.Column[] columns, object row) =>
        string.Concat(
            columns
                .Select(column => (column.Name, Text: InvariantText.Format(column.GetValue(row))))
                .Where(static value => value.Text is not ("" or "0"))
                .Select(static value => $"{value.Name}={value.Text}\n")
        );

    /// <summary>
    /// Returns whether a row of the save is part of the player's progress, such as items, heroes and completed stages.
    /// Other rows also change without the player's actions.
    /// </summary>
    static bool IsProgress(object row) =>
        row switch
        {
            PlayerDataModel
            or ItemsDBModel
            or MainHeroesDBModel
            or AllyHeroesDBModel
            or HeroCardModel
            or SkillItemDBModel
            or CannonDBModel
            or CastleDBModel
            or ReSearchSkillSaveModel
            or GameStageDBModel
            or ZoneDBModel
            or StarRewardDBModel
            or BossHunterDBModel
            or PVPItemDBModel
            or CraftDBModel
            or IAPStoreDBModel
            or SubscriptionDBModel => true,
            EndlessDBModel run => run.lastKmGo > 0,
            GamePropertyDB { pKey: { } key } => IsProgressKey(key),
            _ => false,
        };

    static bool IsProgressKey(string key) =>
        key
            is "boss.bosspoint"
                or "luckyspin.numb"
                or "goldenspin.numb"
                or "event.xmas.deer"
                or GameConstant.X2SPEED_SAVE_KEY
                or GameConstant.AUTO_TAB
                or GameConstant.TOUCH_SKILL
        || key.StartsWith("TreaSure.Key.", StringComparison.Ordinal);

    /// <summary>
    /// Whether this computer has uploaded the save since it was loaded from the server, or since the player signed in.
    /// </summary>
    public static bool HasUploaded => Settings.Find(SentKey + nameof(PlayerDataModel)) is not null;

    /// <summary>Records that the server has received all changes in this object.</summary>
    public void MarkSent()
    {
        foreach (var (table, _, digest) in Tables)
            Settings.Set(SentKey + table.Name, digest);
        MarkProgressSent();
    }

    /// <summary>Records that the server has all progress of the player, even if minor changes are missing.</summary>
    public void MarkProgressSent() => sentProgress.Value = ProgressDigest;

    /// <summary>
    /// Forgets which tables the server has received, so that the next upload contains all of them. Call it when the
    /// save on the server has changed.
    /// </summary>
    public static void ForgetSent()
    {
        foreach (var table in CloudTables.RowTypes)
            Settings.Set(SentKey + table.Name, null);
        sentProgress.Value = "";
    }
}
