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

    /// <summary>Sends the request to the current server, and returns the call that will contain the answer.</summary>
    public HttpCall Send() =>
        (fields.Count == 0 ? Http.Get(Address) : Http.Post(Address, fields, contentType, BlocksPlayer)).Then(
            KeyMismatchNotice.ShowIfRejected
        );

    /// <summary>
    /// Whether the player has to wait for the answer behind a loading screen. The back key then cancels this request.
    /// </summary>
    bool BlocksPlayer { get; init; }
    string Address => $"{Folder}{name}?";

    /// <summary>
    /// Returns the current time as text, which makes the signature of each request unique. The day precedes the month.
    /// </summary>
    public static string GenReference() => Now.ToString("yyyyddMMHHmmss", CultureInfo.InvariantCulture);

    /// <summary>Creates a request that signs in to an account, or creates the account.</summary>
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

    /// <summary>
    /// Creates a request that signs in to the account of this computer without a name. The server chooses one.
    /// </summary>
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

    /// <summary>Creates a request for the gifts that the server has for the player.</summary>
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

    /// <summary>
    /// Creates a request that reports which friend has invited the player. <paramref name="inviterId"/> is the public
    /// ID of the friend, and <paramref name="action"/> is copied from the invitation link.
    /// </summary>
    public static Request InvitePostback(string inviterId, string action) =>
        new("PostbackInviteUser")
        {
            ["rvq_receive_uid"] = Device.Id,
            ["af_referrer_uid"] = inviterId,
            ["rvq_action"] = action,
            ["scKey"] = GameServer.Keys.SharedKey,
        };

    /// <summary>Creates a request for a table of the save on the server.</summary>
    /// <param name="keyName">The name of the table.</param>
    /// <param name="awaited">Whether the player has to wait for the answer behind a loading screen.</param>
    public static Request GetConfig(string userId, string keyName, bool awaited = false)
    {
        var reference = GenReference();
        return new Request("GetConfigServlet", FormContentType)
        {
            BlocksPlayer = awaited,
            ["userId"] = userId,
            ["keyName"] = keyName,
            ["sessionKey"] = reference,
        }.WithSignature(keyName, reference);
    }

    /// <summary>
    /// Creates a request that stores a table of the save on the server. The signature covers neither the table's name
    /// nor its data.
    /// </summary>
    public static Request SetConfig(string userId, string keyName, string keyData)
    {
        var reference = GenReference();
        return new Request("SetConfigServlet", FormContentType)
        {
            ["userId"] = userId,
            ["keyName"] = keyName,
            ["keyData"] = keyData,
            ["sessionKey"] = reference,
        }.WithSignature(userId, reference);
    }

    /// <summary>
    /// Adds this request to the upload that <paramref name="uploadMark"/> identifies, and returns the request. The
    /// server applies the data when <see cref="EndUpload"/> ends the upload, but older servers apply it immediately.
    /// </summary>
    public Request AddToUpload(string uploadMark)
    {
        this["upload"] = uploadMark;
        return this;
    }

    /// <summary>
    /// Creates the request that ends an upload, so that the server replaces its save with the uploaded tables. The
    /// server refuses it if it hasn't received <paramref name="tableCount"/> tables, or if its save isn't from one of
    /// the uploads in <paramref name="containedMarks"/>.
    /// </summary>
    public static Request EndUpload(string userId, string uploadMark, int tableCount, string containedMarks)
    {
        var end = SetConfig(userId, UploadMark.TableName, uploadMark).AddToUpload(uploadMark);
        end["tables"] = Format(tableCount);
        end["known"] = containedMarks;
        return end;
    }

    /// <summary>Creates a request for a leaderboard.</summary>
    /// <param name="userId">The user ID, or an empty string if the player isn't signed in.</param>
    /// <param name="type">The number of the leaderboard in <see cref="TopUserType"/>.</param>
    public static Request GetTopUser(string userId, int type)
    {
        var reference = GenReference();
        return new Request("GetTopUserServlet", FormContentType)
        {
            ["userId"] = FormatUserId(userId),
            ["deviceType"] = DeviceType,
            ["type"] = Format(type),
            ["sessionKey"] = reference,
        }.WithSignature(Format(type), reference);
    }

    /// <summary>Creates a request that reports the player's score for a leaderboard.</summary>
    /// <param name="type">The number of the leaderboard in <see cref="TopUserType"/>.</param>
    public static Request SendTopUser(string userId, int type, long point)
    {
        var reference = GenReference();
        return new Request("UpUserPointServlet", FormContentType)
        {
            ["userId"] = userId,
            ["sessionKey"] = reference,
            ["type"] = Format(type),
            ["point"] = Format(point),
        }.WithSignature(Format(type), Format(point), userId, reference);
    }

    /// <summary>Creates a request for the settings that the operators of the server can change.</summary>
    public static Request GetRemoteSettings() => new("RemoteSettingsServlet");

    /// <summary>Creates a request for the prizes of the endless mode.</summary>
    public static Request EndlessConfig() => new("EndLessServlet");

    /// <summary>
    /// Creates a request for the current boss event. <paramref name="userId"/> is empty if the player isn't signed in.
    /// </summary>
    public static Request GetBossEvent(string userId) => new("BossEventServlet") { ["userId"] = FormatUserId(userId) };

    /// <summary>
    /// Creates a request that reports the damage of the player's heroes in a round of the boss event, and their total
    /// damage per second. Both are rounded down.
    /// </summary>
    public static Request SendBossEventScore(string userId, int round, double damage, double totalDps)
    {
        var reference = GenReference();
        var damageText = Format(Math.Floor(damage));
        return new Request("BossEventUpServlet")
        {
            ["txRef"] = reference,
            ["userId"] = userId,
            ["eventId"] = Format(round),
            ["damage"] = damageText,
            ["totalDPS"] = Format(Math.Floor(totalDps)),
        }.WithSignature(userId, Format(round), damageText, reference);
    }

    /// <summary>Creates a request for the current season of the arena and the player's standing.</summary>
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

    /// <summary>Creates a request for an opponent in the arena.</summary>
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

    /// <summary>Creates a request that reports the result of a match in the arena.</summary>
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

    /// <summary>Creates a request that asks for a purchase that the player has paid for but never received.</summary>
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

    static string FormatUserId(string userId) => userId == "" ? NoUser : userId;

    /// <summary>Converts a number to text without an exponent, as the server expects it.</summary>
    static string Format(double number) =>
        // The first format rounds to 15 digits.
        number.ToString(Math.Abs(number) < 1e15 ? "0.##########" : "F0", CultureInfo.InvariantCulture);

    static string Format(long number) => number.ToString(CultureInfo.InvariantCulture);
}
