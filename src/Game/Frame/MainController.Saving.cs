namespace Tolvane.QV.Frame;

public sealed partial class MainController
{
    const int DiskFull = unchecked((int)0x80070070), DiskFullUnix = 28;

    /// <summary>Tells the player once that nothing can be saved, and why, and when all is well again.</summary>
    static IEnumerator<Wait> TellOfSaving()
    {
        while (true)
        {
            // Not over the middle of a fight.
            yield return Wait.Until(static () => SaveFolder.Refusal != null && GamePlayController.instance is not { gameStatus: GameStatus.Play });
            if (SaveFolder.Refusal is { } refusal) GetInstance().ShowAlert("", Reason(refusal), Disk);
            yield return Wait.Until(static () => SaveFolder.Refusal == null);
            GetInstance().ShowAlertAutoHide("", "save_written_again");
        }
    }

    public const string Disk = "noto:floppy-disk";

    static string Reason(Exception refusal) => refusal switch
    {
        IOException { HResult: DiskFull or DiskFullUnix } => "save_disk_full",
        UnauthorizedAccessException => "save_write_protected",
        _ => Texts.Of("save_refused", refusal.Message),
    };
}
