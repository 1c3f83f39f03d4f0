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
    Random random
)
{
    /// <summary>The maximum difference in combat power between two opponents, as a fraction.</summary>
    public const double MaxStrengthDifference = 0.15;

    /// <summary>The maximum number of suitable opponents from which one is chosen at random.</summary>
    const int CandidateCount = 5;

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
    /// Returns the arena ID and the team of an opponent. The player's own team is stored, so that others can fight
    /// against it.
    /// </summary>
    public async Task<(int Id, object Record)> FindOpponent(Standing standing, SentTeam sentTeam)
    {
        var lineUp = Teams.ParseLineUp(sentTeam.LineUp);
        var team = await teams.GetTeam(standing.Account, lineUp).ConfigureAwait(false);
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
                    connection.InsertOrReplace(CreateLineUp(standing.Account, team));
                return FindSimilarPlayers(connection, standing, power);
            })
            .ConfigureAwait(false);
        if (random.Next(CandidateCount) is var index && index < candidates.Count)
            return await GetPlayer(candidates[index].Account).ConfigureAwait(false);
        var ranking = await standings.GetPlaces().ConfigureAwait(false);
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

    /// <summary>Updates the player's last team with the current levels from the uploaded save.</summary>
    /// <returns>The combat power of the team, or 0 if the player has no team.</returns>
    public async Task<double> UpdateLineUp(int account)
    {
        if (
            await database.Execute(connection => connection.Find<LineUp>(account)).ConfigureAwait(false)
            is not { Power: > 0 } previous
        )
            return 0;
        var positions = JsonSerializer.Deserialize<Team>(previous.Team)!.listHeroPlace;
        var team = await teams
            .GetTeam(account, positions.Select(static position => (position.place, position.heroId)))
            .ConfigureAwait(false);
        if (team.listHeroPlace.Count == 0)
            return previous.Power;
        var updated = CreateLineUp(account, team);
        await database.Execute(connection => connection.InsertOrReplace(updated)).ConfigureAwait(false);
        return updated.Power;
    }

    /// <summary>Returns the row that stores a team.</summary>
    LineUp CreateLineUp(int account, Team team) =>
        new()
        {
            Account = account,
            Power = teamStrength.GetPower(team),
            Team = JsonSerializer.Serialize(team),
        };

    /// <summary>Returns the arena ID and the last team of a real player.</summary>
    public async Task<(int Id, object Record)> GetPlayer(int account)
    {
        var (player, team) = await database
            .Execute(connection =>
                (
                    connection.FindWithQuery<BoardEntry>(OpponentQuery + " where LineUp.Account = ?", account),
                    connection.Find<LineUp>(account).Team
                )
            )
            .ConfigureAwait(false);
        return Describe(
            AccountQueries.GetArenaId(account),
            player,
            JsonSerializer.Deserialize<Team>(team)!,
            await standings.GetPlaces().ConfigureAwait(false)
        );
    }

    /// <summary>
    /// Returns players with teams of similar strength, whose points in the season are closest to the player's.
    /// </summary>
    List<BoardEntry> FindSimilarPlayers(SQLiteConnection connection, Standing standing, double power)
    {
        // Start the search at a random strength, so that the result isn't always the same.
        var startPower = power * (1 + MaxStrengthDifference * (2 * random.NextDouble() - 1));
        var stronger = connection.Query<BoardEntry>(
            $"{OpponentQuery} where Power between ? and ? order by Power limit {NeighbourCount}",
            startPower,
            power * (1 + MaxStrengthDifference)
        );
        var weaker = connection.Query<BoardEntry>(
            $"{OpponentQuery} where Power between ? and ? order by Power desc limit {NeighbourCount}",
            power * (1 - MaxStrengthDifference),
            startPower
        );
        return
        [
            .. stronger
                .Concat(weaker)
                .Where(player => player.Account != standing.Account)
                .DistinctBy(static player => player.Account)
                .OrderBy(player => Math.Abs(player.Point - standing.Point))
                .Take(CandidateCount),
        ];
    }

    /// <summary>
    /// Returns the strength of a simulated opponent, compared with the player's team. It increases with victories and
    /// decreases with defeats, so that all players win about half of their matches.
    /// </summary>
    static double GetRivalStrength(Standing standing) =>
        Math.Clamp(
            InitialRivalStrength + RivalStrengthPerWin * (standing.Win - standing.Lose),
            MinRivalStrength,
            MaxRivalStrength
        );

    static int GetAverageSkill(Team team) =>
        (int)Math.Round(team.listHeroModel.Select(static hero => hero.skill1Level).DefaultIfEmpty(1).Average());

    /// <summary>Returns an opponent in the format of the game.</summary>
    static (int Id, object Record) Describe(int id, BoardEntry player, Team team, ArenaPlaces ranking) =>
        (
            id,
            new
            {
                id,
                matchId = "",
                name = player.Name,
                rank = Leagues.FromPoints((int)player.Point),
                rankPlace = ranking.GetPlace((int)player.Point),
                point = (int)player.Point,
                avatar = player.Avatar,
                locale = player.Country,
                team.listHeroPlace,
                team.listHeroModel,
                team.listItemModel,
                team.listResearchModel,
                team.listWornModel,
            }
        );
}
