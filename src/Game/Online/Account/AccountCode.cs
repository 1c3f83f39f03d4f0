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

    /// <summary>Whether the player can use codes. The embedded server only has accounts of this computer.</summary>
    public static bool IsOffered => !Http.UsesEmbeddedServer;

    /// <summary>Opens a popup that shows the code and can copy it.</summary>
    public static void Show()
    {
        SaveGameTolvaneManager.UploadProgress();
        string[] groups = [.. Device.Id.Chunk(GroupLength).Select(static group => new string(group))];
        var first = string.Join(' ', groups[..GroupLength]);
        var second = string.Join(' ', groups[GroupLength..]);
        Main.ShowPopupConfirm(
            "account_code",
            $"{Texts.Localize("account_code_why")}\n\n{first}\n{second}",
            "settings_copy",
            Copy,
            null,
            "close",
            about: "noto:key"
        );
    }

    static void Copy()
    {
        Device.Clipboard = Device.Id;
        Main.ShowAlertAutoHide("", "account_code_copied");
    }

    /// <summary>
    /// Returns the code that a player has typed or pasted, or null if it is invalid. Spaces and hyphens are ignored.
    /// </summary>
    public static string? Parse(string typed) =>
        Guid.TryParseExact(string.Concat(typed.Where(static sign => !IsSeparator(sign))), "N", out var code)
            ? code.ToString("N")
            : null;

    static bool IsSeparator(char sign) =>
        char.IsWhiteSpace(sign)
        || char.GetUnicodeCategory(sign) is UnicodeCategory.Format or UnicodeCategory.DashPunctuation;
}
