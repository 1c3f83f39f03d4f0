using System.Globalization;

namespace Tolvane.QV.Online;

/// <summary>What came of a login.</summary>
/// <param name="IsNew">The server had no save of this player and now gets the one from here. Otherwise he chooses between both.</param>
/// <param name="CloudStage">How far the server's save is, to be compared with <see cref="SaveGameTolvaneManager.LocalStage"/>.</param>
/// <param name="CloudTime">When it was stored.</param>
/// <param name="IsCloudOutdated">This save contains it, and has only gone on since.</param>
/// <param name="CloudPlayer">What he owns there; null when it isn't known.</param>
public sealed record LoginResult(
    bool IsNew,
    int CloudStage = 0,
    string CloudTime = "",
    bool IsCloudOutdated = false,
    PlayerDataModel? CloudPlayer = null
)
{
    /// <summary>It is this save, played on at another computer: there is nothing to choose.</summary>
    public bool IsContinuation { get; init; }

    /// <summary>He has asked for the account himself, and may think better of it.</summary>
    public bool CanCancel { get; init; }
}

public sealed partial class SaveGameTolvaneManager
{
    /// <param name="Mark">That of the copy which the player was asked about.</param>
    /// <param name="Code">The identifier of the computer that it comes from; null for this one's own.</param>
    sealed record Account(
        string UserId,
        string SessionKey,
        string Avatar,
        string? UserName,
        string Mark = "",
        string? Code = null
    );

    /// <summary>Signed in, but the player has not yet said which save he goes on with. Until then he counts as signed out.</summary>
    Account? pendingAccount;
    public bool IsSaveChoicePending => pendingAccount is not null;

    /// <summary>
    /// The player wants the save of this computer, and the server still has another: he has begun anew on purpose, or it was away when
    /// he chose. However far the other one is, he is asked. It is no matter of the save, which other computers get.
    /// </summary>
    public static readonly Stored<bool> PrefersLocalSave = Stored.Computer("started_over", false);

    public static int LocalStage => Player.StagesWon + 1;

    /// <summary>This computer opens the account; the name is what others call the player.</summary>
    /// <param name="answered">Gets null when nothing has changed.</param>
    public void LoginWithUserName(string userName, Action<LoginResult?> answered) =>
        Request
            .Login(userName, Device.Id)
            .Send()
            .Then(call => HandleLoginReply(ServerReply.Parse(call), otherwise: 0, answered));

    /// <summary>The same for who types no name.</summary>
    public void ChallengeServer(Action<LoginResult?> answered) =>
        Request
            .ChallengeServer()
            .Send()
            .Then(call => HandleLoginReply(ServerReply.Parse(call), otherwise: -1, answered));

    /// <summary>Opens the account of another computer; this one belongs to it once the player has chosen a save.</summary>
    /// <param name="code">The other one's identifier. When there is no save for it, <see cref="LoginResult.IsNew"/> tells, and nothing has changed.</param>
    public void LoginWithCode(string code, Action<LoginResult?> answered) =>
        Request
            .Login("", code)
            .Send()
            .Then(call =>
            {
                var reply = ServerReply.Parse(call);
                if (reply is { Succeeded: true } && reply.GetInt("userNew") == 1)
                    answered(new(IsNew: true));
                else
                    HandleLoginReply(reply, otherwise: 0, answered, code);
            });

    /// <summary>The page may stand open for hours, and the other computer goes on meanwhile.</summary>
    /// <param name="answered">Gets what the server has now; null when it is what the player was asked about, or no answer comes.</param>
    public void CheckCloudChanged(Action<LoginResult?> answered)
    {
        var asked = pendingAccount;
        if (asked?.Code is { } code)
            LoginWithCode(code, Compare);
        else
            LoginWithUserName("", Compare);

        void Compare(LoginResult? login) =>
            answered(login is { IsNew: false } && pendingAccount?.Mark != asked?.Mark ? login : null);
    }

    /// <summary>The player chooses neither save, and stays signed out.</summary>
    public void CancelSaveChoice() => pendingAccount = null;

    /// <summary>He has chosen, and the computer belongs to the account from now on. False when the disk refuses.</summary>
    bool TryAdoptAccount() => pendingAccount?.Code is not { } code || Device.TryChangeId(code);

    /// <summary>Only the label of the account changes.</summary>
    public void ChangeName(string userName, Action<bool> answered) =>
        Request
            .Login(userName, Device.Id)
            .Send()
            .Then(call =>
            {
                var name = ServerReply.Parse(call) is { Succeeded: true } reply ? reply.GetString("userName") : null;
                if (name is not null)
                {
                    Login.userName = name;
                    Store.SavePlayerSaveLoginDBModel();
                    PlayerEvents.Instance.RaiseAccountChanged();
                }
                answered(name is not null);
            });

    /// <summary>The player goes on with the save of this computer, which replaces the server's.</summary>
    public void KeepLocalData()
    {
        if (pendingAccount is not { } account)
            return;
        ActivateAccount(account);
        OverWriteAction();
    }

    /// <summary>Nothing of this save leaves the computer any more.</summary>
    public void UnlinkAccount()
    {
        transfer?.Stop();
        CanSaveData = false;
        pendingAccount = null;
        downloaded = null;
        Store.SignOut();
        PlayerEvents.Instance.RaiseAccountChanged();
    }

    /// <summary>Everything is read before anything changes. Where there are two saves, nothing does before the player has chosen.</summary>
    /// <param name="otherwise">What a reply without a status means.</param>
    void HandleLoginReply(ServerReply? reply, int otherwise, Action<LoginResult?> answered, string? code = null)
    {
        if (
            reply is null
            || (reply.Status ?? otherwise) != 0
            || reply.GetString("userId") is not { Length: > 0 } userId
        )
        {
            answered(null);
            return;
        }
        var account = new Account(
            userId,
            reply.GetString("sessionKey") ?? "",
            reply.GetString("avatar") ?? "",
            reply.GetString("userName"),
            Code: code
        );
        if (reply.GetInt("userNew") == 1)
        {
            ActivateAccount(account);
            OverWriteAction();
            answered(new(IsNew: true));
        }
        else if (reply.GetInt("stage") is { } stage && GetSaveTime(reply) is { } time)
            Request
                .GetConfig(userId, UploadMark.Table, awaited: true)
                .Send()
                .Then(call =>
                {
                    if (ServerReply.Parse(call) is not { Succeeded: true } copy)
                    {
                        answered(null);
                        return;
                    }
                    account = account with { Mark = copy.GetString("keyData") ?? "" };
                    var found = new LoginResult(IsNew: false, stage, time, UploadMark.IsContained(account.Mark));
                    if (found.IsCloudOutdated)
                        Ask(found);
                    else
                        Request
                            .GetConfig(userId, nameof(PlayerDataModel), awaited: true)
                            .Send()
                            .Then(call => Ask(found with { CloudPlayer = ParsePlayer(ServerReply.Parse(call)) }));
                });
        else
            answered(null);

        // The copy that he may replace is the one that he is shown.
        void Ask(LoginResult found)
        {
            pendingAccount = account;
            answered(found);
        }
    }

    static PlayerDataModel? ParsePlayer(ServerReply? table) =>
        table?.GetString("keyData") is { } data
            ? CloudTables.Unpack(typeof(PlayerDataModel), data)?.OfType<PlayerDataModel>().FirstOrDefault()
            : null;

    /// <summary>A server that went back to a copy of its own has an older save, though with a mark that is unknown here.</summary>
    public static bool IsAfterLastSync(string time) => SavedDate.Parse(time) > SavedDate.Parse(Login.lastimeSync);

    /// <summary>On this computer's clock; early servers only say what theirs showed.</summary>
    static string? GetSaveTime(ServerReply reply) =>
        reply.GetInt("secondsSince") is { } seconds
            ? Now.AddSeconds(-seconds).ToString(GameConstant.dateTimeFormat, CultureInfo.InvariantCulture)
            : reply.GetString("lastSyn");

    /// <summary>The save follows on the copy with this mark.</summary>
    static void ContinueFrom(string mark)
    {
        UnsentChanges.ForgetSent();
        UploadMark.ResetTo(mark);
        TopUserManager.GetInstance().ForgetSentValues();
    }

    void ActivateAccount(Account account)
    {
        CanSaveData = true;
        pendingAccount = null;
        home.Value = Http.BaseAddress;
        Login.login = 1;
        Login.userId = account.UserId;
        Login.sessionKey = account.SessionKey;
        Login.fbId = account.Avatar;
        Login.userName = account.UserName ?? Login.userName;
        Login.lastimeSync = "";
        ContinueFrom(account.Mark);
        PlayerEvents.Instance.RaiseAccountChanged();
    }

    /// <summary>All of it is on the server.</summary>
    static void MarkSynced()
    {
        // The one inside the game says nothing about the other's save.
        if (!Http.UsesEmbeddedServer)
            PrefersLocalSave.Value = false;
        Login.lastimeSync = Now.ToString(GameConstant.dateTimeFormat, CultureInfo.InvariantCulture);
        Store.SavePlayerSaveLoginDBModel();
    }
}
