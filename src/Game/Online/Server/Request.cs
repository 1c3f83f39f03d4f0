using System.Globalization;

namespace Tolvane.QV.Online;

/// <summary>
/// A question to the game server: <c>Request.GetTopUser(user, board).Send()</c>. Its fields leave in the order in which they stand here.
/// </summary>
public sealed class Request
{
    const string Folder = "/GameService2/";
    const string Partner = "2";
    const string DeviceType = "1";
    const string NoUser = "-1";
    const string Form = "application/x-www-form-urlencoded";
    const string FormWithCharset = Form + "; charset=UTF-8";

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

    public HttpCall Send() =>
        (fields.Count == 0 ? Http.Get(Address) : Http.Post(Address, fields, contentType, BlocksPlayer)).Then(
            KeyMismatchNotice.Check
        );

    /// <summary>The player waits for the answer before a closed door. The back key ends it, and nothing else that is on its way.</summary>
    bool BlocksPlayer { get; init; }
    string Address => $"{Folder}{name}?";

    /// <summary>The time to the second: day before month.</summary>
    public static string GenReference() => Now.ToString("yyyyddMMHHmmss", CultureInfo.InvariantCulture);

    /// <param name="deviceName">What the player typed as his name.</param>
    /// <param name="device">Whose account it is.</param>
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

    public static Request ChallengeServer() =>
        new Request("ChallengeDevice", Form)
        {
            BlocksPlayer = true,
            ["partner"] = Partner,
            ["deviceName"] = Device.Name,
            ["deviceType"] = DeviceType,
            ["deviceToken"] = Device.Id,
            ["version"] = Device.Version,
        }.WithSignature(Device.Id);

    /// <summary>Asks for gifts.</summary>
    /// <param name="letter">The last that the player has. Until the server hears of it, the same ones come again.</param>
    public static Request CheckResource(string letter) =>
        new("ResourceCheckServlet")
        {
            ["deviceToken"] = Device.Id,
            ["deviceType"] = DeviceType,
            ["sckey"] = GameServer.Keys.SharedKey,
            ["letter"] = letter,
        };

    /// <param name="referUDID">Who invited, as his link names him.</param>
    public static Request InvitePostback(string referUDID, string action) =>
        new("PostbackInviteUser")
        {
            ["rvq_receive_uid"] = Device.Id,
            ["af_referrer_uid"] = referUDID,
            ["rvq_action"] = action,
            ["scKey"] = GameServer.Keys.SharedKey,
        };

    /// <param name="awaited">The player waits for it before a closed door.</param>
    public static Request GetConfig(string uid, string keyName, bool awaited = false)
    {
        var reference = GenReference();
        return new Request("GetConfigServlet", Form)
        {
            BlocksPlayer = awaited,
            ["userId"] = uid,
            ["keyName"] = keyName,
            ["sessionKey"] = reference,
        }.WithSignature(keyName, reference);
    }

    /// <summary>The signature covers neither name nor data.</summary>
    public static Request SetConfig(string uid, string keyName, string keyData)
    {
        var reference = GenReference();
        return new Request("SetConfigServlet", Form)
        {
            ["userId"] = uid,
            ["keyName"] = keyName,
            ["keyData"] = keyData,
            ["sessionKey"] = reference,
        }.WithSignature(uid, reference);
    }

    /// <summary>Its table waits on the server until the upload is ended. Early servers don't know that and take it at once.</summary>
    public Request ForUpload(string upload)
    {
        this["upload"] = upload;
        return this;
    }

    /// <param name="tables">How many the server must have for the upload.</param>
    /// <param name="known">The marks of the copies that it follows on.</param>
    public static Request EndUpload(string uid, string upload, int tables, string known)
    {
        var end = SetConfig(uid, UploadMark.Table, upload).ForUpload(upload);
        end["tables"] = Format(tables);
        end["known"] = known;
        return end;
    }

    /// <param name="uid">Empty for a player who is not signed in.</param>
    public static Request GetTopUser(string uid, int type)
    {
        var reference = GenReference();
        return new Request("GetTopUserServlet", Form)
        {
            ["userId"] = OrNobody(uid),
            ["deviceType"] = DeviceType,
            ["type"] = Format(type),
            ["sessionKey"] = reference,
        }.WithSignature(Format(type), reference);
    }

    public static Request SendTopUser(string uid, int type, long point)
    {
        var reference = GenReference();
        return new Request("UpUserPointServlet", Form)
        {
            ["userId"] = uid,
            ["sessionKey"] = reference,
            ["type"] = Format(type),
            ["point"] = Format(point),
        }.WithSignature(Format(type), Format(point), uid, reference);
    }

    public static Request RemoteSettings() => new("RemoteSettingsServlet");

    public static Request EndlessConfig() => new("EndLessServlet");

    public static Request BossEvent(string uid) => new("BossEventServlet") { ["userId"] = OrNobody(uid) };

    /// <summary>Both amounts are rounded down.</summary>
    public static Request BossEventScore(string uid, int round, double damage, double totalDPS)
    {
        var reference = GenReference();
        var sent = Format(Math.Floor(damage));
        return new Request("BossEventUpServlet")
        {
            ["txRef"] = reference,
            ["userId"] = uid,
            ["eventId"] = Format(round),
            ["damage"] = sent,
            ["totalDPS"] = Format(Math.Floor(totalDPS)),
        }.WithSignature(uid, Format(round), sent, reference);
    }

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

    /// <param name="team">The cells and the heroes on them, such as 1_3#5_12.</param>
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

    /// <param name="winUser">The winner's id in the arena.</param>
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

    /// <summary>Asks for a purchase that was paid and never granted.</summary>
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

    static string OrNobody(string uid) => uid == "" ? NoUser : uid;

    /// <summary>Plain digits: the server's numbers have no exponent.</summary>
    static string Format(double number) => number.ToString("0.##########", CultureInfo.InvariantCulture);

    static string Format(long number) => number.ToString(CultureInfo.InvariantCulture);
}
