namespace Tolvane.QV.Platform;

/// <summary>A stand-in for the share menu of a device. It copies the text to the clipboard.</summary>
public static class ShareSheet
{
    /// <summary>Asks the player whether to share a text.</summary>
    /// <param name="done">Called with the result, which is true if the player has shared the text.</param>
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
