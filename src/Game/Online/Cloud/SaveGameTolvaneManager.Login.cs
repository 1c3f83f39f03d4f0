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
    /// Whether the server's save is the local one, continued on another computer. The player then doesn't have to
    /// choose.
    /// </summary>
    public bool IsContinuation { get; init; }

    /// <summary>
    /// Whether the player can cancel the choice between two saves. True if the player has started the sign-in.
    /// </summary>
    public bool CanCancel { get; init; }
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

    /// <summary>The number of the stage that the player has reached in the local save.</summary>
    public static int LocalStage => Player.StagesWon + 1;

    /// <summary>Signs in to the account of this computer, or creates one.</summary>
    /// <param name="userName">The name that other players see.</param>
    /// <param name="completed">Called with the result, or null if signing in failed. Nothing has changed then.</param>
    public void LoginWithUserName(string userName, Action<LoginResult?> completed) =>
        Request
            .Login(userName, Device.Id)
            .Send()
            .Then(call => HandleLoginReply(ServerReply.Parse(call), defaultStatus: 0, completed));

    /// <summary>Like <see cref="LoginWithUserName"/>, but the server chooses a name.</summary>
    public void ChallengeServer(Action<LoginResult?> completed) =>
        Request
            .ChallengeServer()
            .Send()
            .Then(call => HandleLoginReply(ServerReply.Parse(call), defaultStatus: -1, completed));

    /// <summary>
    /// Signs in to the account of another computer. This computer switches to the account when the player has chosen a
    /// save.
    /// </summary>
    /// <param name="code">
    /// The ID of the other computer. If the server has no save for it, <see cref="LoginResult.IsNew"/> is true and
    /// nothing has changed.
    /// </param>
    /// <param name="completed">Called with the result, or null if signing in failed.</param>
    public void LoginWithCode(string code, Action<LoginResult?> completed) =>
        Request
            .Login("", code)
            .Send()
            .Then(call =>
            {
                var reply = ServerReply.Parse(call);
                if (reply is { Succeeded: true } && reply.GetInt("userNew") == 1)
                    completed(new(IsNew: true));
                else
                    HandleLoginReply(reply, defaultStatus: 0, completed, code);
            });

    /// <summary>
    /// Checks whether the save on the server has changed since the player was asked to choose. The player may have
    /// continued on another computer in the meantime.
    /// </summary>
    /// <param name="completed">
    /// Called with the new state of the server's save, or null if it is unchanged or the server doesn't answer.
    /// </param>
    public void CheckCloudChanged(Action<LoginResult?> completed)
    {
        var previousAccount = pendingAccount;
        if (previousAccount?.Code is { } code)
            LoginWithCode(code, Compare);
        else
            LoginWithUserName("", Compare);

        void Compare(LoginResult? login) =>
            completed(login is { IsNew: false } && pendingAccount?.Mark != previousAccount?.Mark ? login : null);
    }

    /// <summary>Cancels the choice between two saves. The player isn't signed in then.</summary>
    public void CancelSaveChoice() => pendingAccount = null;

    /// <summary>
    /// Switches this computer to the selected account, if it belongs to another computer. Returns false if the change
    /// can't be saved.
    /// </summary>
    bool TryAdoptAccount() => pendingAccount?.Code is not { } code || Device.TryChangeId(code);

    /// <summary>Changes the name that other players see.</summary>
    /// <param name="completed">Called with whether the server has accepted the name.</param>
    public void ChangeName(string userName, Action<bool> completed) =>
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
                completed(name is not null);
            });

    /// <summary>
    /// Chooses the local save, which then replaces the one on the server. Does nothing if the player has no choice to
    /// make.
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
        CanSaveData = false;
        pendingAccount = null;
        downloaded = null;
        Store.SignOut();
        PlayerEvents.Instance.RaiseAccountChanged();
    }

    /// <summary>
    /// Processes the answer to a sign-in. If the server has a save, nothing changes until the player has chosen between
    /// the two.
    /// </summary>
    /// <param name="defaultStatus">The status to assume if the answer contains none.</param>
    void HandleLoginReply(ServerReply? reply, int defaultStatus, Action<LoginResult?> completed, string? code = null)
    {
        if (
            reply is null
            || (reply.Status ?? defaultStatus) != 0
            || reply.GetString("userId") is not { Length: > 0 } userId
        )
        {
            completed(null);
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
            completed(new(IsNew: true));
        }
        else if (reply.GetInt("stage") is { } stage && GetSaveTime(reply) is { } time)
            Request
                .GetConfig(userId, UploadMark.TableName, awaited: true)
                .Send()
                .Then(call =>
                {
                    if (ServerReply.Parse(call) is not { Succeeded: true } copy)
                    {
                        completed(null);
                        return;
                    }
                    account = account with { Mark = copy.GetString("keyData") ?? "" };
                    var result = new LoginResult(IsNew: false, stage, time, UploadMark.IsContained(account.Mark));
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
            completed(null);

        // Remember the account with the mark of exactly the save that the player is shown, so that no newer one gets
        // replaced.
        void OfferChoice(LoginResult result)
        {
            pendingAccount = account;
            completed(result);
        }
    }

    static PlayerDataModel? ParsePlayer(ServerReply? table) =>
        table?.GetString("keyData") is { } data
            ? CloudTables.Unpack(typeof(PlayerDataModel), data)?.OfType<PlayerDataModel>().FirstOrDefault()
            : null;

    /// <summary>
    /// Returns whether a time is later than the last sync. If the server's save is older but has an unknown mark, the
    /// server has restored a backup.
    /// </summary>
    public static bool IsAfterLastSync(string time) => SavedDate.Parse(time) > SavedDate.Parse(Login.lastimeSync);

    /// <summary>
    /// Returns the time at which the server's save was stored, by this computer's clock. Older servers only send the
    /// time by their own clock.
    /// </summary>
    static string? GetSaveTime(ServerReply reply) =>
        reply.GetInt("secondsSince") is { } seconds
            ? Now.AddSeconds(-seconds).ToString(GameConstant.dateTimeFormat, CultureInfo.InvariantCulture)
            : reply.GetString("lastSyn");

    /// <summary>Records that the local save continues the server's copy with this mark.</summary>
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
        accountServer.Value = Http.BaseAddress;
        Login.login = 1;
        Login.userId = account.UserId;
        Login.sessionKey = account.SessionKey;
        Login.fbId = account.Avatar;
        Login.userName = account.UserName ?? Login.userName;
        Login.lastimeSync = "";
        ContinueFrom(account.Mark);
        PlayerEvents.Instance.RaiseAccountChanged();
    }

    /// <summary>Records that the server now has the complete save.</summary>
    static void MarkSynced()
    {
        // Keep the setting if only the embedded server has the save, because another server may still have a different
        // one.
        if (!Http.UsesEmbeddedServer)
            PrefersLocalSave.Value = false;
        Login.lastimeSync = Now.ToString(GameConstant.dateTimeFormat, CultureInfo.InvariantCulture);
        Store.SavePlayerSaveLoginDBModel();
    }
}
