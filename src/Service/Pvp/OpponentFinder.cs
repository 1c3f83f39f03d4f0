using System.Text.Json;
using SQLite;

namespace Tolvane.QV.Service;

/// <summary>A team as its game tells of it.</summary>
/// <param name="LineUp">The cells and the heroes on them, such as 1_3#5_12.</param>
sealed record SentTeam(string LineUp, double Damage, double Blood);

/// <summary>Finds somebody who is about as strong, among all who ever fought.</summary>
sealed class OpponentFinder(
    ServiceDatabase ledger,
    Standings standings,
    Teams teams,
    GeneratedTeams madeUp,
    TeamStrength fighters,
    Random chance
)
{
    /// <summary>How far the strength of two teams may differ, and out of how many the opponent is drawn.</summary>
    public const double MaxStrengthDifference = 0.15;
    const int CandidateCount = 5;

    /// <summary>So many neighbours in strength are looked at on each side, however many there are.</summary>
    const int Neighbours = 20;
    const string OpponentQuery =
        "select LineUp.Account, Name, Avatar, Point from LineUp join Account on Id = LineUp.Account join Standing on Standing.Account = LineUp.Account";
    const double FirstRival = 0.95;
    const double PerWin = 0.02;
    const double WeakestRival = 0.7;
    const double StrongestRival = 1.3;

    /// <summary>Whoever looks for an opponent can be met from now on.</summary>
    public async Task<(int Id, object Record)> FindOpponent(Standing mine, SentTeam sent)
    {
        var lineUp = Teams.ParseLineUp(sent.LineUp);
        var team = await teams.GetTeam(mine.Account, lineUp).ConfigureAwait(false);
        var size = lineUp.Count;
        // Both sides are measured alike. Only while his save isn't here yet, the player's own word counts.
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

    /// <summary>Puts his team of last time together anew from his save: he has trained since.</summary>
    /// <returns>Its strength; 0 for who has none.</returns>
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

    LineUp CreateLineUp(int account, Team team) =>
        new()
        {
            Account = account,
            Power = fighters.GetPower(team),
            Team = JsonSerializer.Serialize(team),
        };

    /// <summary>A real player with his team of last time.</summary>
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
            AccountQueries.ArenaId(account),
            one,
            JsonSerializer.Deserialize<Team>(team)!,
            await standings.GetPlaces().ConfigureAwait(false)
        );
    }

    /// <summary>Those of his neighbours in strength who stand nearest in the season.</summary>
    List<BoardEntry> FindSimilarPlayers(SQLiteConnection tables, Standing mine, double power)
    {
        // Not always the same few.
        var around = power * (1 + MaxStrengthDifference * (2 * chance.NextDouble() - 1));
        var stronger = tables.Query<BoardEntry>(
            $"{OpponentQuery} where Power between ? and ? order by Power limit {Neighbours}",
            around,
            power * (1 + MaxStrengthDifference)
        );
        var weaker = tables.Query<BoardEntry>(
            $"{OpponentQuery} where Power between ? and ? order by Power desc limit {Neighbours}",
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
    /// A few percent of strength decide most matches. So made-up rivals begin a little weaker than the player and follow his
    /// record: whoever places his team well meets stronger ones, and everybody wins about as often as he loses.
    /// </summary>
    static double GetRivalStrength(Standing standing) =>
        Math.Clamp(FirstRival + PerWin * (standing.Win - standing.Lose), WeakestRival, StrongestRival);

    static int GetAverageSkill(Team team) =>
        (int)Math.Round(team.listHeroModel.Select(static hero => hero.skill1Level).DefaultIfEmpty(1).Average());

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
