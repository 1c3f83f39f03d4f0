namespace Tolvane.QV.Home;

public sealed partial class SplashController
{
    const int FirstLessonsDone = 3;
    const int CannonLesson = 8;
    const int LessonsDone = 9;
    const int ExperiencedAfterDays = 3;

    /// <summary>Whether a tutorial continues on another screen. Only reset here and never read.</summary>
    static readonly Stored<bool> readyTutorial = Stored.ForPlayer("ReadyTutorial", false);

    static bool IsFirstRun => Player.Tutorial == 0 && Owned.listMainCharacter.listCharacters.Count == 0;
    static bool MustChooseHero => Player is { Tutorial: 1, stageID: <= 1, zoneID: 1 } && !ChoseHeroUI.HasChosen.Value;

    void Finish()
    {
        if (IsFirstRun)
            StartFirstLesson();
        else
            ShowStart();
    }

    void StartFirstLesson()
    {
        Player.lastTimePlay = SavedDate.Format(_timeNow);
        Player.loginDay = PlayerManager.GetInstance().gameStatsDBModel.dayActive = 1;
        BattleMode.Start(new FirstBattleMode());
    }

    void ShowStart()
    {
        SkipTutorialsIfExperienced(Player);
        view.ShowStartButton();
        OfferHeroChoice();
    }

    /// <summary>
    /// Marks the remaining tutorials as completed if the player has played for at least three days and has unlocked the
    /// second hero. Never skips the first tutorials, which contain gifts, or the one about the cannons, which is due
    /// as soon as they are unlocked.
    /// </summary>
    public static void SkipTutorialsIfExperienced(PlayerDataModel player)
    {
        if (
            player is { loginDay: >= ExperiencedAfterDays, Tutorial: >= FirstLessonsDone and < CannonLesson }
            && player.StagesWon >= Features.GetRequiredStages(Feature.SecondHero)
        )
        {
            MissedTutorials.Apply();
            player.Tutorial = LessonsDone;
            player.readyTutorial = 0;
        }
        if (player.Tutorial < LessonsDone)
            return;
        readyTutorial.Value = false;
        // In earlier versions, a skipped tutorial stayed marked as due. Each victory would then lead to the home screen.
        if (player.StagesWon < Features.GetRequiredStages(Feature.Research))
            player.readyTutorial = 0;
    }

    /// <summary>
    /// Opens the popup in which a new player chooses the first hero, if that hasn't been done yet. Returns whether the
    /// popup was opened.
    /// </summary>
    bool OfferHeroChoice()
    {
        if (MustChooseHero)
            PopupManager.Open<ChoseHeroUI>();
        return MustChooseHero;
    }

    public void OnButtonStartClick()
    {
        if (!SaveChoice.TryOpenNewerSave() && !OfferHeroChoice())
            GotoScene(GameDataManager.HomeScene);
    }
}
