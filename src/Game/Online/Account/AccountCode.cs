using System.Globalization;

namespace Tolvane.QV.Online;

/// <summary>
/// Brings the player's account to another computer. The code is the device's identifier, which opens the account: nobody sees it
/// but the player, when he asks for it.
/// </summary>
static class AccountCode
{
    /// <summary>Digits that are read together, and how many of them fill a line.</summary>
    const int GroupLength = 4;

    static MainController Main => MainController.GetInstance();

    /// <summary>Only a server outside knows more than one computer.</summary>
    public static bool IsOffered => !Http.UsesEmbeddedServer;

    public static void Show()
    {
        SaveGameTolvaneManager.SendPlayed();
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

    /// <summary>As a player types or pastes it, with blanks or hyphens between the groups; null when it can't be one.</summary>
    public static string? Parse(string typed) =>
        Guid.TryParseExact(string.Concat(typed.Where(static sign => !IsSeparator(sign))), "N", out var code)
            ? code.ToString("N")
            : null;

    static bool IsSeparator(char sign) =>
        char.IsWhiteSpace(sign)
        || char.GetUnicodeCategory(sign) is UnicodeCategory.Format or UnicodeCategory.DashPunctuation;
}
