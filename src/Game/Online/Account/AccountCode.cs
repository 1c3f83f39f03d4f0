using System.Globalization;

namespace Tolvane.QV.Online;

/// <summary>
/// The code with which the player can use the same account on another computer. It is the device ID, which gives access
/// to the account, so it is only shown at the player's request.
/// </summary>
static class AccountCode
{
    /// <summary>The number of digits in a group, and the number of groups in a line.</summary>
    const int GroupLength = 4;

    static MainController Main => MainController.GetInstance();

    /// <summary>
    /// Whether the player can use the same account on another computer by entering a code there. Always false with the
    /// embedded server.
    /// </summary>
    public static bool IsOffered => !Http.UsesEmbeddedServer;

    /// <summary>
    /// Opens a popup that explains the code and hides it until the player continues. Others may be watching the screen,
    /// for example in a stream.
    /// </summary>
    public static void Show()
    {
        SaveGameTolvaneManager.UploadProgress();
        Show(new string('•', Device.Id.Length), "save_go_on", Reveal);
    }

    /// <summary>Opens a popup that shows the code and can copy it.</summary>
    internal static void Reveal() => Show(Device.Id, "settings_copy", Copy);

    static void Show(string code, string button, Action onClicked)
    {
        string[] groups = [.. code.Chunk(GroupLength).Select(static group => new string(group))];
        var firstLine = string.Join(' ', groups[..GroupLength]);
        var secondLine = string.Join(' ', groups[GroupLength..]);
        Main.ShowPopupConfirm(
            "account_code",
            $"{Texts.Localize("account_code_why")}\n\n{firstLine}\n{secondLine}",
            button,
            onClicked,
            null,
            "close",
            icon: "noto:key"
        );
    }

    static void Copy()
    {
        Device.Clipboard = Device.Id;
        Main.ShowAlertAutoHide("", "account_code_copied");
    }

    /// <summary>
    /// Converts the account code that a player has typed or pasted to its standard form, or returns null if it is
    /// invalid. Spaces and hyphens are ignored.
    /// </summary>
    public static string? Parse(string input) =>
        Guid.TryParseExact(string.Concat(input.Where(static character => !IsSeparator(character))), "N", out var code)
            ? code.ToString("N")
            : null;

    static bool IsSeparator(char character) =>
        char.IsWhiteSpace(character)
        || char.GetUnicodeCategory(character) is UnicodeCategory.Format or UnicodeCategory.DashPunctuation;
}
