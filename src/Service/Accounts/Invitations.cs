namespace Tolvane.QV.Service;

/// <summary>The handler for invitations, which records who invited a new player.</summary>
sealed class Invitations(ServiceDatabase database)
{
    /// <summary>
    /// Handles a request that reports who invited a new player. Only the first invitation of each new player is stored.
    /// Returns a JSON reply with the status.
    /// </summary>
    public Task<string> RecordInvitation(RequestFields fields)
    {
        var receiver = Identity.GetPublicId(fields.GetText("rvq_receive_uid"));
        var referrer = fields.GetText("af_referrer_uid").ToLowerInvariant();
        var action = fields.GetRawText("rvq_action");
        fields.CheckSharedKey("scKey");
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
