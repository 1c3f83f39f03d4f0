namespace Tolvane.QV.Trial;

/// <summary>Counts the tries of each kind and names what was lost.</summary>
sealed class Report
{
    readonly SortedDictionary<string, (int Tries, int Lost)> kinds = [];
    readonly HashSet<string> errors = [];

    public int Lost
    {
        get
        {
            lock (kinds)
                return kinds.Values.Sum(static kind => kind.Lost);
        }
    }

    /// <param name="loss">None when all was there.</param>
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

    /// <summary>Faults of the game that cost the save nothing.</summary>
    public void Error(string error)
    {
        lock (errors)
            errors.Add(error);
    }

    public void Print()
    {
        foreach (var error in errors)
            Console.WriteLine($"error on the way: {error}");
        foreach (var (kind, (tries, lost)) in kinds)
            Console.WriteLine($"{kind}: {tries} tries, {lost} lost");
    }
}
