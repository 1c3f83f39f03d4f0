namespace Tolvane.QV.Home;

// What may be wrong with the save is said before anything else happens.
public sealed partial class SplashController
{
    const double TryAgainSeconds = 0.5;
    const int Patience = 2;

    bool agreed;
    bool leaving;

    IEnumerator<Wait> CheckSave()
    {
        if (SaveFolder.Taken)
        {
            yield return Wait.All(Ask("save_in_use", "save_show_window"));
            SaveFolder.CallOwner();
            Leave();
            yield break;
        }
        var saves = PlayerManager.GetInstance().ds;
        if (SaveFolder.Unread)
            yield return Wait.All(WaitForFiles());
        else if (saves.connection.Newer)
        {
            yield return Wait.All(Ask("save_newer", "quit_yes"));
            Leave();
        }
        else if (saves.Repaired)
            yield return Wait.All(AskAboutRepair(saves));
    }

    /// <summary>Backups and virus scanners hold a file for a moment; only what lasts is told. Then all begins again, with what is in it.</summary>
    IEnumerator<Wait> WaitForFiles()
    {
        for (var tries = 0; SaveFolder.Held && tries < Patience; tries++)
            yield return Wait.Real(TryAgainSeconds);
        if (SaveFolder.Held)
            yield return Wait.All(Ask("save_held", "save_try_again", "quit_yes"));
        else
            agreed = true;
        if (agreed)
            GotoScene(Game.SplashScene);
        else
            Device.Finish();
        leaving = true;
    }

    IEnumerator<Wait> AskAboutRepair(DataService saves)
    {
        var lost = PlayerManager.GetInstance().GetSavePlayerDataModel().Tutorial == 0;
        if (saves.Copy.Time is { } time)
        {
            var copy = Texts.Of("save_copy", Texts.Of(time));
            yield return Wait.All(
                Ask(
                    $"{Texts.Of(lost ? "save_lost" : "save_repaired")}\n{copy}",
                    "save_use_copy",
                    lost ? "save_start_anew" : "save_go_on"
                )
            );
            if (agreed)
                PlayerManager.GetInstance().UseCopy();
            else
                saves.AcceptRepair();
            yield break;
        }
        yield return Wait.All(Ask(lost ? "save_lost" : "save_repaired", "ok"));
        saves.AcceptRepair();
    }

    void Leave()
    {
        leaving = true;
        Device.Finish();
    }

    /// <summary>Waits for the answer, which only the buttons give.</summary>
    IEnumerator<Wait> Ask(string text, string yes, string? no = null)
    {
        agreed = false;
        MainController
            .GetInstance()
            .ShowPopupConfirm(
                "alert_title",
                text,
                yes,
                () => agreed = true,
                null,
                no,
                showBtnNo: no != null,
                MainController.Disk
            )
            .MustBeAnswered = true;
        yield return Wait.Until(static () => PopupManager.Top is null);
    }
}
