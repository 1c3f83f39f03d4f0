using System.Globalization;

namespace Tolvane.QV.Online;

/// <summary>
/// A request to the game server. Create it with one of the static methods and call <see cref="Send"/>. The fields are
/// sent in the order in which they are added.
/// </summary>
public sealed class Request
{
    const string Folder = "/GameService2/";
    const string Partner = "2";
    const string DeviceType = "1";
    const string NoUser = "-1";
    const string FormContentType = "application/x-www-form-urlencoded";
    const string FormWithCharset = FormContentType + "; charset=UTF-8";

    readonly string name;
    readonly string contentType;
    readonly OrderedDictionary<string, string> fields = [];

    Request(string name, string contentType = FormWithCharset)
    {
        this.name = name;
        this.contentType = contentType;
    }

    public IReadOnlyDictionary<string, string> Fields => fields;
    string this[string field]
    {
        set => fields[field] = value;
    }

    /// <summary>Sends the request to the current server.</summary>
    public HttpCall Send() =>
        (fields.Count == 0 ? Http.Get(Address) : Http.Post(Address, fields, contentType, BlocksPlayer)).Then(
            KeyMismatchNotice.Check
        );

    /// <summary>
    /// Whether the player has to wait for the answer behind a loading screen. The back key then cancels this request,
    /// but no others.
    /// </summary>
    bool BlocksPlayer { get; init; }
    string Address => $"{Folder}{name}?";

    /// <summary>
    /// Returns the current time as text, which makes the signature of each request unique. The day precedes the month.
    /// </summary>
    public static string GenReference() => Now.ToString("yyyyddMMHHmmss", CultureInfo.InvariantCulture);

    /// <summary>Signs in to an account, or creates one.</summary>
    /// <param name="deviceName">The name that the player has typed.</param>
    /// <param name="device">The device ID that identifies the account.</param>
    public static Request Login(string deviceName, string device) =>
        new Request("SynFacebookServlet")
        {
            BlocksPlayer = true,
            ["partner"] = Partner,
            ["fbToken"] = device,
            ["deviceName"] = deviceName,
            ["deviceType"] = DeviceType,
            ["deviceToken"] = device,
            ["version"] = Device.Version,
        }.WithSignature(device);

    /// <summary>Signs in to the account of this computer without a name. The server chooses one.</summary>
    public static Request ChallengeServer() =>
        new Request("ChallengeDevice", FormContentType)
        {
            BlocksPlayer = true,
            ["partner"] = Partner,
            ["deviceName"] = Device.Name,
            ["deviceType"] = DeviceType,
            ["deviceToken"] = Device.Id,
            ["version"] = Device.Version,
        }.WithSignature(Device.Id);

    /// <summary>Requests gifts for the player.</summary>
    /// <param name="letter">
    /// The ID of the last gift that the player has received. The server sends a gift again until it receives the gift's
    /// ID.
    /// </param>
    public static Request CheckResource(string letter) =>
        new("ResourceCheckServlet")
        {
            ["deviceToken"] = Device.Id,
            ["deviceType"] = DeviceType,
            ["sckey"] = GameServer.Keys.SharedKey,
            ["letter"] = letter,
        };

    /// <summary>Reports that the player has followed an invitation.</summary>
    /// <param name="referUDID">The public ID of the friend who sent the invitation.</param>
    /// <param name="action">The action that the link contains.</param>
    public static Request InvitePostback(string referUDID, string action) =>
        new("PostbackInviteUser")
        {
            ["rvq_receive_uid"] = Device.Id,
            ["af_referrer_uid"] = referUDID,
            ["rvq_action"] = action,
            ["scKey"] = GameServer.Keys.SharedKey,
        };

    /// <summary>Requests a table of the save on the server.</summary>
    /// <param name="keyName">The name of the table.</param>
    /// <param name="awaited">Whether the player has to wait for the answer behind a loading screen.</param>
    public static Request GetConfig(string uid, string keyName, bool awaited = false)
    {
        var reference = GenReference();
        return new Request("GetConfigServlet", FormContentType)
        {
            BlocksPlayer = awaited,
            ["userId"] = uid,
            ["keyName"] = keyName,
            ["sessionKey"] = reference,
        }.WithSignature(keyName, reference);
    }

    /// <summary>
    /// Stores a table of the save on the server. The signature covers neither the table's name nor its data.
    /// </summary>
    public static Request SetConfig(string uid, string keyName, string keyData)
    {
        var reference = GenReference();
        return new Request("SetConfigServlet", FormContentType)
        {
            ["userId"] = uid,
            ["keyName"] = keyName,
            ["keyData"] = keyData,
            ["sessionKey"] = reference,
        }.WithSignature(uid, reference);
    }

    /// <summary>
    /// Makes this request a part of an upload. The server only applies its table when the upload ends, but older
    /// servers apply it immediately.
    /// </summary>
    /// <param name="upload">The mark of the upload.</param>
    public Request ForUpload(string upload)
    {
        this["upload"] = upload;
        return this;
    }

    /// <summary>Ends an upload, so that the server replaces its save with the uploaded tables.</summary>
    /// <param name="tables">The number of tables that the server must have received.</param>
    /// <param name="containedMarks">
    /// The marks of the copies that the save contains. If the server's copy isn't one of them, it refuses the upload.
    /// </param>
    public static Request EndUpload(string uid, string upload, int tables, string containedMarks)
    {
        var end = SetConfig(uid, UploadMark.TableName, upload).ForUpload(upload);
        end["tables"] = Format(tables);
        end["known"] = containedMarks;
        return end;
    }

    /// <summary>Requests a leaderboard.</summary>
    /// <param name="uid">The user ID, or an empty string if the player isn't signed in.</param>
    /// <param name="type">The number of the leaderboard in <see cref="TopUserType"/>.</param>
    public static Request GetTopUser(string uid, int type)
    {
        var reference = GenReference();
        return new Request("GetTopUserServlet", FormContentType)
        {
            ["userId"] = FormatUserId(uid),
            ["deviceType"] = DeviceType,
            ["type"] = Format(type),
            ["sessionKey"] = reference,
        }.WithSignature(Format(type), reference);
    }

    /// <summary>Sends the player's score for a leaderboard.</summary>
    /// <param name="type">The number of the leaderboard in <see cref="TopUserType"/>.</param>
    public static Request SendTopUser(string uid, int type, long point)
    {
        var reference = GenReference();
        return new Request("UpUserPointServlet", FormContentType)
        {
            ["userId"] = uid,
            ["sessionKey"] = reference,
            ["type"] = Format(type),
            ["point"] = Format(point),
        }.WithSignature(Format(type), Format(point), uid, reference);
    }

    /// <summary>Requests the settings that the operators of the server can change.</summary>
    public static Request GetRemoteSettings() => new("RemoteSettingsServlet");

    /// <summary>Requests the prizes of the endless mode.</summary>
    public static Request EndlessConfig() => new("EndLessServlet");

    /// <summary>Requests the current boss event.</summary>
    /// <param name="uid">The user ID, or an empty string if the player isn't signed in.</param>
    public static Request GetBossEvent(string uid) => new("BossEventServlet") { ["userId"] = FormatUserId(uid) };

    /// <summary>Reports the player's score in a boss event. Both amounts are rounded down.</summary>
    public static Request SendBossEventScore(string uid, int round, double damage, double totalDPS)
    {
        var reference = GenReference();
        var damageText = Format(Math.Floor(damage));
        return new Request("BossEventUpServlet")
        {
            ["txRef"] = reference,
            ["userId"] = uid,
            ["eventId"] = Format(round),
            ["damage"] = damageText,
            ["totalDPS"] = Format(Math.Floor(totalDPS)),
        }.WithSignature(uid, Format(round), damageText, reference);
    }

    /// <summary>Requests the current season of the arena and the player's standing.</summary>
    public static Request PvpGetSeason(string userId)
    {
        var reference = GenReference();
        return new Request("PvpGetSeasonServlet")
        {
            BlocksPlayer = true,
            ["deviceType"] = DeviceType,
            ["userId"] = userId,
            ["version"] = Device.Version,
            ["date"] = reference,
        }.WithSignature(userId, Device.Version, reference);
    }

    /// <summary>Requests an opponent for the arena.</summary>
    /// <param name="team">The cells and hero IDs of the player's team, such as <c>1_3#5_12</c>.</param>
    public static Request PvPMatchingRequest(string userId, string team, double teamDps, double teamHP)
    {
        var reference = GenReference();
        return new Request("PvpOpponentMatching")
        {
            ["deviceType"] = DeviceType,
            ["userId"] = userId,
            ["version"] = Device.Version,
            ["date"] = reference,
            ["team"] = team,
            ["team_dps"] = Format(teamDps),
            ["team_hp"] = Format(teamHP),
        }.WithSignature(userId, Device.Version, reference);
    }

    /// <summary>Reports the result of a match in the arena.</summary>
    /// <param name="winUser">The winner's ID in the arena.</param>
    public static Request PvpUpdateMatchResult(string userId, string matchId, int winUser)
    {
        var reference = GenReference();
        return new Request("PvpUpdateMatchResult")
        {
            ["deviceType"] = DeviceType,
            ["version"] = Device.Version,
            ["date"] = reference,
            ["userId"] = userId,
            ["matchId"] = matchId,
            ["win"] = Format(winUser),
        }.WithSignature(userId, matchId, Format(winUser), reference);
    }

    /// <summary>Requests a purchase that was paid for but never delivered.</summary>
    public static Request CheckLostPurchase() =>
        new("IAPCheckLostServlet")
        {
            BlocksPlayer = true,
            ["deviceToken"] = Device.Id,
            ["deviceType"] = DeviceType,
        };

    Request WithSignature(params ReadOnlySpan<string> values)
    {
        fields["mac"] = GameServer.Keys.Sign(values);
        return this;
    }

    static string FormatUserId(string uid) => uid == "" ? NoUser : uid;

    /// <summary>Formats a number without an exponent, as the server expects it.</summary>
    static string Format(double number) => number.ToString("0.##########", CultureInfo.InvariantCulture);

    static string Format(long number) => number.ToString(CultureInfo.InvariantCulture);
}
