namespace Tolvane.QV.Platform;

/// <summary>Stand-in for the device's share sheet: the text goes to the clipboard.</summary>
public static class ShareSheet
{
    /// <param name="done">Told whether the player shared it.</param>
    public static void Share(string subject, string text, Action<bool>? done = null) =>
        ServicePrompts.Ask(
            new("share", $"{subject}\n{text}", "copy", "cancel")
            {
                Answered = choice =>
                {
                    if (choice == "copy")
                        Device.Clipboard = text;
                    done?.Invoke(choice == "copy");
                },
            }
        );
}
