using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>
/// Creates the data of a new player from <c>game_configuration.json</c>. The first hero is added later, after the first
/// battle.
/// </summary>
public static class NewPlayer
{
    const string ConfigurationPath = "game_configuration";

    /// <summary>
    /// Adds the initial rows and values that a save lacks, because the player is new or the save comes from an earlier
    /// version of the game.
    /// </summary>
    internal static void AddMissingRows(Database save)
    {
        try
        {
            var configuration = FileUtils.LoadJsonFile<GameConfiguration>(ConfigurationPath);
            foreach (var (name, rows) in configuration.firstRows)
            {
                var table =
                    PlayerTables.FindRowType(name)
                    ?? throw new InvalidDataException($"{ConfigurationPath}: unknown table \"{name}\"");
                if (save.ExecuteScalar<int>($"select count(*) from \"{table.Name}\"") == 0)
                    save.InsertAll(
                        rows.Select(row => Json.Read(table, row.GetRawText(), $"{ConfigurationPath}, {name}"))
                    );
            }
            foreach (var (key, value) in configuration.firstValues)
                if (save.Find<GamePropertyDB>(key) == null)
                    save.Insert(new GamePropertyDB { pKey = key, pValue = InvariantText.Format(value) });
        }
        // The game still works without these rows. Only the features that need them are missing.
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Log.Error($"Cannot add the initial rows of a player: {e.Message}");
        }
    }

    /// <summary>Sets the initial balances and counters of a new player.</summary>
    internal static void Initialize(PlayerDataModel player, GameConfiguration configuration)
    {
        player.money = configuration.initialCoins;
        player.diamond = configuration.initialDiamond;
        player.stamina = configuration.initialEnergy;
        player.level = configuration.initialLevel;
        player.vipLevel = configuration.initialViplevel;
        player.mainHero = configuration.firstHero;
        player.id = player.loginDay = player.zoneID = player.fixBug = 1;
        player.stageID = player.gift7day = 0;
        player.Quest = player.DailyQuest = "";
        player.ResetFreeBoxes();
        player.lastTimePlay = SavedDate.Format(Now);
        player.name = CreateGuestName();
    }

    internal static string CreateGuestName() =>
        string.Create(CultureInfo.InvariantCulture, $"Guest {GameRandom.Range(1, 9_999_999)}");
}
