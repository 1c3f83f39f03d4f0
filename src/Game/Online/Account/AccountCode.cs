using System.Globalization;

namespace Tolvane.QV.Online;

/// <summary>
/// Brings the player's account to another computer. The code is the device's identifier, which opens the account: nobody sees it
/// but the player, when he asks for it.
/// </summary>
static class AccountCode
{
    /// <summary>Digits that are read together, and how many of them fill a line.</summary>
    const int Group = 4;

    static MainController Main => MainController.GetInstance();

    /// <summary>Only a server outside knows more than one computer.</summary>
    public static bool IsOffered => !Http.IsInside;

    public static void Show()
    {
        SaveGameTolvaneManager.SendPlayed();
        string[] groups = [.. Device.Id.Chunk(Group).Select(static group => new string(group))];
        var first = string.Join(' ', groups[..Group]);
        var second = string.Join(' ', groups[Group..]);
        Main.ShowPopupConfirm(
            "account_code",
            $"{Texts.Of("account_code_why")}\n\n{first}\n{second}",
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

    /// <summary>As a player types or pastes it, with blanks or hyphens between the groups; null when it can't be one.</summary>
    public static string? Read(string typed) =>
        Guid.TryParseExact(string.Concat(typed.Where(static sign => !Parts(sign))), "N", out var code)
            ? code.ToString("N")
            : null;

    static bool Parts(char sign) =>
        char.IsWhiteSpace(sign)
        || char.GetUnicodeCategory(sign) is UnicodeCategory.Format or UnicodeCategory.DashPunctuation;
}
