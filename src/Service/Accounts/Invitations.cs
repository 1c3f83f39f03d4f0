namespace Tolvane.QV.Service;

/// <summary>The handler for invitations, which records who invited a new player.</summary>
sealed class Invitations(ServiceDatabase database)
{
    /// <summary>Records an invitation, unless one has already been recorded for the new player.</summary>
    public Task<string> RecordInvitation(RequestFields form)
    {
        var receiver = Identity.GetPublicId(form.GetText("rvq_receive_uid"));
        var referrer = form.GetText("af_referrer_uid").ToLowerInvariant();
        var action = form.GetRawText("rvq_action");
        form.CheckSharedKey("scKey");
        return database.Execute(connection =>
        {
            if (
                referrer == receiver
                || connection.ExecuteScalar<int>("select count(*) from Account where Device = ?", referrer) == 0
            )
                throw new RefusedRequestException("there is no account for the inviting player");
            connection.Insert(
                new Invitation
                {
                    Receiver = receiver,
                    Referrer = referrer,
                    Action = action,
                },
                "OR IGNORE"
            );
            return Reply.FormatStatus(Reply.Done);
        });
    }
}
