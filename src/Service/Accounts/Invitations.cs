namespace Tolvane.QV.Service;

/// <summary>The handler for invitations, which records who invited a new player.</summary>
sealed class Invitations(ServiceDatabase ledger)
{
    /// <summary>Records an invitation, unless one has already been recorded for the new player.</summary>
    public Task<string> RecordInvitation(RequestFields form)
    {
        var receiver = Identity.GetPublicId(form.GetText("rvq_receive_uid"));
        var friend = form.GetText("af_referrer_uid").ToLowerInvariant();
        var action = form.GetRawText("rvq_action");
        form.CheckSharedKey("scKey");
        return ledger.Execute(tables =>
        {
            if (
                friend == receiver
                || tables.ExecuteScalar<int>("select count(*) from Account where Device = ?", friend) == 0
            )
                throw new RefusedRequestException("there is no account for the inviting player");
            tables.Insert(
                new Invitation
                {
                    Receiver = receiver,
                    Referrer = friend,
                    Action = action,
                },
                "OR IGNORE"
            );
            return Reply.FormatStatus(Reply.Done);
        });
    }
}
