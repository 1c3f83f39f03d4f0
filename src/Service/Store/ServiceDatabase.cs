using System.Threading.Channels;
using SQLite;
using SQLitePCL;

namespace Tolvane.QV.Service;

/// <summary>
/// The tables, on which one piece of work at a time is done. Whatever waits is written together, and nobody hears of
/// his work before it is in the file: a killed server loses nothing that it confirmed.
/// </summary>
sealed class ServiceDatabase : IDisposable
{
    const string Memory = ":memory:";
    const int MaxBatchSize = 1000;

    readonly Channel<Work> queue = Channel.CreateUnbounded<Work>(new() { SingleReader = true });
    readonly string file;
    readonly Lazy<SQLiteConnection> tables;
    readonly Action<string> log;
    readonly Task ended;

    public ServiceDatabase(string file, Action<string> log)
    {
        this.file = file;
        this.log = log;
        tables = new(() => Open(file), LazyThreadSafetyMode.PublicationOnly);
        ended = Run();
    }

    /// <param name="gone">Whoever has hung up is not worked for.</param>
    public Task<T> Execute<T>(Func<SQLiteConnection, T> work, CancellationToken gone = default)
    {
        var task = new Work<T>(work, gone);
        ObjectDisposedException.ThrowIf(!queue.Writer.TryWrite(task), this);
        return task.Result;
    }

    /// <summary>Looks through whole tables beside the players' work, which goes on meanwhile.</summary>
    public async Task<T> ReadInParallel<T>(Func<SQLiteConnection, T> work)
    {
        if (file == Memory)
            return await Execute(work).ConfigureAwait(false);
        await Execute(static _ => true).ConfigureAwait(false);
        return await Task.Run(() =>
            {
                using var aside = new SQLiteConnection(file, SQLiteOpenFlags.ReadOnly);
                return work(aside);
            })
            .ConfigureAwait(false);
    }

    public void Dispose()
    {
        queue.Writer.TryComplete();
        ended.Wait();
        if (tables.IsValueCreated)
            tables.Value.Dispose();
    }

    async Task Run()
    {
        var together = new List<Work>();
        while (await queue.Reader.WaitToReadAsync().ConfigureAwait(false))
        {
            while (together.Count < MaxBatchSize && queue.Reader.TryRead(out var work))
                together.Add(work);
            if (!Try(together))
                foreach (var work in together)
                    Try([work]);
            foreach (var work in together)
                work.Answer();
            together.Clear();
        }
    }

    /// <summary>All of it or nothing. What fails among others is tried again alone, so that it costs nobody else his place.</summary>
    bool Try(IReadOnlyList<Work> together)
    {
        try
        {
            tables.Value.RunInTransaction(() =>
            {
                foreach (var work in together)
                    work.Do(tables.Value);
            });
            // A deleted file takes everything as before, and nobody would ever find it again.
            if (file != Memory && !File.Exists(file))
                throw new IOException($"{file} was taken away, and nothing is stored any more. Start the server again");
            return true;
        }
        catch (Exception e)
        {
            if (together.Count == 1)
                together[0].Error = e;
            if (tables.IsValueCreated)
                RollBack(tables.Value, e);
            return false;
        }
    }

    /// <summary>A commit that fails, as on a full disk, leaves its transaction open. All later work would run inside it and never reach the file.</summary>
    void RollBack(SQLiteConnection tables, Exception why)
    {
        if (raw.sqlite3_get_autocommit(tables.Handle) != 0)
            return;
        raw.sqlite3_exec(tables.Handle, "rollback");
        log($"Nothing could be stored and all of it is taken back: {why.Message}");
    }

    static SQLiteConnection Open(string file)
    {
        // An empty file is a new one, and what SQLite puts beside it is as private.
        if (file != Memory && !File.Exists(file))
            PrivateFile.Create(file).Dispose();
        var tables = new SQLiteConnection(
            file,
            SQLiteOpenFlags.ReadWrite | SQLiteOpenFlags.Create | SQLiteOpenFlags.FullMutex
        );
        try
        {
            // With the log beside the file a commit waits for no disk, and a killed process loses none.
            tables.ExecuteScalar<string>("pragma journal_mode = wal");
            tables.Execute("pragma synchronous = normal");
            foreach (
                var row in new[]
                {
                    typeof(Account),
                    typeof(Entry),
                    typeof(Waiting),
                    typeof(Score),
                    typeof(BossDamage),
                    typeof(Standing),
                    typeof(LineUp),
                    typeof(Match),
                    typeof(Invitation),
                    typeof(Letter),
                }
            )
                tables.CreateTable(row);
            return tables;
        }
        catch
        {
            tables.Dispose();
            throw;
        }
    }

    abstract class Work
    {
        public Exception? Error { get; set; }
        public abstract void Do(SQLiteConnection tables);
        public abstract void Answer();
    }

    sealed class Work<T>(Func<SQLiteConnection, T> work, CancellationToken gone) : Work
    {
        readonly TaskCompletionSource<T> answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
        T? result;

        public Task<T> Result => answer.Task;

        /// <summary>Requests are refused before they write anything, so the others' work can go on.</summary>
        public override void Do(SQLiteConnection tables)
        {
            try
            {
                result = gone.IsCancellationRequested
                    ? throw new Refusal("nobody waits for it any more", Reply.RetryLater)
                    : work(tables);
                Error = null;
            }
            catch (Refusal refusal)
            {
                Error = refusal;
            }
        }

        public override void Answer()
        {
            if (Error is { } fault)
                answer.SetException(fault);
            else
                answer.SetResult(result!);
        }
    }
}
