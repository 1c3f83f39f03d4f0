using System.Globalization;
using SQLite;

namespace Tolvane.QV.Service;

/// <summary>Rounds of seven days in which all count what they do to the same bosses.</summary>
sealed class BossEvent(Ledger ledger, Func<DateTime> now, Rivals rivals, Reach reach)
{
    const int Days = 7, Shown = 50;
    const string TimeFormat = "yyyyMMddHHmm";
    /// <summary>What a good player who has just joined does in a week.</summary>
    const double FirstDamage = 1.5e9;
    const string MiddleBest = """
        with Best as (select max(Damage) as Most from BossDamage where Round < ? group by Account)
        select Most from Best order by Most desc limit 1 offset (select count(*) / 2 from Best)
        """;
    /// <summary>A Monday.</summary>
    static readonly DateTime begin = new(2024, 1, 1);

    /// <summary>Rounds follow each other without a pause. Their times are those of midnight wherever the player is.</summary>
    (int Round, DateTime Start) Current
    {
        get
        {
            var round = Math.Max(0, (int)Math.Floor((now() - begin).TotalDays / Days));
            return (round + 1, begin.AddDays(round * Days));
        }
    }

    public Task<string> State(Form form)
    {
        var user = form.Text("userId");
        return ledger.Do(tables =>
        {
            var (round, start) = Current;
            var real = tables.Query<Contender>("select Account, Name, Avatar, Damage as Point from BossDamage join Account on Id = Account where Round = ? and Damage > 0 order by Damage desc limit ?", round, Shown);
            var madeUp = MadeUp(tables, round, start);
            var mine = tables.Find(user) is { } account ? Find(tables, round, account.Id)?.Damage ?? 0 : 0;
            return Reply.Of(new
            {
                round, eventStatus = 1, status = 1,
                rank = mine > 0 ? 1 + madeUp.Count(one => one.Point > mine) + Better(tables, round, mine) : 0,
                startDate = start.ToString(TimeFormat, CultureInfo.InvariantCulture),
                endDate = start.AddDays(Days).ToString(TimeFormat, CultureInfo.InvariantCulture),
                name = "",
                topList = Contender.First(Shown, real, madeUp).Select(static (one, i) => new { damage = one.Point, rank = i + 1, fbToken = one.Avatar, locale = one.Country, userName = one.Name }),
            });
        });
    }

    /// <summary>The game sends its total of the round. Another device of the same player may be behind.</summary>
    public Task<string> Post(Form form)
    {
        var (reference, user, round) = (form.Reference("txRef"), form.Text("userId"), form.Number("eventId"));
        var (damage, dps) = (form.Amount("damage"), form.Amount("totalDPS"));
        form.CheckSignature(user, form.Text("eventId"), form.Text("damage"), reference);
        return ledger.Do(tables =>
        {
            var account = tables.KnownId(user);
            if (round != Current.Round) throw new Refusal("this round is over");
            if (damage > reach.Damage(dps, now() - Current.Start)) throw new Refusal("nobody does so much damage");
            if (Find(tables, (int)round, account) is not { } known || known.Damage < damage)
                tables.InsertOrReplace(new BossDamage { Round = (int)round, Account = account, Damage = damage, TotalDps = dps });
            return Reply.Status(Reply.Done);
        });
    }

    static BossDamage? Find(SQLiteConnection tables, int round, int account) => tables.FindWithQuery<BossDamage>("select * from BossDamage where Round = ? and Account = ?", round, account);
    static int Better(SQLiteConnection tables, int round, double damage) => tables.ExecuteScalar<int>("select count(*) from BossDamage where Round = ? and Damage > ?", round, damage);

    /// <summary>They measure themselves by what a middle player once did in a round, and fight on as the week goes by.</summary>
    Contender[] MadeUp(SQLiteConnection tables, int round, DateTime start)
    {
        var company = rivals.Beside(Better(tables, round, 0));
        if (company.Length == 0) return [];
        var middle = Math.Max(FirstDamage, tables.ExecuteScalar<double>(MiddleBest, round));
        var fought = Math.Clamp((now() - start).TotalDays / Days, 0.02, 1);
        return [.. company.Select(one => one.With(fought * one.Reach(middle, middle / 4), start))];
    }
}
