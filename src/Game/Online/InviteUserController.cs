using System.Web;

namespace Tolvane.QV.Online;

/// <summary>
/// Invites friends with a link. When a friend opens the game with it, the server is told who has sent the invitation.
/// </summary>
public static class InviteUserController
{
    const string SiteName = "InvitePage";
    const string ActionValue = "friend";
    const string ReferrerKey = "af_referrer_uid";
    const string ActionKey = "RvqAction";
    const int IdDigits = 32;
    const int MaxActionLength = 24;

    static readonly Stored<int> invited = Stored.ForComputer("RvqInvite", 0);

    /// <summary>
    /// Adds an entry for inviting friends to the home screen. It is only shown if the build contains the address of the
    /// invitation page.
    /// </summary>
    public static void Register() =>
        HomeEntries.Register(
            new(HomeSection.Profile, "noto:love-letter", "invite", ShareLink)
            {
                IsOffered = static () => Sites.FindAddress(SiteName) is not null,
            }
        );

    /// <summary>
    /// Returns the link with which the player can invite friends. <paramref name="pageAddress"/> is the address of the
    /// invitation page.
    /// </summary>
    public static string CreateInvitationLink(string pageAddress) =>
        $"{pageAddress}?pid=af_app_invites&{ReferrerKey}={GameServer.PublicId}&af_channel=RvqInvite&{ActionKey}={ActionValue}";

    /// <summary>Copies the invitation link and opens the system's dialog for sharing it.</summary>
    public static void ShareLink()
    {
        if (Sites.FindAddress(SiteName) is not { } page)
            return;
        Device.Clipboard = CreateInvitationLink(page);
        ShareSheet.Share(Texts.Localize("invite_subject"), CreateInvitationLink(page));
    }

    /// <summary>
    /// Tells the server which friend has invited the player, if the game was opened with an invitation link. Returns
    /// false for any other link, and always with the embedded server.
    /// </summary>
    public static bool TryAcceptInvitation(string link)
    {
        if (Http.UsesEmbeddedServer || !Uri.TryCreate(link, UriKind.Absolute, out var uri))
            return false;
        var values = HttpUtility.ParseQueryString(uri.Query);
        if (
            values[ReferrerKey] is not { Length: IdDigits } friend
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
