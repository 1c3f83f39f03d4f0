namespace Tolvane.QV.Online;

/// <summary>What the server doesn't have of the save.</summary>
/// <param name="Tables">Those that differ from its copy, packed.</param>
/// <param name="ProgressDigest">A digest of all that the player has done.</param>
sealed record UnsentChanges(IReadOnlyList<(Type Table, string Data, string Digest)> Tables, string ProgressDigest)
{
    /// <summary>Followed by a table's name: the digest of what the server has.</summary>
    const string SentKey = "data.";
    static readonly Stored<string> sentProgress = Stored.Computer("cloud_deeds", "");

    /// <summary>The game need only stand open for the save to change. For that nobody has to choose between two.</summary>
    public bool HasProgress => Tables.Count > 0 && ProgressDigest != sentProgress.Value;

    /// <summary>Looks at the save as it is now, beside the game: a large one takes longer than a frame.</summary>
    public static Task<UnsentChanges> FindAsync()
    {
        var save = PlayerManager.GetInstance().CurrentDatabase.Image();
        var sent = CloudTables.Uploaded.ToDictionary(
            static table => table,
            static table => Settings.Find(SentKey + table.Name)
        );
        return BackgroundWork.Run(() => Compare(save, sent));
    }

    static UnsentChanges Compare(byte[] image, Dictionary<Type, string?> sent)
    {
        using var save = new DatabaseSnapshot(image);
        var tables = new List<(Type, string, string)>();
        var deeds = "";
        foreach (var table in CloudTables.Uploaded)
        {
            var rows = save.ReadRows(table);
            var data = CloudTables.Pack(rows);
            if (MPHelper.GenMacSignature(data) is var digest && digest != sent[table])
                tables.Add((table, data, digest));
            foreach (var player in rows.OfType<PlayerDataModel>())
            {
                player.lastTimePlay = "";
                player.stamina = 0;
                player.pvpEnergy = 0;
            }
            deeds += MPHelper.GenMacSignature(string.Concat(rows.Where(Counts).Select(Json.Write)));
        }
        return new(tables, MPHelper.GenMacSignature(deeds));
    }

    /// <summary>What the player would miss in the other save: goods, heroes, and how far he has come. The rest changes by itself or by being looked at.</summary>
    static bool Counts(object row) =>
        row
            is PlayerDataModel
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
                or EndlessDBModel { lastKmGo: > 0 }
                or BossHunterDBModel
                or PVPItemDBModel
                or CraftDBModel
                or IAPStoreDBModel
                or SubscriptionDBModel
        || row is GamePropertyDB { pKey: { } key }
            && (
                key
                    is "boss.bosspoint"
                        or "luckyspin.numb"
                        or "goldenspin.numb"
                        or "event.xmas.deer"
                        or GameConstant.X2SPEED_SAVE_KEY
                        or GameConstant.AUTO_TAB
                        or GameConstant.TOUCH_SKILL
                || key.StartsWith("TreaSure.Key.", StringComparison.Ordinal)
            );

    /// <summary>The server has it now.</summary>
    public void MarkSent()
    {
        foreach (var (table, _, digest) in Tables)
            Settings.Set(SentKey + table.Name, digest);
        MarkProgressSent();
    }

    /// <summary>The server has the same game, though not to the letter.</summary>
    public void MarkProgressSent() => sentProgress.Value = ProgressDigest;

    /// <summary>What was sent before says nothing about another copy.</summary>
    public static void ForgetSent()
    {
        foreach (var table in CloudTables.Uploaded)
            Settings.Set(SentKey + table.Name, null);
        sentProgress.Value = "";
    }
}
