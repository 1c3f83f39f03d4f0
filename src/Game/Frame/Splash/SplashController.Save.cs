using System.Globalization;

namespace Tolvane.QV.Frame;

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
        if (saves.CopyTime is { } time) yield return Wait.All(Ask(Texts.Of("save_repaired_copy", time.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture)), "save_use_copy", "save_go_on"));
        else yield return Wait.All(Ask("save_repaired", "ok"));
        if (agreed && saves.CopyTime != null) PlayerManager.GetInstance().UseCopy();
        else saves.AcceptRepair();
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
        yield return Wait.Until(static () => PopupManager.Instance.Top is null);
    }
}
