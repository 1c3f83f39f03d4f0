namespace Tolvane.QV.Trial;

/// <summary>The number of tests of each kind, and the losses that they found.</summary>
sealed class Report
{
    readonly SortedDictionary<string, (int Tries, int Lost)> kinds = [];
    readonly HashSet<string> errors = [];

    /// <summary>The number of tests in which something was lost.</summary>
    public int LossCount
    {
        get
        {
            lock (kinds)
                return kinds.Values.Sum(static kind => kind.Lost);
        }
    }

    /// <summary>Adds the result of a test.</summary>
    /// <param name="kind">The kind of the test, for the summary.</param>
    /// <param name="loss">A description of what was lost, or null.</param>
    public void Add(string kind, string? loss)
    {
        lock (kinds)
        {
            var (tries, lost) = kinds.GetValueOrDefault(kind);
            kinds[kind] = (tries + 1, lost + (loss is null ? 0 : 1));
        }
        if (loss is not null)
            Console.WriteLine($"LOST ({kind}): {loss}");
    }

    /// <summary>Adds an error message of the game that did not affect the save. Each message is printed once.</summary>
    public void AddError(string error)
    {
        lock (errors)
            errors.Add(error);
    }

    public void Print()
    {
        foreach (var error in errors)
            Console.WriteLine($"game error without data loss: {error}");
        foreach (var (kind, (tries, lost)) in kinds)
            Console.WriteLine($"{kind}: {tries} tries, {lost} lost");
    }
}
