using SQLite;

namespace Tolvane.QV.Service;

/// <summary>Gives players what waits for them. An answer can get lost, so a letter comes again until the game says that it has arrived.</summary>
sealed class Gifts(ServiceDatabase ledger, Seasons seasons)
{
    const string ReceivedLetterField = "letter";
    static readonly string emptyReply = FormatReply("", new());

    public Task<string> SendGifts(RequestFields form)
    {
        var device = Identity.GetPublicId(form.GetText("deviceToken"));
        form.CheckSharedKey("sckey");
        return ledger.Execute(tables =>
        {
            if (tables.FindWithQuery<Account>("select * from Account where Device = ?", device) is not { } account)
                return emptyReply;
            var letter = tables.Find<Letter>(account.Id);
            if (letter != null && form.Has(ReceivedLetterField) && form.GetRawText(ReceivedLetterField) == letter.Id)
            {
                tables.Delete(letter);
                letter = null;
            }
            seasons.PayPastSeason(tables, account.Id);
            letter ??= CreateLetter(tables, tables.Get<Account>(account.Id));
            // Early games take what comes and say nothing.
            if (letter != null && !form.Has(ReceivedLetterField))
                tables.Delete(letter);
            return letter?.Content ?? emptyReply;
        });
    }

    /// <summary>All that waits, or null.</summary>
    static Letter? CreateLetter(SQLiteConnection tables, Account account)
    {
        if (account is { Boss: 0, Coin: 0, Gem: 0, Research: 0, Scrap: 0 })
            return null;
        var id = Guid.NewGuid().ToString("N");
        var letter = new Letter
        {
            Account = account.Id,
            Id = id,
            Content = FormatReply(id, account),
        };
        tables.Insert(letter);
        tables.Execute(
            "update Account set Boss = 0, Coin = 0, Gem = 0, Research = 0, Scrap = 0, PaidSeason = 0, PaidLeague = 0 where Id = ?",
            account.Id
        );
        return letter;
    }

    static string FormatReply(string letter, Account gifts) =>
        Reply.Serialize(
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
