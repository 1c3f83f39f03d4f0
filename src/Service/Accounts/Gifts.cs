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

    /// <summary>
    /// Handles a client's request for gifts, such as season prizes. Returns the gifts as JSON, with amounts of 0 if
    /// there are none.
    /// </summary>
    public Task<string> SendGifts(RequestFields fields)
    {
        var device = Identity.GetPublicId(fields.GetText("deviceToken"));
        fields.CheckSharedKey("sckey");
        return database.Execute(connection =>
        {
            if (connection.FindWithQuery<Account>("select * from Account where Device = ?", device) is not { } account)
                return emptyReply;
            var letter = connection.Find<Letter>(account.Id);
            if (
                letter != null
                && fields.HasField(ReceivedLetterField)
                && fields.GetRawText(ReceivedLetterField) == letter.Id
            )
            {
                connection.Delete(letter);
                letter = null;
            }
            seasons.PayPastSeason(connection, account.Id);
            letter ??= CreateLetter(connection, connection.Get<Account>(account.Id));
            // Old clients never confirm a letter, so assume that it arrives.
            if (letter != null && !fields.HasField(ReceivedLetterField))
                connection.Delete(letter);
            return letter?.Content ?? emptyReply;
        });
    }

    /// <summary>
    /// Moves all gifts that are waiting for a player to a new letter, which is the message that delivers them. Returns
    /// null if there are no gifts.
    /// </summary>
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

    /// <summary>
    /// Returns the JSON reply that delivers gifts. <paramref name="gifts"/> is the account whose columns contain the
    /// amounts.
    /// </summary>
    static string FormatReply(string letterId, Account gifts) =>
        Reply.Serialize(
            new
            {
                status = Reply.Done,
                boss = LimitAmount(gifts.Boss),
                coin = LimitAmount(gifts.Coin),
                gem = LimitAmount(gifts.Gem),
                rp = LimitAmount(gifts.Research),
                scrap = LimitAmount(gifts.Scrap),
                season = gifts.PaidSeason,
                league = gifts.PaidLeague,
                letter = letterId,
            }
        );

    /// <summary>
    /// Limits an amount to the largest one that clients can read. The player would receive nothing for a larger one.
    /// </summary>
    static long LimitAmount(long amount) => Math.Min(amount, int.MaxValue);
}
