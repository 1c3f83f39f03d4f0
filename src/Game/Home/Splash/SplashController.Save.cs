namespace Tolvane.QV.Home;

// What may be wrong with the save is said before anything else happens.
public sealed partial class SplashController
{
    const double RetrySeconds = 0.5;
    const int MaxRetries = 2;

    bool hasAgreed;
    bool isLeaving;

    IEnumerator<Wait> CheckSave()
    {
        if (SaveFolder.IsUsedByOtherGame)
        {
            yield return Wait.All(Ask("save_in_use", "save_show_window"));
            SaveFolder.ActivateOtherWindow();
            Quit();
            yield break;
        }
        var saves = PlayerManager.GetInstance().ds;
        if (SaveFolder.HadUnreadableFile)
            yield return Wait.All(WaitForFiles());
        else if (saves.connection.IsFromNewerVersion)
        {
            yield return Wait.All(Ask("save_newer", "quit_yes"));
            Quit();
        }
        else if (saves.IsRepaired)
            yield return Wait.All(AskAboutRepair(saves));
    }

    /// <summary>Backups and virus scanners hold a file for a moment; only what lasts is told. Then all begins again, with what is in it.</summary>
    IEnumerator<Wait> WaitForFiles()
    {
        for (var tries = 0; SaveFolder.IsStillUnreadable && tries < MaxRetries; tries++)
            yield return Wait.RealSeconds(RetrySeconds);
        if (SaveFolder.IsStillUnreadable)
            yield return Wait.All(Ask("save_held", "save_try_again", "quit_yes"));
        else
            hasAgreed = true;
        if (hasAgreed)
            GotoScene(Game.SplashScene);
        else
            Device.RequestExit();
        isLeaving = true;
    }

    IEnumerator<Wait> AskAboutRepair(DataService saves)
    {
        var lost = PlayerManager.GetInstance().GetSavePlayerDataModel().Tutorial == 0;
        if (saves.LastGood.SavedAt is { } time)
        {
            var copy = Texts.Localize("save_copy", Texts.Localize(time));
            yield return Wait.All(
                Ask(
                    $"{Texts.Localize(lost ? "save_lost" : "save_repaired")}\n{copy}",
                    "save_use_copy",
                    lost ? "save_start_anew" : "save_go_on"
                )
            );
            if (hasAgreed)
                PlayerManager.GetInstance().RestoreLastGood();
            else
                saves.AcceptRepair();
            yield break;
        }
        yield return Wait.All(Ask(lost ? "save_lost" : "save_repaired", "ok"));
        saves.AcceptRepair();
    }

    void Quit()
    {
        isLeaving = true;
        Device.RequestExit();
    }

    /// <summary>Waits for the answer, which only the buttons give.</summary>
    IEnumerator<Wait> Ask(string text, string yes, string? no = null)
    {
        hasAgreed = false;
        MainController
            .GetInstance()
            .ShowPopupConfirm(
                "alert_title",
                text,
                yes,
                () => hasAgreed = true,
                null,
                no,
                showBtnNo: no != null,
                MainController.DiskIcon
            )
            .MustBeAnswered = true;
        yield return Wait.Until(static () => PopupManager.Top is null);
    }
}
