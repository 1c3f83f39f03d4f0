using System.Text.Json;
using SQLite;

namespace Tolvane.QV.Service;

/// <summary>Finds opponents and counts who won.</summary>
sealed class Arena(Ledger ledger, ServiceSettings settings, Rivals rivals, CloudCopy cloud)
{
    const int PointsWon = 30, PointsLost = 10, HeadStart = 400;
    /// <summary>How far the strength of two teams may differ, and out of how many the opponent is drawn.</summary>
    const double Fair = 0.15;
    const int Choice = 5;
    const int MonthsKept = 2;
    /// <summary>The countdown and the quickest fight. So much lies between a search and its victory, and between the searches for two fights.</summary>
    static readonly TimeSpan quickest = TimeSpan.FromSeconds(20);
    const double FirstRival = 0.95, PerWin = 0.01, WeakestRival = 0.925, StrongestRival = 1.07;

    readonly Encounters encounters = new();
    readonly Seasons seasons = new(settings);
    readonly Fighters fighters = new(settings.ContentFolder);
    readonly Teams teams = new(cloud, new(settings.ContentFolder), settings.Chance);

    public Task<string> Season(Form form)
    {
        var user = Signed(form);
        return ledger.Do(tables =>
        {
            var account = tables.Known(user);
            return Reply.Of(new { status = Reply.Done, season = seasons.Describe(), pvpUser = Describe(tables, account, seasons.Enter(tables, account.Id)) });
        });
    }

    public async Task<string> Match(Form form)
    {
        var user = Signed(form);
        var lineUp = form.Text("team");
        var (damage, blood) = (Math.Max(1, form.Amount("team_dps")), Math.Max(1, form.Amount("team_hp")));
        var strength = damage * blood;
        var (account, help) = await ledger.Do(tables => tables.Known(user).Id is var id ? (id, Help(seasons.Enter(tables, id))) : default).ConfigureAwait(false);
        var team = await teams.OfPlayer(account, lineUp).ConfigureAwait(false);
        var madeUp = teams.MadeUp(damage * help, blood * help, Teams.Read(lineUp).Count);
        return await ledger.Do(tables =>
        {
            if (team.listHeroPlace.Count > 0) tables.InsertOrReplace(new LineUp { Account = account, Strength = fighters.Strength(team), Team = JsonSerializer.Serialize(team) });
            var standing = seasons.Enter(tables, account);
            var (id, opponent) = Draw(tables, standing, strength, madeUp);
            return Reply.Of(new { status = Reply.Done, res = "", matchId = Begin(tables, account, id), data = opponent });
        }).ConfigureAwait(false);
    }

    string Begin(SQLiteConnection tables, int account, int opponent)
    {
        var match = new Match { Id = Guid.NewGuid().ToString("N"), Account = account, Opponent = opponent, Made = settings.Now() };
        tables.Execute("delete from Match where Account = ? and Made < ?", account, match.Made.AddMonths(-MonthsKept));
        tables.Insert(match);
        return match.Id;
    }

    /// <summary>Somebody who looks for a rival at this moment as well. Both have a match, each against the other's team of last time.</summary>
    /// <returns>The match and the opponent's record; null when nobody came.</returns>
    public async Task<(string Match, string Opponent)?> Meet(string user)
    {
        var (account, strength) = await ledger.Do(tables => tables.Known(user).Id is var id ? (id, tables.Find<LineUp>(id)?.Strength) : default).ConfigureAwait(false);
        if (strength is not { } mine || await encounters.Meet(account, mine, Fair).ConfigureAwait(false) is not { } other) return null;
        return await ledger.Do(tables =>
        {
            var rival = tables.FindWithQuery<Contender>("select Account, Name, Avatar, Point from Account join Standing on Id = Account where Id = ?", other);
            var (id, opponent) = Describe(tables, rival);
            return (Begin(tables, account, id), Reply.Of(opponent));
        }).ConfigureAwait(false);
    }

    /// <summary>
    /// A few percent of strength decide most matches. So made-up rivals begin a little weaker than the player and follow his
    /// record: whoever places his team well meets stronger ones, and everybody wins about as often as he loses.
    /// </summary>
    static double Help(Standing standing) => Math.Clamp(FirstRival + PerWin * (standing.Win - standing.Lose), WeakestRival, StrongestRival);

    /// <summary>The game asks again for matches whose answer it missed; they count once.</summary>
    public Task<string> Finish(Form form)
    {
        var (user, id, winner, date) = (form.Text("userId"), form.Text("matchId"), form.Number("win"), form.Reference("date"));
        form.CheckSignature(user, id, form.Text("win"), date);
        return ledger.Do(tables =>
        {
            var account = tables.Known(user);
            var match = tables.Find<Match>(id);
            if (match?.Account != account.Id) throw new Refusal("no such match");
            if (match.Result != null) return match.Result;
            if (winner != account.ArenaId() && winner != match.Opponent) throw new Refusal("the winner was not there");
            var won = winner == account.ArenaId();
            if (won && !HadTime(tables, match)) throw new Refusal("nobody wins so soon");
            match.Result = Count(tables, account, won);
            tables.Update(match);
            return match.Result;
        });
    }

    bool HadTime(SQLiteConnection tables, Match match) => settings.Now() - match.Made >= quickest
        && tables.ExecuteScalar<int>("select count(*) from Match where Account = ? and Result is not null and Made > ? and Made < ?", match.Account, match.Made - quickest, match.Made + quickest) == 0;

    string Count(SQLiteConnection tables, Account account, bool won)
    {
        var standing = seasons.Enter(tables, account.Id);
        var before = standing.Point;
        standing.Point = won ? before + PointsWon : Math.Max(0, before - PointsLost);
        if (won) standing.Win++;
        else standing.Lose++;
        var prizes = seasons.Rise(standing);
        tables.InsertOrReplace(standing);
        var league = Seasons.League(standing.Point);
        return Reply.Of(new
        {
            status = Reply.Done,
            result = new { increaseLeague = league - Seasons.League(before), currLeague = league, winPoint = standing.Point - before, listbonusItem = prizes },
            pvpUser = Describe(tables, account, standing),
        });
    }

    /// <summary>One of those who are about as strong and stand nearest; made-up players take the places that stay free.</summary>
    (int Id, object Opponent) Draw(SQLiteConnection tables, Standing mine, double strength, Team madeUp)
    {
        var near = tables.Query<Contender>("""
            select LineUp.Account, Name, Avatar, Point from LineUp join Account on Id = LineUp.Account join Standing on Standing.Account = LineUp.Account
            where Strength between ? and ? and LineUp.Account <> ? order by abs(Point - ?) limit ?
            """, strength * (1 - Fair), strength * (1 + Fair), mine.Account, mine.Point, Choice);
        if (settings.Chance.Next(Choice) is var drawn && drawn < near.Count)
            return Describe(tables, near[drawn]);
        var best = Best(tables);
        var rival = rivals.Beside(0).OrderBy(one => Math.Abs(one.Reach(best, HeadStart) - mine.Point)).Take(Choice).ElementAt(settings.Chance.Next(Choice));
        return Describe(tables, rival.Id, rival.With(rival.Reach(best, HeadStart), default), madeUp);
    }

    (int Id, object Opponent) Describe(SQLiteConnection tables, Contender real) =>
        Describe(tables, AccountTable.ArenaId(real.Account), real, JsonSerializer.Deserialize<Team>(tables.Find<LineUp>(real.Account).Team)!);
    (int Id, object Opponent) Describe(SQLiteConnection tables, int id, Contender one, Team team) => (id, new
    {
        id, matchId = "", name = one.Name, rank = Seasons.League((int)one.Point), rankPlace = Place(tables, (int)one.Point), point = (int)one.Point, avatar = one.Avatar, locale = one.Country,
        team.listHeroPlace, team.listHeroModel, team.listItemModel, team.listResearchModel,
    });

    object Describe(SQLiteConnection tables, Account account, Standing standing) => new
    {
        id = account.ArenaId(), league = Seasons.League(standing.Point), rank = Place(tables, standing.Point),
        win = standing.Win, lose = standing.Lose, point = standing.Point, name = account.Name, avatar = account.Avatar, locale = "",
    };

    int Place(SQLiteConnection tables, int point)
    {
        var best = Best(tables);
        return 1 + tables.ExecuteScalar<int>("select count(*) from Standing where Point > ?", point)
            + rivals.Beside(tables.ExecuteScalar<int>("select count(*) from Standing")).Count(one => (int)one.Reach(best, HeadStart) > point);
    }
    static double Best(SQLiteConnection tables) => tables.ExecuteScalar<double>("select coalesce(max(Point), 0) from Standing");

    static string Signed(Form form)
    {
        var user = form.Text("userId");
        form.CheckSignature(user, form.Text("version"), form.Reference("date"));
        return user;
    }
}
