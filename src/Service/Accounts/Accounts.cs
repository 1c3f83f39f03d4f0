using System.Globalization;
using System.Security.Cryptography;
using SQLite;

namespace Tolvane.QV.Service;

/// <summary>The handler for logins, which also creates accounts.</summary>
sealed class Accounts(ServiceDatabase database, Func<DateTime> now)
{
    const int SessionDigits = 32;
    const string DateFormat = "MM/dd/yyyy HH:mm:ss";

    /// <summary>
    /// Handles a login with a name that the player has chosen, and returns the account data as JSON. The name is only
    /// displayed. Access depends on the device ID.
    /// </summary>
    public Task<string> LogIn(RequestFields fields)
    {
        var device = fields.GetText("fbToken");
        fields.CheckSignature(device);
        var typed = fields.GetRawText("deviceName");
        var name = PlayerName.Normalize(typed);
        if (name == "" && typed != "")
            throw new RefusedRequestException("the name contains no visible characters");
        return OpenAccount(device, name);
    }

    /// <summary>
    /// Handles a login without a name, and returns the account data as JSON. A new player receives a generated name,
    /// not that of the computer, which may be private.
    /// </summary>
    public Task<string> LogInDevice(RequestFields fields)
    {
        var device = fields.GetText("deviceToken");
        fields.CheckSignature(device);
        return OpenAccount(device, "");
    }

    Task<string> OpenAccount(string deviceId, string name) =>
        database.Execute(connection =>
        {
            var userId = Identity.GetUserId(deviceId);
            var account = connection.FindAccount(userId) ?? CreateAccount(connection, deviceId, userId);
            if ((name != "" && name != account.Name) || account.Seen != now().Date)
            {
                account.Name = name == "" ? account.Name : name;
                account.Seen = now().Date;
                connection.Update(account);
            }
            var progress = CloudCopy.GetProgress(connection, account.Id);
            return Reply.Serialize(
                new
                {
                    status = Reply.Done,
                    sessionKey = RandomNumberGenerator.GetHexString(SessionDigits, lowercase: true),
                    userId,
                    avatar = account.Avatar,
                    userName = account.Name,
                    // Until a save is stored, treat the player as new. Then the client repeats an upload that has
                    // failed.
                    userNew = progress == null ? 1 : 0,
                    stage = progress?.Stage ?? 0,
                    // Clients need the elapsed time, because their clocks may differ from the server's.
                    secondsSince = (int)(now() - (progress?.Written ?? now())).TotalSeconds,
                    lastSyn = (progress?.Written ?? now()).ToString(DateFormat, CultureInfo.InvariantCulture),
                }
            );
        });

    static Account CreateAccount(SQLiteConnection connection, string deviceId, string userId)
    {
        var account = new Account { Device = Identity.GetPublicId(deviceId), User = Identity.HashUserId(userId) };
        // To block a player, the host removes the user ID and keeps the device ID.
        if (connection.ExecuteScalar<int>("select count(*) from Account where Device = ?", account.Device) > 0)
            throw new RefusedRequestException("the host has blocked this player", Reply.RetryLater);
        connection.Insert(account);
        account.Name = PlayerName.Generate(account.GetArenaId());
        connection.Update(account);
        return account;
    }
}
