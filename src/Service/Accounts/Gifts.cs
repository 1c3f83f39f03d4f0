using SQLite;

namespace Tolvane.QV.Service;

/// <summary>Gives players what waits for them. An answer can get lost, so a letter comes again until the game says that it has arrived.</summary>
sealed class Gifts(Ledger ledger, Seasons seasons)
{
    const string Arrived = "letter";
    static readonly string nothing = Write("", new());

    public Task<string> HandOut(Form form)
    {
        var device = Identity.Public(form.Text("deviceToken"));
        form.CheckSharedKey("sckey");
        return ledger.Do(tables =>
        {
            if (tables.FindWithQuery<Account>("select * from Account where Device = ?", device) is not { } account)
                return nothing;
            var letter = tables.Find<Letter>(account.Id);
            if (letter != null && form.Has(Arrived) && form.Whole(Arrived) == letter.Id)
            {
                tables.Delete(letter);
                letter = null;
            }
            seasons.Settle(tables, account.Id);
            letter ??= Next(tables, tables.Get<Account>(account.Id));
            // Early games take what comes and say nothing.
            if (letter != null && !form.Has(Arrived))
                tables.Delete(letter);
            return letter?.Content ?? nothing;
        });
    }

    /// <summary>All that waits, or null.</summary>
    static Letter? Next(SQLiteConnection tables, Account account)
    {
        if (account is { Boss: 0, Coin: 0, Gem: 0, Research: 0, Scrap: 0 })
            return null;
        var id = Guid.NewGuid().ToString("N");
        var letter = new Letter
        {
            Account = account.Id,
            Id = id,
            Content = Write(id, account),
        };
        tables.Insert(letter);
        tables.Execute(
            "update Account set Boss = 0, Coin = 0, Gem = 0, Research = 0, Scrap = 0, PaidSeason = 0, PaidLeague = 0 where Id = ?",
            account.Id
        );
        return letter;
    }

    static string Write(string letter, Account gifts) =>
        Reply.Of(
            new
            {
                status = Reply.Done,
                boss = gifts.Boss,
                coin = gifts.Coin,
                gem = gifts.Gem,
                rp = gifts.Research,
                scrap = gifts.Scrap,
                season = gifts.PaidSeason,
                league = gifts.PaidLeague,
                letter,
            }
        );
}
