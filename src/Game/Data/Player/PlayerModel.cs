namespace Tolvane.QV.Data;

/// <summary>
/// The player in memory: the rows of the save. Each leads to the hero or item that it stands for, who in turn keeps his
/// level and all else that is saved in his row; the lists are made of them when somebody asks.
/// </summary>
public sealed partial class PlayerModel
{
    public PlayerDataModel playerdata { get; private set; } = new();

    /// <summary>Owned main heroes by charID.</summary>
    public Dictionary<int, MainHeroesDBModel> listMainHeroesDB = [];

    /// <summary>Owned allies by their place in the roster.</summary>
    public Dictionary<int, AllyHeroesDBModel> listAllyHeroesDB = [];

    /// <summary>Owned items by counterID.</summary>
    public Dictionary<int, ItemsDBModel> listAllItemsDB = [];

    public List<CraftDBModel> listCraftModel { get; set; } = [];

    static readonly Stored<bool> opened = Stored.Computer("firstOpenApp", false);
    static PlayerManager Store => PlayerManager.GetInstance();

    /// <summary>Loads the stored player; until the tutorial has begun, starts a new one.</summary>
    public void GetPlayerData(GameConfiguration gameConfig)
    {
        playerdata = Store.GetSavePlayerDataModel();
        if (playerdata.Tutorial == 0)
            StartNew(gameConfig);
        else
            Store.SetPlayerData(playerdata);
        playerdata.gift7day = Math.Max(0, playerdata.gift7day);
        GetPlayerSaveData();
        if (playerdata.Tutorial != 0)
            GameStageManager.GetInstance().CheckGameStage();
    }

    public void SavePlayerData() => Store.SavePlayerData();

    /// <summary>Reads everything owned.</summary>
    public void GetPlayerSaveData()
    {
        listCraftModel = Store.GetListCraft() ?? [];
        if (string.IsNullOrEmpty(playerdata.name))
        {
            playerdata.name = NewPlayer.CreateGuestName();
            SavePlayerData();
        }
        listMainHeroesDB = Store.GetListMainHeroes();
        listAllyHeroesDB = Store.GetListAllyHeroes();
        listAllItemsDB = Store.GetListItemsDB();
        if (playerdata.fixBug == 0)
            RefundUpgrades();
    }

    void StartNew(GameConfiguration start)
    {
        NewPlayer.Initialize(playerdata, start);
        opened.Value = true;
        Store.ResetQuestAsNew();
        Store.ResetAllyDataAsNew();
        Store.SetPlayerData(playerdata);
        SavePlayerData();
    }
}
