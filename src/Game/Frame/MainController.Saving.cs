namespace Tolvane.QV.Frame;

public sealed partial class MainController
{
    /// <summary>Notifies the player when the game can't be saved, and when saving works again.</summary>
    static IEnumerator<Wait> ReportSaveErrors()
    {
        while (true)
        {
            // Don't interrupt a battle.
            yield return Wait.Until(static () => SaveFolder.WriteError != null && !IsFighting());
            if (SaveFolder.WriteError is { } error)
                yield return Wait.For(ShowSaveError(DescribeSaveError(error)));
            yield return Wait.Until(static () => SaveFolder.WriteError == null);
            GetInstance().ShowAlertAutoHide("", "save_written_again");
        }
    }

    /// <summary>
    /// Shows a notice until the player closes it. A change of scene also closes it, so it is opened again in the next
    /// scene while the error persists.
    /// </summary>
    static IEnumerator<Wait> ShowSaveError(string reason)
    {
        for (Node? scene = null; scene != Scenes.Current && SaveFolder.WriteError != null; )
        {
            scene = Scenes.Current;
            var alert = PopupManager.Open<AlertController>();
            alert.ShowAlert("", reason, DiskIcon);
            yield return Wait.Until(() => alert.IfAlive() is not { IsOpen: true });
        }
    }

    public const string DiskIcon = "noto:floppy-disk";

    /// <summary>Returns the localisation key that describes an error.</summary>
    static string DescribeSaveError(Exception error) =>
        error switch
        {
            _ when SaveFolder.IsDiskFull(error) => "save_disk_full",
            TimeoutException => "save_drive_silent",
            UnauthorizedAccessException => "save_write_protected",
            _ => "save_refused",
        };
}
