namespace Tolvane.QV.Data;

/// <summary>
/// The access point to the design data, the player's data and everything else that must survive a change of scene.
/// </summary>
public sealed partial class GameDataManager
{
    public const string HomeScene = "HomeScene2";
    public const string PVPScene = "PvpScene";
    public const string EndlessScene = "Endless2";
    public readonly string SplashScene = "Splash";
    public readonly string TutorialScene = "TutorialScene";

    /// <summary>
    /// The battle that the player has chosen, is fighting or has just left. The home screen uses it to return to the
    /// right page, and then sets it to null.
    /// </summary>
    public ChosenBattle? Battle { get; set; }

    /// <summary>The kind of <see cref="Battle"/>, or the campaign if there is none.</summary>
    public GamePlayType gamePlayType => Battle?.Type ?? GamePlayType.Campain;

    /// <summary>The stage of <see cref="Battle"/>, or null.</summary>
    public LevelSaveModel? curLevelSelect => Battle?.Level;

    /// <summary>The waves of <see cref="Battle"/>, or null.</summary>
    public LevelModel? levelSelect => Battle?.StageDesign;

    /// <summary>The difficulty of the boss event, from 1. 0 in other battles.</summary>
    public int bossTier => Battle?.BossTier ?? 0;

    /// <summary>The ID of the hero that the player tries out, or 0 if the battle isn't a trial.</summary>
    public int trialTestHero => Battle?.TrialHeroId ?? 0;

    public PlayerModel playerData = new();

    /// <summary>
    /// The items, allies and recipes that the player hasn't looked at yet. Items are stored by counter ID, allies by
    /// roster index and recipes by ID.
    /// </summary>
    public List<int> listNewItemID = [],
        listNewAlliesID = [],
        listNewRecipeID = [];

    /// <summary>The tab that the home screen shows when it opens.</summary>
    public Tabbar lastTabSelect = Tabbar.Fight;

    /// <summary>Whether a tutorial is running. Other prompts and the back key are ignored until it ends.</summary>
    public bool onTutorial;

    /// <summary>Returns the shared instance. The first call loads the design data and the player.</summary>
    public static GameDataManager GetInstance()
    {
        if (Singletons.Find<GameDataManager>() is { } hub)
            return hub;
        hub = Singletons.Set(new GameDataManager());
        hub.GetGameData();
        hub.LoadPlayer();
        return hub;
    }

    /// <summary>Creates and loads a new instance over several frames, so that the splash screen keeps moving.</summary>
    public static IEnumerator<Wait> GameDataManagerGetDataStart()
    {
        var hub = Singletons.Set(new GameDataManager());
        yield return Wait.EndOfFrame;
        hub.GetGameData();
        yield return Wait.Frame;
        hub.LoadPlayer();
        yield return Wait.Frame;
    }

    void LoadPlayer()
    {
        playerData = new();
        playerData.GetPlayerData(gameConfig);
    }
}
