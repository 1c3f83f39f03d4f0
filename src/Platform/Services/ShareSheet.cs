namespace Tolvane.QV.Platform;

/// <summary>A stand-in for the share menu of a device. It copies the text to the clipboard.</summary>
public static class ShareSheet
{
    /// <summary>
    /// Asks the player whether to share the given text. Then calls <paramref name="onDone"/> with true if the player
    /// has shared it, and otherwise with false.
    /// </summary>
    public static void Share(string subject, string text, Action<bool>? onDone = null) =>
        ServicePrompts.Ask(
            new("share", $"{subject}\n{Texts.AllowLineBreaks(text)}", "copy", "cancel")
            {
                Answered = choice =>
                {
                    if (choice == "copy")
                        Device.Clipboard = text;
                    onDone?.Invoke(choice == "copy");
                },
            }
        );
}
