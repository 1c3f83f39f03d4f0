namespace Tolvane.QV.Data;

public sealed partial class PlayerManager
{
    /// <summary>The player's row, or null if it isn't loaded yet.</summary>
    public PlayerDataModel? playerdata { get; private set; }

    /// <summary>A copy of the player's row with the values that were last saved.</summary>
    PlayerDataModel savedPlayer = new();
    PlayerSaveLoginDBModel? _playerSaveLoginDBModel;
    GameStatsDBModel? _gameStatsDBModel;

    /// <summary>The account that the save is linked to.</summary>
    public PlayerSaveLoginDBModel playerSaveLoginDBModel => _playerSaveLoginDBModel ??= GetPlayerSaveLoginDBModel();

    /// <summary>The player's statistics.</summary>
    public GameStatsDBModel gameStatsDBModel => _gameStatsDBModel ??= GetGameStatsDBModel();

    /// <summary>Returns the player's row in the database, or an empty row at the first start.</summary>
    public PlayerDataModel GetSavePlayerDataModel() => ds.connection.Table<PlayerDataModel>().FirstOrDefault() ?? new();

    /// <summary>Sets the player's row and loads the quest data that belongs to it.</summary>
    public void SetPlayerData(PlayerDataModel _player)
    {
        playerdata = _player;
        UpdateQuestClaimList();
        UpdateDailyQuestClaimList();
        UpdateQuestDatabase();
        if (ds.connection.Table<PlayerDataModel>().Count() == 0)
            ds.connection.Insert(_player);
        savedPlayer = GetSavePlayerDataModel();
    }

    /// <summary>
    /// Saves the player's row if it has changed. This happens automatically at the end of each frame.
    /// </summary>
    public void SavePlayerData()
    {
        if (playerdata is not { } player || player == savedPlayer)
            return;
        // This time changes regularly, and no screen shows it.
        if (player != savedPlayer with { lastTimePlay = player.lastTimePlay })
            PlayerEvents.Instance.RaiseMoneyChanged();
        savedPlayer = player with { };
        SaveRow(player);
    }

    /// <summary>Writes only the given columns of the player's row.</summary>
    /// <param name="_data">The new values by the name of the column.</param>
    public void SavePlayerData(Dictionary<string, object> _data)
    {
        ArgumentNullException.ThrowIfNull(_data);
        var columns = ds.connection.GetMapping<PlayerDataModel>();
        if (_data.Keys.FirstOrDefault(name => columns.FindColumn(name) == null) is { } unknown)
            throw new ArgumentException($"Unknown column \"{unknown}\"", nameof(_data));
        if (playerdata is not { } player)
            return;
        pendingWrites.Enqueue(() =>
        {
            foreach (var (name, value) in _data)
                ds.connection.Execute($"update PlayerDataModel set \"{name}\" = ? where id = ?", value, player.id);
        });
    }

    public PlayerSaveLoginDBModel GetPlayerSaveLoginDBModel() =>
        ds.connection.Table<PlayerSaveLoginDBModel>().FirstOrDefault() ?? new();

    public void SavePlayerSaveLoginDBModel() => SaveRow(playerSaveLoginDBModel);

    public GameStatsDBModel GetGameStatsDBModel() =>
        ds.connection.Table<GameStatsDBModel>().FirstOrDefault() ?? new() { id = 1, dayActive = 1 };

    public void SaveGameStats()
    {
        if (_gameStatsDBModel != null)
            SaveRow(_gameStatsDBModel);
    }

    /// <summary>Loads the account and the statistics. Call <see cref="SetPlayerData"/> first.</summary>
    public void GetPlayerData()
    {
        _playerSaveLoginDBModel = GetPlayerSaveLoginDBModel();
        _gameStatsDBModel = GetGameStatsDBModel();
        _gameStatsDBModel.dayActive = Math.Max(_gameStatsDBModel.dayActive, playerdata?.loginDay ?? 0);
    }
}
