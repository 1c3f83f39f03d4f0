using System.Text.Json;
using SQLite;

namespace Tolvane.QV.Service;

/// <summary>A team as its game tells of it.</summary>
/// <param name="LineUp">The cells and the heroes on them, such as 1_3#5_12.</param>
sealed record SentTeam(string LineUp, double Damage, double Blood);

/// <summary>Finds somebody who is about as strong, among all who ever fought.</summary>
sealed class Opponents(
    Ledger ledger,
    Standings standings,
    Teams teams,
    MadeUpTeams madeUp,
    Fighters fighters,
    Random chance
)
{
    /// <summary>How far the strength of two teams may differ, and out of how many the opponent is drawn.</summary>
    public const double Fair = 0.15;
    const int Choice = 5;

    /// <summary>So many neighbours in strength are looked at on each side, however many there are.</summary>
    const int Neighbours = 20;
    const string Those =
        "select LineUp.Account, Name, Avatar, Point from LineUp join Account on Id = LineUp.Account join Standing on Standing.Account = LineUp.Account";
    const double FirstRival = 0.95;
    const double PerWin = 0.02;
    const double WeakestRival = 0.7;
    const double StrongestRival = 1.3;

    /// <summary>Whoever looks for an opponent can be met from now on.</summary>
    public async Task<(int Id, object Record)> For(Standing mine, SentTeam sent)
    {
        var lineUp = Teams.Read(sent.LineUp);
        var team = await teams.OfPlayer(mine.Account, lineUp).ConfigureAwait(false);
        var size = lineUp.Count;
        // Both sides are measured alike. Only while his save isn't here yet, the player's own word counts.
        var (damage, blood) =
            team.listHeroPlace.Count > 0 && team.listHeroPlace.Count == size
                ? fighters.Sum(team)
                : (sent.Damage, sent.Blood);
        var power = damage * blood;
        var near = await ledger
            .Do(tables =>
            {
                if (team.listHeroPlace.Count > 0)
                    tables.InsertOrReplace(Noted(mine.Account, team));
                return Near(tables, mine, power);
            })
            .ConfigureAwait(false);
        if (chance.Next(Choice) is var drawn && drawn < near.Count)
            return await Real(near[drawn].Account).ConfigureAwait(false);
        var places = await standings.Places().ConfigureAwait(false);
        var (rival, point) = places
            .Rivals.OrderBy(one => Math.Abs(one.Point - mine.Point))
            .Take(Choice)
            .ElementAt(chance.Next(Choice));
        var help = Help(mine);
        return Describe(
            rival.Id,
            rival.With(point, default),
            madeUp.Like(damage * help, blood * help, size, SkillOf(team)),
            places
        );
    }

    /// <summary>Puts his team of last time together anew from his save: he has trained since.</summary>
    /// <returns>Its strength; 0 for who has none.</returns>
    public async Task<double> Renew(int account)
    {
        if (await ledger.Do(tables => tables.Find<LineUp>(account)).ConfigureAwait(false) is not { Power: > 0 } last)
            return 0;
        var places = JsonSerializer.Deserialize<Team>(last.Team)!.listHeroPlace;
        var team = await teams
            .OfPlayer(account, places.Select(static one => (one.place, one.heroId)))
            .ConfigureAwait(false);
        if (team.listHeroPlace.Count == 0)
            return last.Power;
        var now = Noted(account, team);
        await ledger.Do(tables => tables.InsertOrReplace(now)).ConfigureAwait(false);
        return now.Power;
    }

    LineUp Noted(int account, Team team) =>
        new()
        {
            Account = account,
            Power = fighters.Strength(team),
            Team = JsonSerializer.Serialize(team),
        };

    /// <summary>A real player with his team of last time.</summary>
    public async Task<(int Id, object Record)> Real(int account)
    {
        var (one, team) = await ledger
            .Do(tables =>
                (
                    tables.FindWithQuery<Contender>(Those + " where LineUp.Account = ?", account),
                    tables.Find<LineUp>(account).Team
                )
            )
            .ConfigureAwait(false);
        return Describe(
            AccountTable.ArenaId(account),
            one,
            JsonSerializer.Deserialize<Team>(team)!,
            await standings.Places().ConfigureAwait(false)
        );
    }

    /// <summary>Those of his neighbours in strength who stand nearest in the season.</summary>
    List<Contender> Near(SQLiteConnection tables, Standing mine, double power)
    {
        // Not always the same few.
        var around = power * (1 + Fair * (2 * chance.NextDouble() - 1));
        var stronger = tables.Query<Contender>(
            $"{Those} where Power between ? and ? order by Power limit {Neighbours}",
            around,
            power * (1 + Fair)
        );
        var weaker = tables.Query<Contender>(
            $"{Those} where Power between ? and ? order by Power desc limit {Neighbours}",
            power * (1 - Fair),
            around
        );
        return
        [
            .. stronger
                .Concat(weaker)
                .Where(one => one.Account != mine.Account)
                .DistinctBy(static one => one.Account)
                .OrderBy(one => Math.Abs(one.Point - mine.Point))
                .Take(Choice),
        ];
    }

    /// <summary>
    /// A few percent of strength decide most matches. So made-up rivals begin a little weaker than the player and follow his
    /// record: whoever places his team well meets stronger ones, and everybody wins about as often as he loses.
    /// </summary>
    static double Help(Standing standing) =>
        Math.Clamp(FirstRival + PerWin * (standing.Win - standing.Lose), WeakestRival, StrongestRival);

    static int SkillOf(Team team) =>
        (int)Math.Round(team.listHeroModel.Select(static hero => hero.skill1Level).DefaultIfEmpty(1).Average());

    static (int Id, object Record) Describe(int id, Contender one, Team team, Places places) =>
        (
            id,
            new
            {
                id,
                matchId = "",
                name = one.Name,
                rank = Leagues.Of((int)one.Point),
                rankPlace = places.Of((int)one.Point),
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
