using SQLite;

namespace Tolvane.QV.Service;

/// <summary>Once a day it goes through all players and throws away what nobody needs any more, a few of them at a time between the others' requests.</summary>
sealed class DailyCleanup(ServiceDatabase ledger, ServiceSettings settings, BossEvent boss)
{
    const int BatchSize = 500;
    const int DaysOfMatches = 60;
    const int DaysOfSilence = 90;

    /// <summary>Of past rounds each player's best stays: made-up rivals follow a middle one.</summary>
    const string DeletePastRounds = """
        delete from BossDamage where Account between ? and ? and Round < ?3 and exists (select 1 from BossDamage Other
        where Other.Account = BossDamage.Account and Other.Round < ?3 and (Other.Damage, Other.Round) > (BossDamage.Damage, BossDamage.Round))
        """;

    /// <summary>Nobody has come since, and there is nothing to come back to.</summary>
    const string SelectInactiveAccounts = """
        select Id from Account where Id between ? and ? and Seen < ? and not exists (select 1 from Entry where Entry.Account = Id and "Table" = 'PlayerDataModel')
        """;
    static readonly string[] ofAccount =
    [
        "Entry",
        "Score",
        "BossDamage",
        "Standing",
        "LineUp",
        "Match",
        "Letter",
        "Waiting",
    ];

    DateTime day;

    /// <summary>With each request. The first one of a day begins the work and doesn't wait for it.</summary>
    public void RunIfDue()
    {
        var today = settings.Now().Date;
        if (day == today)
            return;
        day = today;
        _ = Clean(today);
    }

    async Task Clean(DateTime today)
    {
        try
        {
            var last = await ledger
                .Execute(static tables => tables.ExecuteScalar<int>("select max(Id) from Account"))
                .ConfigureAwait(false);
            for (var first = 1; first <= last; first += BatchSize)
            {
                var from = first;
                var to = first + BatchSize - 1;
                await ledger.Execute(tables => Clean(tables, from, to, today)).ConfigureAwait(false);
            }
        }
        // The server ends, and the next one goes on.
        catch (ObjectDisposedException) { }
        catch (SQLiteException e)
        {
            settings.Log($"Old rows stay until tomorrow: {e.Message}");
        }
    }

    bool Clean(SQLiteConnection tables, int from, int to, DateTime today)
    {
        tables.Execute(
            "delete from Match where Account between ? and ? and Made < ?",
            from,
            to,
            today.AddDays(-DaysOfMatches)
        );
        // The rest of an upload that was broken off.
        tables.Execute(
            "delete from Waiting where Account between ? and ? and Written < ?",
            from,
            to,
            today.AddDays(-1)
        );
        tables.Execute(DeletePastRounds, from, to, boss.Round);
        // Early versions didn't note it.
        tables.Execute("update Account set Seen = ? where Id between ? and ? and Seen is null", today, from, to);
        foreach (
            var account in tables.QueryScalars<int>(SelectInactiveAccounts, from, to, today.AddDays(-DaysOfSilence))
        )
        {
            foreach (var table in ofAccount)
                tables.Execute($"delete from {table} where Account = ?", account);
            tables.Delete<Account>(account);
        }
        return true;
    }
}
