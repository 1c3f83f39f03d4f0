namespace Tolvane.QV.Frame;

public sealed partial class MainController
{
    /// <summary>
    /// Informs the player whenever the game can't be saved, and when saving works again. Runs until the game is closed.
    /// </summary>
    static IEnumerator<Wait> ReportSaveErrors()
    {
        while (true)
        {
            // Don't interrupt a battle.
            yield return Wait.Until(static () => SaveFolder.WriteError != null && !IsFighting());
            if (SaveFolder.WriteError is { } error)
                yield return Wait.For(ShowSaveError(GetSaveErrorKey(error)));
            yield return Wait.Until(static () => SaveFolder.WriteError == null);
            GetInstance().ShowAlertAutoHide("", "save_written_again");
        }
    }

    /// <summary>
    /// Shows the localised message <paramref name="messageKey"/> until the player closes it. If the scene changes
    /// before then and the game still can't be saved, the message opens again in the next scene.
    /// </summary>
    static IEnumerator<Wait> ShowSaveError(string messageKey)
    {
        for (Node? scene = null; scene != Scenes.Current && SaveFolder.WriteError != null; )
        {
            scene = Scenes.Current;
            var alert = PopupManager.Open<AlertController>();
            alert.ShowAlert("", messageKey, DiskIcon);
            yield return Wait.Until(() => alert.IfAlive() is not { IsOpen: true });
        }
    }

    public const string DiskIcon = "noto:floppy-disk";

    /// <summary>
    /// Returns the localisation key of the message for an error that has occurred while saving the game.
    /// </summary>
    static string GetSaveErrorKey(Exception error) =>
        error switch
        {
            _ when SaveFolder.IsDiskFull(error) => "save_disk_full",
            TimeoutException => "save_drive_silent",
            _ when SaveFolder.IsWriteProtected(error) => "save_write_protected",
            _ => "save_refused",
        };
}
