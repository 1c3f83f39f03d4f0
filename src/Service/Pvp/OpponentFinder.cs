using System.Text.Json;
using SQLite;

namespace Tolvane.QV.Service;

/// <summary>A team as the client describes it.</summary>
/// <param name="LineUp">The cell and the hero ID of each fighter, such as "1_3#5_12".</param>
/// <param name="Damage">The damage per second of the whole team.</param>
/// <param name="Blood">The hit points of the whole team.</param>
sealed record SentTeam(string LineUp, double Damage, double Blood);

/// <summary>
/// The search for arena opponents whose teams are about as strong as the player's. The fewer such players there are,
/// the more often a simulated player is chosen instead.
/// </summary>
sealed class OpponentFinder(
    ServiceDatabase database,
    Standings standings,
    Teams teams,
    GeneratedTeams generatedTeams,
    TeamStrength teamStrength,
    Func<DateTime> now,
    Random random
)
{
    /// <summary>
    /// The possible limits for the difference in combat power between two opponents, as fractions of the stronger
    /// one's. The first limit that includes enough players is used. With the last one, the weaker side still wins about
    /// one match in five.
    /// </summary>
    static readonly double[] strengthDifferences = [0.15, 0.2, 0.25, 0.3];

    /// <summary>The maximum number of suitable opponents from which one is chosen at random.</summary>
    public const int CandidateCount = 5;

    /// <summary>The number of slightly stronger teams, and of slightly weaker ones, that are compared.</summary>
    const int NeighbourCount = 20;
    const string OpponentQuery =
        "select LineUp.Account, Name, Avatar, Point from LineUp join Account on Id = LineUp.Account join Standing on Standing.Account = LineUp.Account";

    /// <summary>
    /// The strength of a simulated opponent compared with the player's team, before any victory or defeat.
    /// </summary>
    const double InitialRivalStrength = 0.95;
    const double RivalStrengthPerWin = 0.02;
    const double MinRivalStrength = 0.7;
    const double MaxRivalStrength = 1.3;

    /// <summary>
    /// Returns the arena ID and the team of a suitable opponent. Also stores the player's own team, so that others can
    /// fight against it.
    /// </summary>
    public async Task<(int Id, object Record)> FindOpponent(
        Standing standing,
        SentTeam sentTeam,
        CancellationToken cancellationToken
    )
    {
        var lineUp = Teams.ParseLineUp(sentTeam.LineUp);
        var team = await teams.GetTeam(standing.Account, lineUp, cancellationToken).ConfigureAwait(false);
        var size = lineUp.Count;
        // Calculate the strength of both sides in the same way. The client's own values are only used until its save is
        // uploaded.
        var (damage, blood) =
            team.listHeroPlace.Count > 0 && team.listHeroPlace.Count == size
                ? teamStrength.GetTotals(team)
                : (sentTeam.Damage, sentTeam.Blood);
        var power = damage * blood;
        var candidates = await database
            .Execute(connection =>
            {
                if (team.listHeroPlace.Count > 0)
                    connection.InsertOrReplace(CreateLineUp(standing.Account, team, sent: now()));
                return FindSimilarPlayers(connection, standing, power);
            })
            .ConfigureAwait(false);
        var index = random.Next(CandidateCount);
        if (index < candidates.Count)
            return await GetPlayer(candidates[index].Account).ConfigureAwait(false);
        var ranking = await standings.GetRanking().ConfigureAwait(false);
        var (rival, point) = ranking
            .Rivals.OrderBy(simulated => Math.Abs(simulated.Point - standing.Point))
            .Take(CandidateCount)
            .ElementAt(random.Next(CandidateCount));
        var strengthFactor = GetRivalStrength(standing);
        return Describe(
            rival.Id,
            rival.ToBoardEntry(point, default),
            generatedTeams.CreateSimilar(damage * strengthFactor, blood * strengthFactor, size, GetAverageSkill(team)),
            ranking
        );
    }

    /// <summary>
    /// Updates the player's last arena team with the current levels from the uploaded save, and with its heroes unless
    /// the player has sent a newer team. Returns the combat power of the team, or 0 if the player has no team.
    /// </summary>
    public async Task<double> UpdateLineUp(int accountId, CancellationToken cancellationToken)
    {
        var (previous, save) = await database
            .Execute(connection =>
                (connection.Find<LineUp>(accountId), CloudCopy.FindTable(connection, accountId, Teams.SaveTable))
            )
            .ConfigureAwait(false);
        if (previous is not { Power: > 0 })
            return 0;
        var lineUp = save?.Written >= previous.Sent ? Teams.ReadLineUp(save.Data) : [];
        if (lineUp.Count == 0)
            lineUp =
            [
                .. JsonSerializer
                    .Deserialize<Team>(previous.Team)!
                    .listHeroPlace.Select(static position => (position.place, position.heroId)),
            ];
        var team = await teams.GetTeam(accountId, lineUp, cancellationToken).ConfigureAwait(false);
        if (team.listHeroPlace.Count == 0)
            return previous.Power;
        var updated = CreateLineUp(accountId, team, previous.Sent);
        await database.Execute(connection => connection.InsertOrReplace(updated)).ConfigureAwait(false);
        return updated.Power;
    }

    /// <summary>Returns a database row that contains a player's team and its combat power.</summary>
    LineUp CreateLineUp(int accountId, Team team, DateTime sent) =>
        new()
        {
            Account = accountId,
            Sent = sent,
            Power = teamStrength.GetPower(team),
            Team = JsonSerializer.Serialize(team),
        };

    /// <summary>
    /// Returns the arena ID of a real player, and the player's name, points and last team as an object for the JSON
    /// reply.
    /// </summary>
    public async Task<(int Id, object Record)> GetPlayer(int accountId)
    {
        var (player, team) = await database
            .Execute(connection =>
                (
                    connection.FindWithQuery<BoardEntry>(OpponentQuery + " where LineUp.Account = ?", accountId),
                    connection.Find<LineUp>(accountId).Team
                )
            )
            .ConfigureAwait(false);
        return Describe(
            AccountQueries.GetArenaId(accountId),
            player,
            JsonSerializer.Deserialize<Team>(team)!,
            await standings.GetRanking().ConfigureAwait(false)
        );
    }

    /// <summary>
    /// Returns the maximum difference in combat power between a player and the opponents, as a fraction of the stronger
    /// one's. It is larger if there are only a few similar players. Otherwise, friends with their own server would
    /// hardly ever meet.
    /// </summary>
    public static double GetMaxStrengthDifference(SQLiteConnection connection, int accountId, double combatPower) =>
        strengthDifferences.FirstOrDefault(
            difference =>
                connection.ExecuteScalar<int>(
                    $"select count(*) from (select 1 from LineUp where Account <> ? and Power between ? and ? limit {CandidateCount})",
                    accountId,
                    combatPower * (1 - difference),
                    combatPower / (1 - difference)
                ) == CandidateCount,
            strengthDifferences[^1]
        );

    /// <summary>
    /// Returns some players whose teams have about the given combat power. Players whose points are close to those in
    /// <paramref name="standing"/> are preferred.
    /// </summary>
    List<BoardEntry> FindSimilarPlayers(SQLiteConnection connection, Standing standing, double combatPower)
    {
        var maxDifference = GetMaxStrengthDifference(connection, standing.Account, combatPower);
        // Start the search at a random strength, so that the result isn't always the same.
        var startPower = combatPower * (1 + maxDifference * (2 * random.NextDouble() - 1));
        var stronger = connection.Query<BoardEntry>(
            $"{OpponentQuery} where Power between ? and ? order by Power limit {NeighbourCount}",
            startPower,
            combatPower / (1 - maxDifference)
        );
        var weaker = connection.Query<BoardEntry>(
            $"{OpponentQuery} where Power between ? and ? order by Power desc limit {NeighbourCount}",
            combatPower * (1 - maxDifference),
            startPower
        );
        return
        [
            .. stronger
                .Concat(weaker)
                .Where(player => player.Account != standing.Account)
                .DistinctBy(static player => player.Account)
                .OrderBy(player => Math.Abs(player.Point - standing.Point))
                // Beginners have the same points. Without this, all of them would meet the same few players.
                .ThenBy(_ => random.Next())
                .Take(CandidateCount),
        ];
    }

    /// <summary>
    /// Returns the strength of a simulated opponent as a fraction of the player's own strength. It increases with
    /// victories and decreases with defeats, so that all players win about half of their matches.
    /// </summary>
    static double GetRivalStrength(Standing standing) =>
        Math.Clamp(
            InitialRivalStrength + RivalStrengthPerWin * (standing.Win - standing.Lose),
            MinRivalStrength,
            MaxRivalStrength
        );

    static int GetAverageSkill(Team team) =>
        (int)Math.Round(team.listHeroModel.Select(static hero => hero.skill1Level).DefaultIfEmpty(1).Average());

    /// <summary>
    /// Returns an opponent's arena ID, and the name, points and team as an object for the JSON reply.
    /// </summary>
    static (int Id, object Record) Describe(int arenaId, BoardEntry opponent, Team team, ArenaRanking ranking) =>
        (
            arenaId,
            new
            {
                id = arenaId,
                matchId = "",
                name = opponent.Name,
                rank = Leagues.FromPoints((int)opponent.Point),
                rankPlace = ranking.GetRank((int)opponent.Point),
                point = (int)opponent.Point,
                avatar = opponent.Avatar,
                locale = opponent.Country,
                team.listHeroPlace,
                team.listHeroModel,
                team.listItemModel,
                team.listResearchModel,
                team.listWornModel,
            }
        );
}
