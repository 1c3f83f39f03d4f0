using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>The player in memory: the rows of the save and the heroes and items that they stand for.</summary>
public sealed partial class PlayerModel
{
    public PlayerDataModel playerdata { get; private set; } = new();

    /// <summary>Owned main heroes by charID.</summary>
    public Dictionary<int, MainHeroesDBModel> listMainHeroesDB = [];
    /// <summary>Owned allies by their place in the roster.</summary>
    public Dictionary<int, AllyHeroesDBModel> listAllyHeroesDB = [];
    /// <summary>Owned items by counterID.</summary>
    public Dictionary<int, ItemsDBModel> listAllItemsDB = [];

    public ListCharacter listMainCharacter { get; set; } = new();
    public ListCharacter listSupportCharacter { get; set; } = new();
    public List<CraftDBModel> listCraftModel { get; set; } = [];

    static readonly Stored<bool> opened = Stored.Computer("firstOpenApp", false);
    static PlayerManager Store => PlayerManager.GetInstance();

    /// <summary>Loads the stored player; until the tutorial has begun, starts a new one.</summary>
    public void GetPlayerData(GameConfiguration gameConfig)
    {
        playerdata = Store.GetSavePlayerDataModel();
        if (playerdata.Tutorial == 0) StartNew(gameConfig);
        else Store.SetPlayerData(playerdata);
        playerdata.gift7day = Math.Max(0, playerdata.gift7day);
        GetPlayerSaveData();
        if (playerdata.Tutorial != 0) GameStageManager.GetInstance().CheckGameStage();
    }

    public void SavePlayerData() => Store.SavePlayerData();

    /// <summary>Builds everything owned from the stored rows and the design.</summary>
    public void GetPlayerSaveData()
    {
        listCraftModel = Store.GetListCraft() ?? [];
        if (string.IsNullOrEmpty(playerdata.name))
        {
            playerdata.name = GuestName();
            SavePlayerData();
        }
        LoadMainHeroes();
        if (playerdata.fixBug == 0) RepayUpgrades();
        LoadAllies();
        LoadItems();
    }

    public void ResetData()
    {
        Store.ResetData();
        MainThreadDispatcher.Instance.Finish();
        Store.SetPlayerData(playerdata);
        GetDataStartGame();
        MainThreadDispatcher.Instance.Finish();
        GetPlayerSaveData();
    }

    /// <summary>Gives the first hero, as at the start of a game.</summary>
    public void GetDataStartGame()
    {
        if (Game.GetMainHeroWithId(1) is not { } design) return;
        var row = new MainHeroesDBModel { charID = 1, level = 1, evolutionLevel = 1, enlessLevel = 1 };
        row.SetListSkill();
        Store.SaveMainHeroes(row);
    }

    void StartNew(GameConfiguration start)
    {
        var player = playerdata;
        (player.money, player.diamond, player.stamina) = (start.initialCoins, start.initialDiamond, start.initialEnergy);
        (player.level, player.vipLevel) = (start.initialLevel, start.initialViplevel);
        player.id = player.mainHero = player.loginDay = player.zoneID = player.fixBug = 1;
        player.stageID = player.gift7day = 0;
        player.Quest = player.DailyQuest = "";
        player.lastTimePlay = SavedDate.Text(Device.Now);
        player.name = GuestName();
        opened.Value = true;
        Store.ResetQuestAsNew();
        Store.ResetAllyDataAsNew();
        Store.SetPlayerData(player);
        SavePlayerData();
    }

    static string GuestName() => string.Create(CultureInfo.InvariantCulture, $"Guest {Chance.Range(1, 9_999_999)}");
}
