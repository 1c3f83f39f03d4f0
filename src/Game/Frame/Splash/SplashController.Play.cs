using System.Globalization;

namespace Tolvane.QV.Frame;

public sealed partial class SplashController
{
    const int FirstLessonsDone = 3, LessonsDone = 9, LearnedByDay = 3;

    ChoseHeroUI? popupChooseHero;

    static bool IsFirstRun => Player.Tutorial == 0 && Owned.listMainCharacter.listCharacters.Count == 0;
    static bool MustChooseHero => Player is { Tutorial: 1, stageID: <= 1, zoneID: 1 } && Settings.GetInt("choose_hero") == 0;

    void Finish()
    {
        GetDeviceType();
        GameUIManager.GetInstance();
        if (IsFirstRun) StartFirstLesson(); else OfferStart();
    }

    void StartFirstLesson()
    {
        Player.lastTimePlay = _timeNow.ToString(GameConstant.dateTimeFormat, CultureInfo.InvariantCulture);
        Player.loginDay = PlayerManager.GetInstance().gameStatsDBModel.dayActive = 1;
        ResetPlayer();
        ResetFlags();
        Settings.SetInt("x2Remain", 5);
        Settings.Save();
        LoginDBAccess.SetLoginClaim(true);
        PlayerManager.GetInstance().SavePlayerData();
        GotoScene(Game.TutorialScene);
    }

    void OfferStart()
    {
        foreach (var key in (string[])["FirstPlay", "player_happy", "Show_later"]) Settings.SetInt(key, 0);
        SkipOldLessons(Player);
        if (Player.diamond < 0) Player.diamond = 100;
        view.ShowStart();
        OfferHero();
    }

    /// <summary>Whoever has played for days needs no more lessons.</summary>
    public static void SkipOldLessons(PlayerDataModel player)
    {
        if (player is { loginDay: >= LearnedByDay, Tutorial: >= FirstLessonsDone and < LessonsDone }) player.Tutorial = LessonsDone;
        if (player.Tutorial < LessonsDone) return;
        Settings.SetInt("ReadyTutorial", 0);
        Settings.Save();
    }

    /// <summary>The first hero is chosen here; the popup's own buttons lead on.</summary>
    bool OfferHero()
    {
        if (!MustChooseHero || !PopupTemplates.Has<ChoseHeroUI>()) return false;
        popupChooseHero = popupChooseHero.Alive() ?? PopupTemplates.Make<ChoseHeroUI>(view);
        PopupController.Open(popupChooseHero.Node);
        return true;
    }

    public void OnButtonStartClick()
    {
        Game.trialTestHero = 0;
        if (!OfferHero()) GotoScene(GameDataManager.HomeScene);
    }
}
