using System.Text.Json;

namespace Tolvane.QV.Service;

/// <summary>Notes who brought a player here, and thanks him with a gift.</summary>
sealed class Invitations(Ledger ledger, string contentFolder)
{
    const int Before = 2, ShortestId = 8;

    readonly Lazy<Thanks> thanks = new(() => JsonSerializer.Deserialize<Thanks>(File.ReadAllText(Path.Combine(contentFolder, "server", "invitations.json")))!);

    /// <summary>A link names the whole public id of the friend; whoever types it needs no more than his profile shows.</summary>
    public Task<string> Note(Form form)
    {
        var (receiver, friend, action) = (Identity.Public(form.Text("rvq_receive_uid")), form.Text("af_referrer_uid").ToLowerInvariant(), form.Whole("rvq_action"));
        form.CheckSharedKey("scKey");
        if (friend.Length < ShortestId || !friend.All(char.IsAsciiHexDigitLower)) throw new Refusal("this names no friend");
        return ledger.Do(tables =>
        {
            // Behind all digits.
            if (tables.Query<Account>("select * from Account where Device >= ? and Device < ? limit 2", friend, friend + "g") is not [var inviter] || inviter.Device == receiver) throw new Refusal("no such friend");
            if (tables.Insert(new Invitation { Receiver = receiver, Referrer = inviter.Device, Action = action }, "OR IGNORE") == 0) return Reply.Status(Before);
            // Friends can be invented.
            if (tables.ExecuteScalar<int>("select count(*) from Invitation where Referrer = ?", inviter.Device) <= thanks.Value.friends)
                tables.Execute("update Account set Gem = Gem + ? where Id = ?", thanks.Value.gem, inviter.Id);
            return Reply.Status(Reply.Done);
        });
    }

    /// <param name="friends">For how many he is thanked.</param>
    sealed record Thanks(int gem, int friends);
}
