namespace Tolvane.QV.Battle;

/// <summary>
/// A won stage: counts the stars, saves the progress with all that was won, and only then shows it. So nothing is lost,
/// however the player leaves.
/// </summary>
public sealed partial class PopupWinController : BasePopup
{
    public enum PopupWinStatus { showPopup = 1, showStar, showReward, showButton }

    const int FullRate = 90, FairRate = 60;

    public int numbStar = 1;
    public PopupWinStatus curPopupStatus = PopupWinStatus.showPopup;
    LevelModel currentLevel = new();
    /// <summary>The stage's result until now.</summary>
    GameStageDBModel gameStageDBModel = new();
    bool firstWin, isBetterResult;
    /// <summary>What the drone says about it at the end.</summary>
    Action<CastleIngameController>? hint;

    static GameStageManager Stages => GameStageManager.GetInstance();

    public void ShowPopupWin()
    {
        if (EnemyWaveManager.Instance?.currentLevel is not { } level) return;
        currentLevel = level;
        gameStageDBModel = Stages.GetGameStage(level.zoneId, level.id) ?? new() { zoneID = level.zoneId, stageID = level.id };
        var rate = CastleIngameController.GetInstance()?.GetBloodPecent() ?? 0;
        numbStar = StarsFor(rate);
        firstWin = gameStageDBModel.numbStar == 0;
        isBetterResult = numbStar > gameStageDBModel.numbStar;
        curPopupStatus = PopupWinStatus.showStar;
        ShowResult(rate);
        Save2DataBase();
        GrantRewards();
        Teach();
        if (firstWin) GiveFirstWinGifts();
        Owned.SavePlayerData();
        SoundManager.PlaySound(SoundManager.YouWin);
        Run(Present());
    }

    public static int StarsFor(float percent) => percent >= FullRate ? 3 : percent > FairRate ? 2 : 1;

    IEnumerator<Wait> Present()
    {
        yield return Wait.All(ShowStarEndGame(numbStar));
        curPopupStatus = PopupWinStatus.showReward;
        ShowPage();
        Reveal(rewardObj);
        yield return Wait.All(ShowCells());
        curPopupStatus = PopupWinStatus.showButton;
        Reveal(buttonObj);
        if (hint is not null && CastleIngameController.GetInstance() is { } castle) hint(castle);
        yield return Wait.Seconds(0.2);
        GamePlayController.instance?.DestroyAllPool(false);
    }

    public void Save2DataBase()
    {
        var (won, me, store) = (gameStageDBModel, Player, PlayerManager.GetInstance());
        Advance(me, won);
        Owned.SavePlayerData();
        if (isBetterResult)
        {
            won.numbStar = numbStar;
            won.totalPlay++;
            Stages.SaveGameStage(won);
        }
        store.gameStatsDBModel.todayLevelPass++;
        store.SaveGameStats();
        store.SaveCompleteStage(currentLevel.Number);
        if (Stages.GetNextLevel(currentLevel.id, currentLevel.zoneId) is { } next && Stages.GetGameStage(next.zoneID, next.id) == null) Stages.UnlockStage(next.zoneID, next.id);
    }

    /// <summary>Winning an earlier stage again changes nothing; the tenth opens the next zone.</summary>
    public static void Advance(PlayerDataModel me, GameStageDBModel won)
    {
        if (me.zoneID < won.zoneID) (me.zoneID, me.stageID, Stages.curZonePlay) = (won.zoneID, 0, won.zoneID);
        if (me.zoneID != won.zoneID || won.stageID < me.stageID) return;
        me.stageID = won.stageID;
        if (me.stageID >= StagePlace.StagesOfZone) (me.zoneID, me.stageID) = (me.zoneID + 1, 0);
    }
}
