using SQLite;

namespace Tolvane.QV.ServerSpeed;

/// <summary>Generated players for a server's database. They have used every feature.</summary>
static class Population
{
    /// <summary>
    /// Copies the data of the only existing account to new ones until there are <paramref name="players"/>.
    /// </summary>
    /// <param name="folder">The server's data folder.</param>
    /// <param name="season">The current season of the arena.</param>
    /// <param name="round">The current round of the boss event.</param>
    public static void Fill(string folder, int players, int season, int round)
    {
        using var tables = new SQLiteConnection(Path.Combine(folder, "accounts.sqlite"));
        tables.RunInTransaction(() =>
        {
            Make(
                "Account (Id, Device, User, Name, Avatar, Boss, Coin, Gem, Research, Scrap, Seen)",
                "i, 'device-' || i, 'user-' || i, 'Player_' || i, '1', 0, 0, 0, 0, 0, (select Seen from Account where Id = 1)"
            );
            Make(
                "Entry (Account, \"Table\", Data, Written, Stage)",
                "i, 'PlayerDataModel', (select Data from Entry where Account = 1 and \"Table\" = 'PlayerDataModel'), 0, i % 330"
            );
            foreach (var type in new[] { 1, 2, 3 })
                Make("Score (Account, Type, Point, Reached)", $"i, {type}, 1 + i % 330, 0");
            for (var past = 0; past < 4; past++)
                Make("BossDamage (Account, Round, Damage, TotalDps)", $"i, {round - past}, 1000.0 * i, 1");
            Make("Standing (Account, Season, Point, Win, Lose, BestLeague)", $"i, {season}, i % 3000, 1, 1, 1");
            Make(
                "LineUp (Account, Power, Team)",
                "i, (select Power * (0.5 + i * 1.0 / ?1) from LineUp where Account = 1), (select Team from LineUp where Account = 1)"
            );
            Make("Match (Id, Account, Opponent, Made)", "'match-' || i, i, 1001, 0");
        });

        void Make(string table, string values) =>
            tables.Execute(
                $"with recursive Number (i) as (select 2 union all select i + 1 from Number where i < ?1) insert into {table} select {values} from Number",
                players
            );
    }

    /// <summary>Waits until the server has removed the old match of the last player, which its clean-up reaches last.</summary>
    public static async Task WaitForCleanUp(string folder, int players)
    {
        using var tables = new SQLiteConnection(Path.Combine(folder, "accounts.sqlite"), SQLiteOpenFlags.ReadOnly);
        while (tables.ExecuteScalar<int>("select count(*) from Match where Id = ?", $"match-{players}") > 0)
            await Task.Delay(20);
    }
}
