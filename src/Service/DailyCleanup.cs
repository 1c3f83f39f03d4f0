using SQLite;

namespace Tolvane.QV.Service;

/// <summary>
/// The daily deletion of outdated data from the database. It works in small batches, between the requests of the
/// players.
/// </summary>
sealed class DailyCleanup(ServiceDatabase database, ServiceSettings settings, BossEvent boss)
{
    /// <summary>The number of accounts per batch.</summary>
    const int BatchSize = 500;

    /// <summary>The number of days for which matches are kept.</summary>
    const int DaysToKeepMatches = 60;

    /// <summary>The number of days after the last login for which accounts without a save are kept.</summary>
    const int DaysToKeepEmptyAccounts = 90;

    /// <summary>
    /// Deletes the damage of players in the rounds before the given one, except for the best round of each player. The
    /// simulated players are based on these best rounds.
    /// </summary>
    const string DeletePastRounds = """
        delete from BossDamage where Account between ? and ? and Round < ?3 and exists (select 1 from BossDamage Other
        where Other.Account = BossDamage.Account and Other.Round < ?3 and (Other.Damage, Other.Round) > (BossDamage.Damage, BossDamage.Round))
        """;

    /// <summary>Selects accounts that have no save and haven't been used for a while.</summary>
    const string SelectInactiveAccounts = """
        select Id from Account where Id between ? and ? and Seen < ? and not exists (select 1 from Entry where Entry.Account = Id and "Table" = 'PlayerDataModel')
        """;

    /// <summary>The tables to clear when an account is deleted.</summary>
    static readonly string[] accountTables =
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

    /// <summary>The day of the last cleanup.</summary>
    DateTime lastDay;

    /// <summary>
    /// Starts the cleanup in the background, unless it has already run today. Called for each request.
    /// </summary>
    public void RunIfDue()
    {
        var today = settings.Now().Date;
        if (lastDay == today)
            return;
        lastDay = today;
        _ = Clean(today);
    }

    async Task Clean(DateTime today)
    {
        try
        {
            var last = await database
                .Execute(static connection => connection.ExecuteScalar<int>("select max(Id) from Account"))
                .ConfigureAwait(false);
            for (var first = 1; first <= last; first += BatchSize)
            {
                var from = first;
                var to = first + BatchSize - 1;
                await database.Execute(connection => Clean(connection, from, to, today)).ConfigureAwait(false);
            }
        }
        // The server is stopping. The cleanup starts again the next time it runs.
        catch (ObjectDisposedException) { }
        catch (SQLiteException e)
        {
            settings.Log($"Cannot delete outdated data, will try again tomorrow: {e.Message}");
        }
    }

    bool Clean(SQLiteConnection connection, int from, int to, DateTime today)
    {
        connection.Execute(
            "delete from Match where Account between ? and ? and Made < ?",
            from,
            to,
            today.AddDays(-DaysToKeepMatches)
        );
        // Delete uploads that were never completed.
        connection.Execute(
            "delete from Waiting where Account between ? and ? and Written < ?",
            from,
            to,
            today.AddDays(-1)
        );
        // Keep the previous round. If the clock is ahead, it is in fact still running.
        connection.Execute(DeletePastRounds, from, to, boss.Round - 1);
        // Old versions didn't store the time of the last login, so start counting today.
        connection.Execute("update Account set Seen = ? where Id between ? and ? and Seen is null", today, from, to);
        foreach (
            var account in connection.QueryScalars<int>(
                SelectInactiveAccounts,
                from,
                to,
                today.AddDays(-DaysToKeepEmptyAccounts)
            )
        )
        {
            foreach (var table in accountTables)
                connection.Execute($"delete from {table} where Account = ?", account);
            connection.Delete<Account>(account);
        }
        return true;
    }
}
