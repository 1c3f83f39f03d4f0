using System.Web;

namespace Tolvane.QV.Online;

/// <summary>Invites friends by a link. Whoever opens the game with it, or types his friend's id where codes are entered, tells the server who invited him.</summary>
public static class InviteUserController
{
    const string Site = "InvitePage", Action = "friend", Referrer = "af_referrer_uid", ActionKey = "RvqAction";
    const int IdDigits = 32, ShownDigits = 8, LongestAction = 24, Done = 0, Before = 2;

    static readonly Stored<int> invited = Stored.Computer("RvqInvite", 0);

    /// <summary>Offered once the build names a page that the link can lead to.</summary>
    public static void Register()
    {
        PopupCodeUI.Friends = (static () => !Http.IsInside, Name);
        HomeEntries.Register(new(HomePlace.Me, "noto:love-letter", "invite", ShareLink) { Here = static () => Sites.Address(Site) is not null });
    }

    public static string Link(string page) => $"{page}?pid=af_app_invites&{Referrer}={GameServer.PublicId}&af_channel=RvqInvite&{ActionKey}={Action}";

    public static void ShareLink()
    {
        if (Sites.Address(Site) is not { } page) return;
        Device.Clipboard = Link(page);
        ShareSheet.Share(Texts.Of("invite_subject"), Link(page));
    }

    /// <summary>The game was opened with a link. Returns whether it is an invitation; anything else is left alone.</summary>
    public static bool Accept(string link)
    {
        if (Http.IsInside || !Uri.TryCreate(link, UriKind.Absolute, out var uri)) return false;
        var values = HttpUtility.ParseQueryString(uri.Query);
        if (values[Referrer] is not { Length: IdDigits } friend || !friend.All(char.IsAsciiHexDigit) || values[ActionKey] is not { Length: > 0 and <= LongestAction } action) return false;
        Send(friend, action, static _ => { });
        return true;
    }

    /// <summary>The id stands on the friend's profile; his settings copy it with the letters before it.</summary>
    static void Name(string typed, Action<string> answered)
    {
        var friend = typed.StartsWith("ID", StringComparison.OrdinalIgnoreCase) ? typed[2..].TrimStart(':', '.', ' ') : typed;
        if (friend.Length is < ShownDigits or > IdDigits || !friend.All(char.IsAsciiHexDigit)) answered("code_wrong");
        else Send(friend, Action, reply => answered(reply?.Status switch { Done => "invite_thanks", Before => "invite_before", null => "cloud_failed", _ => "code_wrong" }));
    }

    static void Send(string friend, string action, Action<ServerReply?> answered) => Request.InvitePostback(friend, action).Send().Then(call =>
    {
        var reply = ServerReply.Read(call);
        if (reply is not null) invited.Value = 1;
        answered(reply);
    });
}
