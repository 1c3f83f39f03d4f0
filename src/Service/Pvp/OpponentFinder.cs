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
    ServiceDatabase ledger,
    Standings standings,
    Teams teams,
    GeneratedTeams madeUp,
    TeamStrength fighters,
    Random chance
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
    public async Task<(int Id, object Record)> FindOpponent(Standing mine, SentTeam sent)
    {
        var lineUp = Teams.ParseLineUp(sent.LineUp);
        var team = await teams.GetTeam(mine.Account, lineUp).ConfigureAwait(false);
        var size = lineUp.Count;
        // Calculate the strength of both sides in the same way. The client's own values are only used until its save is
        // uploaded.
        var (damage, blood) =
            team.listHeroPlace.Count > 0 && team.listHeroPlace.Count == size
                ? fighters.GetTotals(team)
                : (sent.Damage, sent.Blood);
        var power = damage * blood;
        var near = await ledger
            .Execute(tables =>
            {
                if (team.listHeroPlace.Count > 0)
                    tables.InsertOrReplace(CreateLineUp(mine.Account, team));
                return FindSimilarPlayers(tables, mine, power);
            })
            .ConfigureAwait(false);
        if (chance.Next(CandidateCount) is var drawn && drawn < near.Count)
            return await GetPlayer(near[drawn].Account).ConfigureAwait(false);
        var places = await standings.GetPlaces().ConfigureAwait(false);
        var (rival, point) = places
            .Rivals.OrderBy(one => Math.Abs(one.Point - mine.Point))
            .Take(CandidateCount)
            .ElementAt(chance.Next(CandidateCount));
        var help = GetRivalStrength(mine);
        return Describe(
            rival.Id,
            rival.ToBoardEntry(point, default),
            madeUp.CreateSimilar(damage * help, blood * help, size, GetAverageSkill(team)),
            places
        );
    }

    /// <summary>Updates the player's last team with the current levels from the uploaded save.</summary>
    /// <returns>The combat power of the team, or 0 if the player has no team.</returns>
    public async Task<double> UpdateLineUp(int account)
    {
        if (
            await ledger.Execute(tables => tables.Find<LineUp>(account)).ConfigureAwait(false)
            is not { Power: > 0 } last
        )
            return 0;
        var places = JsonSerializer.Deserialize<Team>(last.Team)!.listHeroPlace;
        var team = await teams
            .GetTeam(account, places.Select(static one => (one.place, one.heroId)))
            .ConfigureAwait(false);
        if (team.listHeroPlace.Count == 0)
            return last.Power;
        var now = CreateLineUp(account, team);
        await ledger.Execute(tables => tables.InsertOrReplace(now)).ConfigureAwait(false);
        return now.Power;
    }

    /// <summary>Returns the row that stores a team.</summary>
    LineUp CreateLineUp(int account, Team team) =>
        new()
        {
            Account = account,
            Power = fighters.GetPower(team),
            Team = JsonSerializer.Serialize(team),
        };

    /// <summary>Returns the arena ID and the last team of a real player.</summary>
    public async Task<(int Id, object Record)> GetPlayer(int account)
    {
        var (one, team) = await ledger
            .Execute(tables =>
                (
                    tables.FindWithQuery<BoardEntry>(OpponentQuery + " where LineUp.Account = ?", account),
                    tables.Find<LineUp>(account).Team
                )
            )
            .ConfigureAwait(false);
        return Describe(
            AccountQueries.GetArenaId(account),
            one,
            JsonSerializer.Deserialize<Team>(team)!,
            await standings.GetPlaces().ConfigureAwait(false)
        );
    }

    /// <summary>
    /// Returns players with teams of similar strength, whose points in the season are closest to the player's.
    /// </summary>
    List<BoardEntry> FindSimilarPlayers(SQLiteConnection tables, Standing mine, double power)
    {
        // Start the search at a random strength, so that the result isn't always the same.
        var around = power * (1 + MaxStrengthDifference * (2 * chance.NextDouble() - 1));
        var stronger = tables.Query<BoardEntry>(
            $"{OpponentQuery} where Power between ? and ? order by Power limit {NeighbourCount}",
            around,
            power * (1 + MaxStrengthDifference)
        );
        var weaker = tables.Query<BoardEntry>(
            $"{OpponentQuery} where Power between ? and ? order by Power desc limit {NeighbourCount}",
            power * (1 - MaxStrengthDifference),
            around
        );
        return
        [
            .. stronger
                .Concat(weaker)
                .Where(one => one.Account != mine.Account)
                .DistinctBy(static one => one.Account)
                .OrderBy(one => Math.Abs(one.Point - mine.Point))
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
    static (int Id, object Record) Describe(int id, BoardEntry one, Team team, ArenaPlaces places) =>
        (
            id,
            new
            {
                id,
                matchId = "",
                name = one.Name,
                rank = Leagues.FromPoints((int)one.Point),
                rankPlace = places.GetPlace((int)one.Point),
                point = (int)one.Point,
                avatar = one.Avatar,
                locale = one.Country,
                team.listHeroPlace,
                team.listHeroModel,
                team.listItemModel,
                team.listResearchModel,
                team.listWornModel,
            }
        );
}
