namespace Tolvane.QV.Frame;

public sealed partial class MainController
{
    /// <summary>Tells the player once that nothing can be saved, and why, and when all is well again.</summary>
    static IEnumerator<Wait> ReportSaveErrors()
    {
        while (true)
        {
            // Not over the middle of a fight.
            yield return Wait.Until(static () => SaveFolder.WriteError != null && !IsFighting());
            if (SaveFolder.WriteError is { } refusal)
                yield return Wait.All(Show(DescribeSaveError(refusal)));
            yield return Wait.Until(static () => SaveFolder.WriteError == null);
            GetInstance().ShowAlertAutoHide("", "save_written_again");
        }
    }

    /// <summary>A scene takes its notices with it, and this one must be read while it is true.</summary>
    static IEnumerator<Wait> Show(string reason)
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

    static string DescribeSaveError(Exception refusal) =>
        refusal switch
        {
            _ when SaveFolder.IsDiskFull(refusal) => "save_disk_full",
            TimeoutException => "save_drive_silent",
            UnauthorizedAccessException => "save_write_protected",
            _ => "save_refused",
        };
}
