namespace Tolvane.QV.Data;

/// <summary>Where every screen and battle asks for the design and the player, and what outlives a change of scene.</summary>
public sealed partial class GameDataManager
{
    public const string HomeScene = "HomeScene2";
    public const string PVPScene = "PvpScene";
    public const string EndlessScene = "Endless2";
    public readonly string SplashScene = "Splash";
    public readonly string TutorialScene = "TutorialScene";

    /// <summary>What is fought next or now. Who comes home finds here where he was, until its page has opened.</summary>
    public ChosenBattle? Battle { get; set; }

    /// <summary>Short for those who only want to know its kind, its waves, or who goes.</summary>
    public GamePlayType gamePlayType => Battle?.Type ?? GamePlayType.Campain;
    public LevelSaveModel? curLevelSelect => Battle?.Level;
    public LevelModel? levelSelect => Battle?.LevelDesign;
    public int bossTier => Battle?.BossTier ?? 0;
    public int trialTestHero => Battle?.TrialHeroId ?? 0;

    public PlayerModel playerData = new();

    /// <summary>What the player has not looked at yet: items by counterID, allies by place in the roster, recipes by id.</summary>
    public List<int> listNewItemID = [],
        listNewAlliesID = [],
        listNewRecipeID = [];

    /// <summary>Where who comes home finds himself.</summary>
    public Tabbar lastTabSelect = Tabbar.Fight;
    public bool onTutorial;

    /// <summary>The hub; the first caller loads all design data and the player.</summary>
    public static GameDataManager GetInstance()
    {
        if (Singletons.Find<GameDataManager>() is { } hub)
            return hub;
        hub = Singletons.Set(new GameDataManager());
        hub.GetGameData();
        hub.LoadPlayer();
        return hub;
    }

    /// <summary>Builds a new hub in steps, so that the splash scene keeps moving.</summary>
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
