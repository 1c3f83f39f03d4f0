namespace Tolvane.QV.Frame;

public sealed partial class MainController
{
    /// <summary>Tells the player once that nothing can be saved, and why, and when all is well again.</summary>
    static IEnumerator<Wait> TellOfSaving()
    {
        while (true)
        {
            // Not over the middle of a fight.
            yield return Wait.Until(static () => SaveFolder.Refusal != null && !IsFighting());
            if (SaveFolder.Refusal is { } refusal)
                yield return Wait.All(Show(Reason(refusal)));
            yield return Wait.Until(static () => SaveFolder.Refusal == null);
            GetInstance().ShowAlertAutoHide("", "save_written_again");
        }
    }

    /// <summary>A scene takes its notices with it, and this one must be read while it is true.</summary>
    static IEnumerator<Wait> Show(string reason)
    {
        for (Node? scene = null; scene != Scenes.Current && SaveFolder.Refusal != null; )
        {
            scene = Scenes.Current;
            var alert = PopupManager.Open<AlertController>();
            alert.ShowAlert("", reason, Disk);
            yield return Wait.Until(() => alert.Alive() is not { IsOpen: true });
        }
    }

    public const string Disk = "noto:floppy-disk";

    static string Reason(Exception refusal) =>
        refusal switch
        {
            _ when SaveFolder.IsFull(refusal) => "save_disk_full",
            TimeoutException => "save_drive_silent",
            UnauthorizedAccessException => "save_write_protected",
            _ => "save_refused",
        };
}
