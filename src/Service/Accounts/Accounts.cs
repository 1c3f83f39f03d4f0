using System.Globalization;
using System.Security.Cryptography;
using SQLite;

namespace Tolvane.QV.Service;

/// <summary>Logs players in.</summary>
sealed class Accounts(Ledger ledger, Func<DateTime> now)
{
    const int SessionDigits = 32;
    const string DateFormat = "MM/dd/yyyy HH:mm:ss";

    /// <summary>With a name that the player typed. It is a label: it opens nothing.</summary>
    public Task<string> LogIn(Form form)
    {
        var device = form.Text("fbToken");
        form.CheckSignature(device);
        var typed = form.Whole("deviceName");
        return PlayerName.Of(typed) is var name && name == "" && typed != ""
            ? throw new Refusal("nobody could see this name")
            : Open(device, name);
    }

    /// <summary>Without one. The computer's own name is not for the world to read.</summary>
    public Task<string> Challenge(Form form)
    {
        var device = form.Text("deviceToken");
        form.CheckSignature(device);
        return Open(device, "");
    }

    Task<string> Open(string device, string name) =>
        ledger.Do(tables =>
        {
            var userId = Identity.UserId(device);
            var account = tables.Find(userId) ?? Create(tables, device, userId);
            if ((name != "" && name != account.Name) || account.Seen != now().Date)
            {
                account.Name = name == "" ? account.Name : name;
                account.Seen = now().Date;
                tables.Update(account);
            }
            var progress = CloudCopy.Progress(tables, account.Id);
            return Reply.Of(
                new
                {
                    status = Reply.Done,
                    sessionKey = RandomNumberGenerator.GetHexString(SessionDigits, lowercase: true),
                    userId,
                    avatar = account.Avatar,
                    userName = account.Name,
                    // As long as the first upload has not arrived, the next login repeats it.
                    userNew = progress == null ? 1 : 0,
                    stage = progress?.Stage ?? 0,
                    // What the other clock shows there is another matter.
                    secondsSince = (int)(now() - (progress?.Written ?? now())).TotalSeconds,
                    lastSyn = (progress?.Written ?? now()).ToString(DateFormat, CultureInfo.InvariantCulture),
                }
            );
        });

    static Account Create(SQLiteConnection tables, string device, string userId)
    {
        var account = new Account { Device = Identity.Public(device), User = Identity.Digest(userId) };
        tables.Insert(account);
        account.Name = $"Player_{account.ArenaId()}";
        tables.Update(account);
        return account;
    }
}
