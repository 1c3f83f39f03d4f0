using System.Globalization;

namespace Tolvane.QV.Online;

/// <summary>The result of signing in.</summary>
/// <param name="IsNew">
/// Whether the server had no save of this player. If it had one, the player chooses between that and the local save.
/// </param>
/// <param name="CloudStage">
/// The number of the stage reached in the server's save. Compare it with
/// <see cref="SaveGameTolvaneManager.LocalStage"/>.
/// </param>
/// <param name="CloudTime">The time at which the server's save was stored.</param>
/// <param name="IsCloudOutdated">Whether the local save already contains everything in the server's save.</param>
/// <param name="CloudPlayer">The player's data in the server's save, or null if unknown.</param>
public sealed record LoginResult(
    bool IsNew,
    int CloudStage = 0,
    string CloudTime = "",
    bool IsCloudOutdated = false,
    PlayerDataModel? CloudPlayer = null
)
{
    /// <summary>
    /// Whether the server's save is a newer version of the local one, because the player has continued on another
    /// computer. The player then doesn't have to choose between them.
    /// </summary>
    public bool IsNewerVersion { get; init; }

    /// <summary>
    /// Whether the player can cancel the choice between the local save and the one on the server. True if the player
    /// has started the sign-in.
    /// </summary>
    public bool CanCancel { get; init; }

    /// <summary>
    /// Whether the player has entered the code of another account. The local save may then belong to another player,
    /// such as a friend who owns the computer.
    /// </summary>
    public bool IsOtherAccount { get; init; }

    /// <summary>
    /// Whether the server's save comes from a newer version of the game. This version can neither load nor replace it,
    /// so the player can choose a save only after an update.
    /// </summary>
    public bool NeedsUpdate { get; init; }
}

public sealed partial class SaveGameTolvaneManager
{
    /// <summary>An account on the server.</summary>
    /// <param name="Mark">The mark of the server's save when the player was asked to choose.</param>
    /// <param name="Code">The ID of the computer to which the account belongs, or null for this computer.</param>
    sealed record Account(
        string UserId,
        string SessionKey,
        string Avatar,
        string? UserName,
        string Mark = "",
        string? Code = null
    );

    /// <summary>
    /// The account for which the player still has to choose between two saves, or null. Until then, the account isn't
    /// in use.
    /// </summary>
    Account? pendingAccount;

    /// <summary>Whether the player still has to choose between the local save and the one on the server.</summary>
    public bool IsSaveChoicePending => pendingAccount is not null;

    /// <summary>
    /// Whether the player wants to keep the local save although the server has another one, for example after starting
    /// a new game. The player is then always asked which save to use, even if the other one is far ahead.
    /// </summary>
    public static readonly Stored<bool> PrefersLocalSave = Stored.ForComputer("started_over", false);

    /// <summary>The number of the campaign stage that the player has reached in the local save.</summary>
    public static int LocalStage => Player.StagesWon + 1;

    /// <summary>Signs in to the account of this computer, or creates one.</summary>
    /// <param name="userName">
    /// The name that other players see. If it is empty, the account keeps its name. The server chooses one for a new
    /// account.
    /// </param>
    /// <param name="onCompleted">Called with the result, or null if signing in failed. Nothing has changed then.</param>
    public void LoginWithUserName(string userName, Action<LoginResult?> onCompleted) =>
        Request
            .Login(userName, Device.Id)
            .Send()
            .Then(call => HandleLoginReply(ServerReply.Parse(call), defaultStatus: 0, onCompleted));

    /// <summary>Like <see cref="LoginWithUserName"/>, but the server chooses a name.</summary>
    public void ChallengeServer(Action<LoginResult?> onCompleted) =>
        Request
            .ChallengeServer()
            .Send()
            .Then(call => HandleLoginReply(ServerReply.Parse(call), defaultStatus: -1, onCompleted));

    /// <summary>Signs in to the account of another computer.</summary>
    /// <param name="code">
    /// The ID of the other computer. If the server has no save for it, <see cref="LoginResult.IsNew"/> is true and
    /// nothing has changed.
    /// </param>
    /// <param name="onCompleted">Called with the result, or null if signing in failed.</param>
    public void LoginWithCode(string code, Action<LoginResult?> onCompleted) =>
        Request
            .Login("", code)
            .Send()
            .Then(call =>
            {
                var reply = ServerReply.Parse(call);
                if (reply is { Succeeded: true } && reply.GetInt("userNew") == 1)
                    onCompleted(new(IsNew: true));
                else
                    HandleLoginReply(reply, defaultStatus: 0, onCompleted, code);
            });

    /// <summary>
    /// Checks whether the save on the server has changed since the player was asked to choose a save. Calls
    /// <paramref name="onCompleted"/> with the new state, or with null if it is unchanged or the server doesn't answer.
    /// </summary>
    public void CheckForCloudChange(Action<LoginResult?> onCompleted)
    {
        var previousAccount = pendingAccount;
        if (previousAccount?.Code is { } code)
            LoginWithCode(code, Compare);
        else
            LoginWithUserName("", Compare);

        void Compare(LoginResult? login) =>
            onCompleted(login is { IsNew: false } && pendingAccount?.Mark != previousAccount?.Mark ? login : null);
    }

    /// <summary>
    /// Cancels the sign-in while the player has to choose between the local save and the one on the server. Changes
    /// neither save.
    /// </summary>
    public void CancelSaveChoice() => pendingAccount = null;

    /// <summary>
    /// If the player has selected an account from another computer, links this computer to it. Returns false if the
    /// change can't be saved, and true in all other cases.
    /// </summary>
    bool TryLinkAccount() => pendingAccount?.Code is not { } code || Device.TryChangeId(code);

    /// <summary>
    /// Changes the name that other players see. Calls <paramref name="onCompleted"/> with true if the server has
    /// accepted the new name, otherwise with false.
    /// </summary>
    public void ChangeName(string userName, Action<bool> onCompleted) =>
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
                onCompleted(name is not null);
            });

    /// <summary>
    /// Completes the sign-in with the local save, which then replaces the one on the server. Does nothing unless the
    /// player has to choose between the two.
    /// </summary>
    public void KeepLocalData()
    {
        if (pendingAccount is not { } account)
            return;
        ActivateAccount(account);
        OverWriteAction();
    }

    /// <summary>Signs the player out. The save is no longer uploaded.</summary>
    public void UnlinkAccount()
    {
        transfer?.Stop();
        pendingAccount = null;
        downloaded = null;
        Store.SignOut();
        PlayerEvents.Instance.RaiseAccountChanged();
    }

    /// <summary>
    /// Processes the server's reply to a sign-in, and calls <paramref name="onCompleted"/> with the result, or with
    /// null after an error. <paramref name="defaultStatus"/> is used if the reply contains no status.
    /// <paramref name="code"/> is the ID of the other computer if the account belongs to one.
    /// </summary>
    void HandleLoginReply(ServerReply? reply, int defaultStatus, Action<LoginResult?> onCompleted, string? code = null)
    {
        if (
            reply is null
            || (reply.Status ?? defaultStatus) != 0
            || reply.GetString("userId") is not { Length: > 0 } userId
        )
        {
            onCompleted(null);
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
            onCompleted(new(IsNew: true));
        }
        else if (reply.GetInt("stage") is { } stage && GetSaveTime(reply) is { } time)
            Request
                .GetConfig(userId, UploadMark.TableName, awaited: true)
                .Send()
                .Then(call =>
                {
                    if (ServerReply.Parse(call) is not { Succeeded: true } copy)
                    {
                        onCompleted(null);
                        return;
                    }
                    account = account with { Mark = copy.GetString("keyData") ?? "" };
                    var result = new LoginResult(IsNew: false, stage, time, UploadMark.IsContained(account.Mark))
                    {
                        NeedsUpdate = UploadMark.IsFromNewerVersion(account.Mark),
                        IsOtherAccount = code is not null && code != Device.Id,
                    };
                    if (result.IsCloudOutdated)
                        OfferChoice(result);
                    else
                        Request
                            .GetConfig(userId, nameof(PlayerDataModel), awaited: true)
                            .Send()
                            .Then(call =>
                                OfferChoice(result with { CloudPlayer = ParsePlayer(ServerReply.Parse(call)) })
                            );
                });
        else
            onCompleted(null);

        // Remember the account with the mark of exactly the save that the player is shown, so that no newer one gets
        // replaced.
        void OfferChoice(LoginResult result)
        {
            pendingAccount = account;
            onCompleted(result);
        }
    }

    static PlayerDataModel? ParsePlayer(ServerReply? table) =>
        table?.GetString("keyData") is { } data
            ? CloudTables.Unpack(typeof(PlayerDataModel), data)?.OfType<PlayerDataModel>().FirstOrDefault()
            : null;

    /// <summary>
    /// Returns whether a time from the server is later than the last upload or download of the save. Returns false if
    /// there hasn't been one yet.
    /// </summary>
    public static bool IsAfterLastSync(string time) => SavedDate.Parse(time) > SavedDate.Parse(Login.lastimeSync);

    /// <summary>
    /// Returns the local time at which the server has stored its save, or null if the reply doesn't contain it. Returns
    /// an empty string if the time is in the future, because the server's clock was ahead then. Older servers only send
    /// the time of their own clock.
    /// </summary>
    static string? GetSaveTime(ServerReply reply) =>
        reply.GetInt("secondsSince") switch
        {
            null => reply.GetString("lastSyn"),
            < 0 => "",
            { } seconds => Now.AddSeconds(-seconds).ToString(GameConstant.dateTimeFormat, CultureInfo.InvariantCulture),
        };

    /// <summary>
    /// Records that the local save is based on the upload that <paramref name="uploadMark"/> identifies. The next
    /// upload then contains all tables, and all scores are sent again.
    /// </summary>
    static void SetBaseUpload(string uploadMark)
    {
        UnsentChanges.ForgetSent();
        UploadMark.ResetTo(uploadMark);
        TopUserManager.GetInstance().ForgetSentScores();
    }

    void ActivateAccount(Account account)
    {
        pendingAccount = null;
        accountServer.Value = Http.BaseAddress;
        Login.login = 1;
        Login.userId = account.UserId;
        Login.sessionKey = account.SessionKey;
        Login.fbId = account.Avatar;
        Login.userName = account.UserName ?? Login.userName;
        Login.lastimeSync = "";
        SetBaseUpload(account.Mark);
        PlayerEvents.Instance.RaiseAccountChanged();
    }

    /// <summary>
    /// Records that the server now has the complete save, and stores the current time as the time of the last sync.
    /// </summary>
    /// <param name="includesToday">Whether the server's save contains the day that began last.</param>
    static void MarkSynced(bool includesToday = true)
    {
        // Keep the settings if only the embedded server has the save, because another server may still have a different
        // one.
        if (!Http.UsesEmbeddedServer)
        {
            PrefersLocalSave.Value = false;
            if (includesToday)
                hasUnsentGifts.Value = false;
        }
        Login.lastimeSync = Now.ToString(GameConstant.dateTimeFormat, CultureInfo.InvariantCulture);
        Store.SavePlayerSaveLoginDBModel();
    }
}
