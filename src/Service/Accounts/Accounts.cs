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
    /// Logs in with a name that the player has chosen. The name is only displayed. Access depends on the device ID.
    /// </summary>
    public Task<string> LogIn(RequestFields form)
    {
        var device = form.GetText("fbToken");
        form.CheckSignature(device);
        var typed = form.GetRawText("deviceName");
        return PlayerName.Normalize(typed) is var name && name == "" && typed != ""
            ? throw new RefusedRequestException("the name contains no visible characters")
            : OpenAccount(device, name);
    }

    /// <summary>
    /// Logs in without a name. A new player receives a generated one, not the name of the computer, which may be
    /// private.
    /// </summary>
    public Task<string> LogInDevice(RequestFields form)
    {
        var device = form.GetText("deviceToken");
        form.CheckSignature(device);
        return OpenAccount(device, "");
    }

    Task<string> OpenAccount(string device, string name) =>
        database.Execute(connection =>
        {
            var userId = Identity.GetUserId(device);
            var account = connection.FindAccount(userId) ?? CreateAccount(connection, device, userId);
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

    static Account CreateAccount(SQLiteConnection connection, string device, string userId)
    {
        var account = new Account { Device = Identity.GetPublicId(device), User = Identity.HashUserId(userId) };
        connection.Insert(account);
        account.Name = $"Player_{account.GetArenaId()}";
        connection.Update(account);
        return account;
    }
}
