using System.Globalization;
using SQLite;

namespace Tolvane.QV.Service;

/// <summary>The boards of stars, levels and combat power.</summary>
sealed class Scores(Ledger ledger, Func<DateTime> now, Rivals rivals, Reach reach)
{
    const int Star = 1, Level = 2, CombatPower = 3;
    const int Shown = 50, HeadStart = 40;
    /// <summary>What rivals measure themselves by while no real player has come.</summary>
    const double MiddleLevel = 30, MiddleStars = 70, MiddlePower = 1.5e8;
    const string Unranked = "UnRank";

    public Task<string> Post(Form form)
    {
        var (user, reference, type, point) = (form.Text("userId"), form.Reference("sessionKey"), Board(form), form.Number("point"));
        form.CheckSignature(form.Text("type"), form.Text("point"), user, reference);
        if (point < 0 || point > Most(type)) throw new Refusal("nobody has so many points");
        return ledger.Do(tables =>
        {
            var account = tables.KnownId(user);
            if (Find(tables, account, type) is not { } best || best.Point < point)
                tables.InsertOrReplace(new Score { Account = account, Type = type, Point = point, Reached = now() });
            return Reply.Status(Reply.Done);
        });
    }

    public Task<string> Top(Form form)
    {
        var (user, reference, type) = (form.Text("userId"), form.Reference("sessionKey"), Board(form));
        form.CheckSignature(form.Text("type"), reference);
        return ledger.Do(tables =>
        {
            var real = tables.Query<Contender>("select Account, Name, Avatar, Point, Reached from Score join Account on Id = Account where Type = ? order by Point desc, Reached limit ?", type, Shown);
            var madeUp = MadeUp(tables, type);
            var mine = tables.Find(user) is { } account ? Find(tables, account.Id, type) : null;
            return Reply.Of(new
            {
                status = Reply.Done,
                list = Contender.First(Shown, real, madeUp).Select(static (one, i) => new
                {
                    rank = i + 1, point = (long)one.Point, userName = one.Name, fbToken = one.Avatar,
                    date = one.Reached.ToString("MM/dd/yyyy", CultureInfo.InvariantCulture), country = one.Country,
                }),
                yourRank = mine == null ? Unranked : Rank(tables, mine, madeUp).ToString(CultureInfo.InvariantCulture),
            });
        });
    }

    static Score? Find(SQLiteConnection tables, int account, int type) => tables.FindWithQuery<Score>("select * from Score where Account = ? and Type = ?", account, type);

    static int Rank(SQLiteConnection tables, Score mine, Contender[] madeUp) => 1 + madeUp.Count(one => one.Point > mine.Point)
        + tables.ExecuteScalar<int>("select count(*) from Score where Type = ? and (Point > ? or Point = ? and Reached < ?)", mine.Type, mine.Point, mine.Point, mine.Reached);

    /// <summary>On each board they are as far ahead as on the way through the zones.</summary>
    Contender[] MadeUp(SQLiteConnection tables, int type)
    {
        var company = rivals.Beside(tables.ExecuteScalar<int>("select count(*) from Score where Type = ?", type));
        if (company.Length == 0) return [];
        var level = Middle(Level);
        var middle = type switch { Star => Middle(Star, MiddleStars), CombatPower => Middle(CombatPower, MiddlePower), _ => level };
        return [.. company.Select(one => one.With(Math.Min(middle * one.Reach(level, HeadStart) / level, Most(type)), now().Date))];

        double Middle(int board, double otherwise = MiddleLevel) =>
            tables.ExecuteScalar<double>("select Point from Score where Type = ?1 order by Point desc limit 1 offset (select count(*) / 2 from Score where Type = ?1)", board) is > 0 and var reached ? reached : otherwise;
    }

    double Most(int type) => type switch { Star => Reach.Stars, Level => Reach.Levels, _ => reach.CombatPower };

    static int Board(Form form) => form.Number("type") is >= Star and <= CombatPower and var type ? (int)type : throw new Refusal("no such board");
}
