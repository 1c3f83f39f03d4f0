using System.Globalization;
using SQLite;

namespace Tolvane.QV.Service;

/// <summary>Rounds of seven days in which all count what they do to the same bosses.</summary>
sealed class BossEvent
{
    const int Days = 7;
    const string TimeFormat = "yyyyMMddHHmm";

    /// <summary>What a good player who has just joined does in a week.</summary>
    const double FirstDamage = 1.5e9;
    const string MiddleBest = """
        with Best as (select max(Damage) as Most from BossDamage where Round < ? group by Account)
        select Most from Best order by Most desc limit 1 offset (select count(*) / 2 from Best)
        """;

    /// <summary>A Monday.</summary>
    static readonly DateTime begin = new(2024, 1, 1);

    readonly Ledger ledger;
    readonly Func<DateTime> now;
    readonly Rivals rivals;
    readonly StoredSaves saves;
    readonly Kept<(Ranking Ranking, double MiddleBest)> board;

    public BossEvent(Ledger ledger, Func<DateTime> now, Rivals rivals, StoredSaves saves)
    {
        this.ledger = ledger;
        this.now = now;
        this.rivals = rivals;
        this.saves = saves;
        board = new(
            now,
            round =>
                ledger.Survey(tables =>
                    (
                        Ranking.Read(tables, "BossDamage", "Damage", "Round", round),
                        tables.ExecuteScalar<double>(MiddleBest, round)
                    )
                )
        );
    }

    /// <summary>Rounds follow each other without a pause.</summary>
    (int Round, DateTime Start) Current
    {
        get
        {
            var round = Math.Max(0, (int)Math.Floor((now() - begin).TotalDays / Days));
            return (round + 1, begin.AddDays(round * Days));
        }
    }

    public int Round => Current.Round;

    public async Task<string> State(Form form)
    {
        var (user, (round, start)) = (form.Text("userId"), Current);
        var (ranking, middle) = await board.Get(round).ConfigureAwait(false);
        var mine = await ledger.Do(tables => Find(tables, user, round), form.Gone).ConfigureAwait(false);
        var (list, place) = ranking.For(mine is { Point: > 0 } ? mine : null, MadeUp(ranking.Players, middle, start));
        return Reply.Of(
            new
            {
                round,
                eventStatus = 1,
                status = 1,
                rank = place,
                startDate = start.ToString(TimeFormat, CultureInfo.InvariantCulture),
                endDate = start.AddDays(Days).ToString(TimeFormat, CultureInfo.InvariantCulture),
                left = (int)(start.AddDays(Days) - now()).TotalSeconds,
                // Less than the game has sent when the server went back to a copy.
                yourDamage = mine?.Point ?? 0,
                name = "",
                topList = list.Select(
                    static (one, i) =>
                        new
                        {
                            damage = one.Point,
                            rank = i + 1,
                            fbToken = one.Avatar,
                            locale = one.Country,
                            userName = one.Name,
                        }
                ),
            }
        );
    }

    /// <summary>The game sends its total of the round. Another device of the same player may be behind.</summary>
    public async Task<string> Post(Form form)
    {
        var reference = form.Reference("txRef");
        var user = form.Text("userId");
        var round = form.Number("eventId");
        var damage = form.Amount("damage");
        var dps = form.Amount("totalDPS");
        form.CheckSignature(user, form.Text("eventId"), form.Text("damage"), reference);
        var account = await ledger.Do(tables => tables.KnownId(user), form.Gone).ConfigureAwait(false);
        var heroes = await saves.Heroes(account).ConfigureAwait(false);
        return await ledger
            .Do(tables =>
            {
                if (round != Current.Round)
                    throw new Refusal("this round is over");
                if (damage > Reach.Damage(heroes, dps, now() - Current.Start))
                    throw new Refusal("these heroes don't do so much damage");
                if (Find(tables, user, (int)round) is not { } known || known.Point < damage)
                    tables.InsertOrReplace(
                        new BossDamage
                        {
                            Round = (int)round,
                            Account = account,
                            Damage = damage,
                            TotalDps = dps,
                        }
                    );
                return Reply.Status(Reply.Done);
            })
            .ConfigureAwait(false);
    }

    static Contender? Find(SQLiteConnection tables, string user, int round) =>
        tables.FindWithQuery<Contender>(
            "select Account, Name, Avatar, Damage as Point from Account join BossDamage on Id = Account where User = ? and Round = ?",
            Identity.Digest(user),
            round
        );

    /// <summary>They measure themselves by what a middle player once did in a round, and fight on as the week goes by.</summary>
    Contender[] MadeUp(int players, double middle, DateTime start)
    {
        middle = Math.Max(FirstDamage, middle);
        var fought = Math.Clamp((now() - start).TotalDays / Days, 0.02, 1);
        return [.. rivals.Beside(players).Select(one => one.With(fought * one.Reach(middle, middle / 4), start))];
    }
}
