using System.Threading.Channels;
using SQLite;
using SQLitePCL;

namespace Tolvane.QV.Service;

/// <summary>
/// The database of the service, which executes one task at a time. All waiting tasks share a transaction. A task
/// completes only when its changes are in the file, so no confirmed data is lost if the server crashes.
/// </summary>
sealed class ServiceDatabase : IDisposable
{
    const string InMemory = ":memory:";

    /// <summary>The maximum number of tasks in a transaction.</summary>
    const int MaxBatchSize = 1000;

    readonly Channel<Work> queue = Channel.CreateUnbounded<Work>(new() { SingleReader = true });
    readonly string file;
    readonly Lazy<SQLiteConnection> tables;
    readonly Action<string> log;
    readonly Task completion;

    public ServiceDatabase(string file, Action<string> log)
    {
        this.file = file;
        this.log = log;
        tables = new(() => Open(file), LazyThreadSafetyMode.PublicationOnly);
        completion = ExecuteQueue();
    }

    /// <summary>Adds a task to the queue and returns its result when its changes have been stored.</summary>
    /// <param name="work">
    /// The task. If it throws a <see cref="RefusedRequestException"/>, it must not have changed anything.
    /// </param>
    /// <param name="gone">If this is cancelled before the task starts, the task is skipped.</param>
    public Task<T> Execute<T>(Func<SQLiteConnection, T> work, CancellationToken gone = default)
    {
        var task = new Work<T>(work, gone);
        ObjectDisposedException.ThrowIf(!queue.Writer.TryWrite(task), this);
        return task.Result;
    }

    /// <summary>Runs a slow query on a separate connection, so that other tasks don't have to wait for it.</summary>
    public async Task<T> ReadInParallel<T>(Func<SQLiteConnection, T> work)
    {
        if (file == InMemory)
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
        completion.Wait();
        if (tables.IsValueCreated)
            tables.Value.Dispose();
    }

    /// <summary>Executes the tasks in the queue until the database is closed.</summary>
    async Task ExecuteQueue()
    {
        var together = new List<Work>();
        while (await queue.Reader.WaitToReadAsync().ConfigureAwait(false))
        {
            while (together.Count < MaxBatchSize && queue.Reader.TryRead(out var work))
                together.Add(work);
            if (!TryExecute(together))
                foreach (var work in together)
                    TryExecute([work]);
            foreach (var work in together)
                work.SetResult();
            together.Clear();
        }
    }

    /// <summary>
    /// Executes several tasks in a transaction. If any of them fails, none is stored and the method returns false. The
    /// caller then repeats each task on its own, so that one failure doesn't affect the others.
    /// </summary>
    bool TryExecute(IReadOnlyList<Work> together)
    {
        try
        {
            tables.Value.RunInTransaction(() =>
            {
                foreach (var work in together)
                    work.Execute(tables.Value);
            });
            // If the file has been deleted, SQLite reports no error, but all changes are lost.
            if (file != InMemory && !File.Exists(file))
                throw new IOException($"{file} was deleted, so no data can be stored. Restart the server");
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

    /// <summary>
    /// Ends a transaction whose commit has failed, for example because the disk is full. SQLite leaves it open, so all
    /// later changes would become a part of it and never reach the file.
    /// </summary>
    void RollBack(SQLiteConnection tables, Exception why)
    {
        if (raw.sqlite3_get_autocommit(tables.Handle) != 0)
            return;
        raw.sqlite3_exec(tables.Handle, "rollback");
        log($"Cannot store changes, so all of them were undone: {why.Message}");
    }

    static SQLiteConnection Open(string file)
    {
        // Create a new file with restricted access. SQLite gives its additional files the same permissions.
        if (file != InMemory && !File.Exists(file))
            PrivateFile.Create(file).Dispose();
        var tables = new SQLiteConnection(
            file,
            SQLiteOpenFlags.ReadWrite | SQLiteOpenFlags.Create | SQLiteOpenFlags.FullMutex
        );
        try
        {
            // With a write-ahead log, a commit needn't wait for the disk. If the process crashes, no data is lost.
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

    /// <summary>A task for the database.</summary>
    abstract class Work
    {
        /// <summary>The exception with which the task ends, or null.</summary>
        public Exception? Error { get; set; }

        /// <summary>Executes the task.</summary>
        public abstract void Execute(SQLiteConnection tables);

        /// <summary>Passes the result or the error to the caller.</summary>
        public abstract void SetResult();
    }

    sealed class Work<T>(Func<SQLiteConnection, T> work, CancellationToken gone) : Work
    {
        readonly TaskCompletionSource<T> answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
        T? result;

        public Task<T> Result => answer.Task;

        // A refused request hasn't written anything yet, so it doesn't affect the other tasks in the transaction.
        public override void Execute(SQLiteConnection tables)
        {
            try
            {
                result = gone.IsCancellationRequested
                    ? throw new RefusedRequestException("the client has disconnected", Reply.RetryLater)
                    : work(tables);
                Error = null;
            }
            catch (RefusedRequestException refusal)
            {
                Error = refusal;
            }
        }

        public override void SetResult()
        {
            if (Error is { } fault)
                answer.SetException(fault);
            else
                answer.SetResult(result!);
        }
    }
}
