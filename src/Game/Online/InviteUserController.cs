using System.Web;

namespace Tolvane.QV.Online;

/// <summary>Invites friends by a link. Whoever opens the game with it tells the server who invited him.</summary>
public static class InviteUserController
{
    const string Site = "InvitePage";
    const string Action = "friend";
    const string Referrer = "af_referrer_uid";
    const string ActionKey = "RvqAction";
    const int IdDigits = 32;
    const int MaxActionLength = 24;

    static readonly Stored<int> invited = Stored.Computer("RvqInvite", 0);

    /// <summary>Offered once the build names a page that the link can lead to.</summary>
    public static void Register() =>
        HomeEntries.Register(
            new(HomeSection.Profile, "noto:love-letter", "invite", ShareLink)
            {
                IsPresent = static () => Sites.FindAddress(Site) is not null,
            }
        );

    public static string CreateLink(string page) =>
        $"{page}?pid=af_app_invites&{Referrer}={GameServer.PublicId}&af_channel=RvqInvite&{ActionKey}={Action}";

    public static void ShareLink()
    {
        if (Sites.FindAddress(Site) is not { } page)
            return;
        Device.Clipboard = CreateLink(page);
        ShareSheet.Share(Texts.Localize("invite_subject"), CreateLink(page));
    }

    /// <summary>The game was opened with a link. Returns whether it is an invitation; anything else is left alone.</summary>
    public static bool Accept(string link)
    {
        if (Http.UsesEmbeddedServer || !Uri.TryCreate(link, UriKind.Absolute, out var uri))
            return false;
        var values = HttpUtility.ParseQueryString(uri.Query);
        if (
            values[Referrer] is not { Length: IdDigits } friend
            || !friend.All(char.IsAsciiHexDigit)
            || values[ActionKey] is not { Length: > 0 and <= MaxActionLength } action
        )
            return false;
        Request
            .InvitePostback(friend, action)
            .Send()
            .Then(static call =>
            {
                if (ServerReply.Parse(call) is not null)
                    invited.Value = 1;
            });
        return true;
    }
}
