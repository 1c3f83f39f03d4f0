namespace Tolvane.QV.Data;

/// <summary>
/// The player's data in memory, as the rows of the save. Each row refers to its hero or item, which stores its saved
/// values in that row. The lists of heroes and items are created from the rows when they are requested.
/// </summary>
public sealed partial class PlayerModel
{
    public PlayerDataModel playerdata { get; private set; } = new();

    /// <summary>The player's main heroes by ID.</summary>
    public Dictionary<int, MainHeroesDBModel> listMainHeroesDB = [];

    /// <summary>The player's allies by roster index.</summary>
    public Dictionary<int, AllyHeroesDBModel> listAllyHeroesDB = [];

    /// <summary>The player's items by counter ID.</summary>
    public Dictionary<int, ItemsDBModel> listAllItemsDB = [];

    /// <summary>The player's recipes.</summary>
    public List<CraftDBModel> listCraftModel { get; set; } = [];

    static readonly Stored<bool> wasOpenedBefore = Stored.ForComputer("firstOpenApp", false);
    static PlayerManager Store => PlayerManager.GetInstance();

    /// <summary>Loads the player from the save. If the tutorial hasn't begun yet, creates a new player.</summary>
    public void GetPlayerData(GameConfiguration gameConfig)
    {
        playerdata = Store.GetSavePlayerDataModel();
        if (playerdata.Tutorial == 0)
            CreateNewPlayer(gameConfig);
        else
            Store.SetPlayerData(playerdata);
        playerdata.gift7day = Math.Max(0, playerdata.gift7day);
        GetPlayerSaveData();
        if (playerdata.Tutorial != 0)
            GameStageManager.GetInstance().CheckGameStage();
    }

    /// <summary>
    /// Saves <see cref="playerdata"/> if it has changed. This happens automatically at the end of each frame.
    /// </summary>
    public void SavePlayerData() => Store.SavePlayerData();

    /// <summary>Loads the player's heroes, allies, items and recipes.</summary>
    public void GetPlayerSaveData()
    {
        listCraftModel = Store.GetListCraft() ?? [];
        if (string.IsNullOrEmpty(playerdata.name))
            playerdata.name = NewPlayer.CreateGuestName();
        listMainHeroesDB = Store.GetListMainHeroes();
        listAllyHeroesDB = Store.GetListAllyHeroes();
        listAllItemsDB = Store.GetListItemsDB();
        if (playerdata.fixBug == 0)
            RefundUpgrades();
    }

    void CreateNewPlayer(GameConfiguration configuration)
    {
        NewPlayer.Initialize(playerdata, configuration);
        wasOpenedBefore.Value = true;
        Store.ResetQuestAsNew();
        Store.ResetAllyDataAsNew();
        Store.SetPlayerData(playerdata);
    }
}
