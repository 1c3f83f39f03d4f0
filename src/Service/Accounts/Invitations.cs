namespace Tolvane.QV.Service;

/// <summary>Notes who brought a player here.</summary>
sealed class Invitations(Ledger ledger)
{
    public Task<string> Note(Form form)
    {
        var receiver = Identity.Public(form.Text("rvq_receive_uid"));
        var friend = form.Text("af_referrer_uid").ToLowerInvariant();
        var action = form.Whole("rvq_action");
        form.CheckSharedKey("scKey");
        return ledger.Do(tables =>
        {
            if (
                friend == receiver
                || tables.ExecuteScalar<int>("select count(*) from Account where Device = ?", friend) == 0
            )
                throw new Refusal("no such friend");
            tables.Insert(
                new Invitation
                {
                    Receiver = receiver,
                    Referrer = friend,
                    Action = action,
                },
                "OR IGNORE"
            );
            return Reply.Status(Reply.Done);
        });
    }
}
