using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>
/// What every new player owns. The amounts stand in game_configuration.json; a hero follows with the end of the first battle.
/// </summary>
public static class NewPlayer
{
    const string ConfigurationPath = "game_configuration";

    /// <summary>Gives a save what it lacks: all of it when it is new, else what a later version has added.</summary>
    internal static void AddMissingRows(Database save)
    {
        try
        {
            var start = FileUtils.LoadJsonFile<GameConfiguration>(ConfigurationPath);
            foreach (var (name, rows) in start.firstRows)
            {
                var table =
                    PlayerTables.Find(name)
                    ?? throw new InvalidDataException($"{ConfigurationPath}: no table is called {name}");
                if (save.ExecuteScalar<int>($"select count(*) from \"{table.Name}\"") == 0)
                    save.InsertAll(
                        rows.Select(row => Json.Read(table, row.GetRawText(), $"{ConfigurationPath}, {name}"))
                    );
            }
            foreach (var (key, value) in start.firstValues)
                if (save.Find<GamePropertyDB>(key) == null)
                    save.Insert(new GamePropertyDB { pKey = key, pValue = InvariantText.Format(value) });
        }
        // Without the list only its features are missing.
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Log.Error(e.Message);
        }
    }

    internal static void Initialize(PlayerDataModel player, GameConfiguration start)
    {
        player.money = start.initialCoins;
        player.diamond = start.initialDiamond;
        player.stamina = start.initialEnergy;
        player.level = start.initialLevel;
        player.vipLevel = start.initialViplevel;
        player.mainHero = start.firstHero;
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
