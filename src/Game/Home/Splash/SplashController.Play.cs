namespace Tolvane.QV.Home;

public sealed partial class SplashController
{
    const int FirstLessonsDone = 3;
    const int LessonsDone = 9;
    const int LearnedByDay = 3;

    /// <summary>For lessons that go on over several screens.</summary>
    static readonly Stored<bool> readyTutorial = Stored.Player("ReadyTutorial", false);

    static bool IsFirstRun => Player.Tutorial == 0 && Owned.listMainCharacter.listCharacters.Count == 0;
    static bool MustChooseHero => Player is { Tutorial: 1, stageID: <= 1, zoneID: 1 } && !ChoseHeroUI.Chosen.Value;

    void Finish()
    {
        if (IsFirstRun)
            StartFirstLesson();
        else
            OfferStart();
    }

    void StartFirstLesson()
    {
        Player.lastTimePlay = SavedDate.Text(_timeNow);
        Player.loginDay = PlayerManager.GetInstance().gameStatsDBModel.dayActive = 1;
        PlayerManager.GetInstance().SavePlayerData();
        BattleMode.Start(new FirstBattleMode());
    }

    void OfferStart()
    {
        SkipOldLessons(Player);
        if (Player.diamond < 0)
            Player.diamond = 100;
        view.ShowStart();
        OfferHero();
    }

    /// <summary>Whoever has played for days needs no more lessons. Those of the first zone come with gifts, so he still gets them.</summary>
    public static void SkipOldLessons(PlayerDataModel player)
    {
        if (
            player is { loginDay: >= LearnedByDay, Tutorial: >= FirstLessonsDone and < LessonsDone }
            && player.Progress >= Opens.At(Feature.SecondHero)
        )
            player.Tutorial = LessonsDone;
        if (player.Tutorial < LessonsDone)
            return;
        readyTutorial.Value = false;
    }

    /// <summary>The first hero is chosen here; the popup's own buttons lead on.</summary>
    bool OfferHero()
    {
        if (MustChooseHero)
            PopupManager.Open<ChoseHeroUI>();
        return MustChooseHero;
    }

    public void OnButtonStartClick()
    {
        if (!SignIn.FetchLater() && !OfferHero())
            GotoScene(GameDataManager.HomeScene);
    }
}
