namespace Tolvane.QV.Home;

// Checks the save and asks the player about problems before the game is loaded.
public sealed partial class SplashController
{
    const double RetrySeconds = 0.5;
    const int MaxRetries = 2;

    bool hasAgreed;
    bool isLeaving;

    IEnumerator<Wait> CheckSave()
    {
        if (SaveFolder.IsUsedByOtherInstance)
        {
            yield return Wait.For(Ask("save_in_use", "save_show_window"));
            SaveFolder.ActivateOtherWindow();
            Quit();
            yield break;
        }
        var saves = PlayerManager.GetInstance().ds;
        if (SaveFolder.HadUnreadableFile)
            yield return Wait.For(WaitForFiles());
        else if (saves.connection.IsFromNewerVersion)
        {
            yield return Wait.For(Ask("save_newer", "quit_yes"));
            Quit();
        }
        else if (saves.IsRepaired)
            yield return Wait.For(AskAboutRepair(saves));
    }

    /// <summary>
    /// Waits until the save files are no longer locked by another program, and then loads the game again. If a file
    /// stays locked, asks the player whether to try again or to quit.
    /// </summary>
    IEnumerator<Wait> WaitForFiles()
    {
        for (var tries = 0; SaveFolder.HasUnreadableFile && tries < MaxRetries; tries++)
            yield return Wait.RealSeconds(RetrySeconds);
        if (SaveFolder.HasUnreadableFile)
            yield return Wait.For(
                Ask(SaveFolder.HasForbiddenFile ? "save_forbidden" : "save_held", "save_try_again", "quit_yes")
            );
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
        var isLost = PlayerManager.GetInstance().GetSavePlayerDataModel().Tutorial == 0;
        if (saves.LastBackup.SavedAt is { } time)
        {
            var copyText = Texts.Localize("save_copy", Texts.Localize(time));
            yield return Wait.For(
                Ask(
                    $"{Texts.Localize(isLost ? "save_lost" : "save_repaired")}\n{copyText}",
                    "save_use_copy",
                    isLost ? "save_start_anew" : "save_go_on"
                )
            );
            if (hasAgreed)
                PlayerManager.GetInstance().RestoreBackup();
            else
            {
                // After signing in, a save in the cloud must not replace the new game without a question.
                if (isLost)
                    SaveGameTolvaneManager.PrefersLocalSave.Value = true;
                saves.AcceptRepair();
            }
            yield break;
        }
        yield return Wait.For(Ask(isLost ? "save_lost" : "save_repaired", "ok"));
        saves.AcceptRepair();
    }

    void Quit()
    {
        isLeaving = true;
        Device.RequestExit();
    }

    /// <summary>
    /// Asks the player a question and waits for the answer, which is stored in <see cref="hasAgreed"/>. If
    /// <paramref name="noKey"/> is null, there is only one button.
    /// </summary>
    IEnumerator<Wait> Ask(string text, string yesKey, string? noKey = null)
    {
        hasAgreed = false;
        MainController
            .GetInstance()
            .ShowPopupConfirm(
                "alert_title",
                text,
                yesKey,
                () => hasAgreed = true,
                null,
                noKey,
                showBtnNo: noKey != null,
                MainController.DiskIcon
            )
            .MustBeAnswered = true;
        yield return Wait.Until(static () => PopupManager.Top is null);
    }
}
