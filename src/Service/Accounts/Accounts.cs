using System.Globalization;
using System.Security.Cryptography;
using SQLite;

namespace Tolvane.QV.Service;

/// <summary>Logs players in, and keeps what waits for them.</summary>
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
        return PlayerName.Of(typed) is var name && name == "" && typed != "" ? throw new Refusal("nobody could see this name") : Open(device, name);
    }

    /// <summary>Without one. The computer's own name is not for the world to read.</summary>
    public Task<string> Challenge(Form form)
    {
        var device = form.Text("deviceToken");
        form.CheckSignature(device);
        return Open(device, "");
    }

    Task<string> Open(string device, string name) => ledger.Do(tables =>
    {
        var userId = Identity.UserId(device);
        var account = tables.Find(userId) ?? Create(tables, device, userId);
        if (name != "" && name != account.Name)
        {
            account.Name = name;
            tables.Update(account);
        }
        var progress = CloudCopy.Progress(tables, account.Id);
        return Reply.Of(new
        {
            status = Reply.Done,
            sessionKey = RandomNumberGenerator.GetHexString(SessionDigits, lowercase: true),
            userId,
            avatar = account.Avatar,
            userName = account.Name,
            // As long as the first upload has not arrived, the next login repeats it.
            userNew = progress == null ? 1 : 0,
            stage = progress?.Stage ?? 0,
            lastSyn = (progress?.Written ?? now()).ToString(DateFormat, CultureInfo.InvariantCulture),
        });
    });

    /// <summary>The gifts leave with their answer, since nobody confirms them.</summary>
    public Task<string> HandOutGifts(Form form)
    {
        var device = Identity.Public(form.Text("deviceToken"));
        form.CheckSharedKey("sckey");
        return ledger.Do(tables =>
        {
            var account = tables.FindWithQuery<Account>("select * from Account where Device = ?", device) ?? new();
            var gifts = new { status = Reply.Done, boss = account.Boss, coin = account.Coin, gem = account.Gem, rp = account.Research, scrap = account.Scrap };
            if (account.Id > 0) tables.Execute("update Account set Boss = 0, Coin = 0, Gem = 0, Research = 0, Scrap = 0 where Id = ?", account.Id);
            return Reply.Of(gifts);
        });
    }

    static Account Create(SQLiteConnection tables, string device, string userId)
    {
        var account = new Account { Device = Identity.Public(device), User = Identity.Digest(userId) };
        tables.Insert(account);
        account.Name = $"Player_{account.ArenaId()}";
        tables.Update(account);
        return account;
    }
}
