using SQLite;

namespace Tolvane.QV.Service;

/// <summary>
/// The handler that sends gifts to players. A reply can get lost, so the same letter with gifts is sent until the
/// client confirms it.
/// </summary>
sealed class Gifts(ServiceDatabase database, Seasons seasons)
{
    const string ReceivedLetterField = "letter";
    static readonly string emptyReply = FormatReply("", new());

    /// <summary>Returns the waiting gifts, or an empty reply if there are none.</summary>
    public Task<string> SendGifts(RequestFields form)
    {
        var device = Identity.GetPublicId(form.GetText("deviceToken"));
        form.CheckSharedKey("sckey");
        return database.Execute(connection =>
        {
            if (connection.FindWithQuery<Account>("select * from Account where Device = ?", device) is not { } account)
                return emptyReply;
            var letter = connection.Find<Letter>(account.Id);
            if (
                letter != null
                && form.HasField(ReceivedLetterField)
                && form.GetRawText(ReceivedLetterField) == letter.Id
            )
            {
                connection.Delete(letter);
                letter = null;
            }
            seasons.PayPastSeason(connection, account.Id);
            letter ??= CreateLetter(connection, connection.Get<Account>(account.Id));
            // Old clients never confirm a letter, so assume that it arrives.
            if (letter != null && !form.HasField(ReceivedLetterField))
                connection.Delete(letter);
            return letter?.Content ?? emptyReply;
        });
    }

    /// <summary>Moves all waiting gifts of an account to a new letter. Returns null if there are none.</summary>
    static Letter? CreateLetter(SQLiteConnection connection, Account account)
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
        connection.Insert(letter);
        connection.Execute(
            "update Account set Boss = 0, Coin = 0, Gem = 0, Research = 0, Scrap = 0, PaidSeason = 0, PaidLeague = 0 where Id = ?",
            account.Id
        );
        return letter;
    }

    /// <summary>Returns the reply that contains a letter.</summary>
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
