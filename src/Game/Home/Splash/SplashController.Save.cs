namespace Tolvane.QV.Home;

// What may be wrong with the save is said before anything else happens.
public sealed partial class SplashController
{
    bool agreed, leaving;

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
        if (saves.connection.Newer)
        {
            yield return Wait.All(Ask("save_newer", "quit_yes"));
            Leave();
        }
        else if (saves.Repaired) yield return Wait.All(AskAboutRepair(saves));
    }

    IEnumerator<Wait> AskAboutRepair(DataService saves)
    {
        var lost = PlayerManager.GetInstance().GetSavePlayerDataModel().Tutorial == 0;
        if (saves.CopyTime is { } time)
        {
            var copy = Texts.Of("save_copy", Texts.Of(time));
            yield return Wait.All(Ask($"{Texts.Of(lost ? "save_lost" : "save_repaired")}\n{copy}", "save_use_copy", lost ? "save_start_anew" : "save_go_on"));
            if (agreed) PlayerManager.GetInstance().UseCopy();
        }
        else yield return Wait.All(Ask(lost ? "save_lost" : "save_repaired", "ok"));
        saves.AcceptRepair();
    }

    void Leave()
    {
        leaving = true;
        Device.Finish();
    }

    /// <summary>Waits for the answer; closing the question in another way is a no.</summary>
    IEnumerator<Wait> Ask(string text, string yes, string? no = null)
    {
        agreed = false;
        MainController.GetInstance().ShowPopupConfirm("alert_title", text, yes, () => agreed = true, null, no, showBtnNo: no != null, MainController.Disk);
        yield return Wait.Until(static () => PopupManager.Top is null);
    }
}
