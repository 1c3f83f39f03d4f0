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
    readonly Lazy<SQLiteConnection> connection;
    readonly Action<string> log;
    readonly Task completion;

    public ServiceDatabase(string file, Action<string> log)
    {
        this.file = file;
        this.log = log;
        connection = new(() => Open(file), LazyThreadSafetyMode.PublicationOnly);
        completion = ExecuteQueue();
    }

    /// <summary>
    /// Executes a task on the database and returns its result when all its changes have been stored. Tasks are executed
    /// one after another.
    /// </summary>
    /// <param name="work">
    /// The task. If it throws a <see cref="RefusedRequestException"/>, it must not have changed anything.
    /// </param>
    /// <param name="cancellationToken">If this is cancelled before the task starts, the task is skipped.</param>
    public Task<T> Execute<T>(Func<SQLiteConnection, T> work, CancellationToken cancellationToken = default)
    {
        var task = new Work<T>(work, cancellationToken);
        ObjectDisposedException.ThrowIf(!queue.Writer.TryWrite(task), this);
        return task.Result;
    }

    /// <summary>
    /// Executes a slow query on a separate connection and returns its result. Other tasks don't have to wait for it.
    /// </summary>
    public async Task<T> ReadInParallel<T>(Func<SQLiteConnection, T> query)
    {
        if (file == InMemory)
            return await Execute(query).ConfigureAwait(false);
        await Execute(static _ => true).ConfigureAwait(false);
        return await Task.Run(() =>
            {
                using var readConnection = new SQLiteConnection(file, SQLiteOpenFlags.ReadOnly);
                return query(readConnection);
            })
            .ConfigureAwait(false);
    }

    public void Dispose()
    {
        queue.Writer.TryComplete();
        completion.Wait();
        if (connection.IsValueCreated)
            connection.Value.Dispose();
    }

    /// <summary>Executes the tasks in the queue until the database is closed.</summary>
    async Task ExecuteQueue()
    {
        var batch = new List<Work>();
        while (await queue.Reader.WaitToReadAsync().ConfigureAwait(false))
        {
            while (batch.Count < MaxBatchSize && queue.Reader.TryRead(out var work))
                batch.Add(work);
            if (!TryExecute(batch))
                foreach (var work in batch)
                    TryExecute([work]);
            foreach (var work in batch)
                work.SetResult();
            batch.Clear();
        }
    }

    /// <summary>
    /// Executes several tasks in one transaction and returns true. If a task fails, undoes all of them and returns
    /// false, so that the caller can repeat each task separately.
    /// </summary>
    bool TryExecute(IReadOnlyList<Work> batch)
    {
        try
        {
            connection.Value.RunInTransaction(() =>
            {
                foreach (var work in batch)
                    work.Execute(connection.Value);
            });
            // If the file has been deleted, SQLite reports no error, but all changes are lost.
            if (file != InMemory && !File.Exists(file))
                throw new IOException($"{file} was deleted, so no data can be stored. Restart the server");
            return true;
        }
        catch (Exception e)
        {
            if (batch.Count == 1)
                batch[0].Error = e;
            if (connection.IsValueCreated)
                RollBack(connection.Value, e);
            return false;
        }
    }

    /// <summary>
    /// Undoes a transaction whose commit has failed, for example because the disk is full, and logs the error. SQLite
    /// would otherwise keep it open, and never store any later changes.
    /// </summary>
    void RollBack(SQLiteConnection connection, Exception exception)
    {
        if (raw.sqlite3_get_autocommit(connection.Handle) != 0)
            return;
        raw.sqlite3_exec(connection.Handle, "rollback");
        log($"Cannot store changes, so all of them were undone: {exception.Message}");
    }

    static SQLiteConnection Open(string file)
    {
        // Create a new file with restricted access. SQLite gives its additional files the same permissions.
        if (file != InMemory && !File.Exists(file))
            PrivateFile.Create(file).Dispose();
        var connection = new SQLiteConnection(
            file,
            SQLiteOpenFlags.ReadWrite | SQLiteOpenFlags.Create | SQLiteOpenFlags.FullMutex
        );
        try
        {
            // SQLite also opens a file that it can only read, for example while a Windows backup program is using it.
            // Throw an exception instead, so that the next task opens the file again.
            if (raw.sqlite3_db_readonly(connection.Handle, "main") == 1)
                throw SQLiteException.New(SQLite3.Result.ReadOnly, $"{file} can't be written");
            // With a write-ahead log, a commit needn't wait for the disk. If the process crashes, no data is lost.
            connection.ExecuteScalar<string>("pragma journal_mode = wal");
            connection.Execute("pragma synchronous = normal");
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
                connection.CreateTable(row);
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>A task for the database.</summary>
    abstract class Work
    {
        /// <summary>The exception that the task has thrown, or null if it was successful.</summary>
        public Exception? Error { get; set; }

        /// <summary>Executes the task, whose result is then stored until <see cref="SetResult"/> is called.</summary>
        public abstract void Execute(SQLiteConnection connection);

        /// <summary>Passes the result of the task, or its exception, to the caller who is waiting for it.</summary>
        public abstract void SetResult();
    }

    sealed class Work<T>(Func<SQLiteConnection, T> work, CancellationToken cancellationToken) : Work
    {
        readonly TaskCompletionSource<T> completionSource = new(TaskCreationOptions.RunContinuationsAsynchronously);
        T? result;

        public Task<T> Result => completionSource.Task;

        // A refused request hasn't written anything yet, so it doesn't affect the other tasks in the transaction.
        public override void Execute(SQLiteConnection connection)
        {
            try
            {
                result = cancellationToken.IsCancellationRequested
                    ? throw new RefusedRequestException("the client has disconnected", Reply.RetryLater)
                    : work(connection);
                Error = null;
            }
            catch (RefusedRequestException refusal)
            {
                Error = refusal;
            }
        }

        public override void SetResult()
        {
            if (Error is { } error)
                completionSource.SetException(error);
            else
                completionSource.SetResult(result!);
        }
    }
}
