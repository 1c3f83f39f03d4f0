namespace Tolvane.QV.Data;

/// <summary>
/// The player's treasure keys and the numbers of boxes opened. Each number is stored as a separate value.
/// </summary>
public sealed class TreasureSaveData
{
    static readonly Stored<int> storedOpenings = Stored.ForPlayer("TreaSure.Open.");
    static readonly Stored<int> storedKeys = Stored.ForPlayer("TreaSure.Key.");
    static readonly Stored<int> storedTotal = Stored.ForPlayer("TreaSure.TotalOpen");
    static readonly Stored<int> storedProgress = Stored.ForPlayer("TreaSure.ProgressOpen");
    static readonly Stored<int> storedFreeProgress = Stored.ForPlayer("TreaSure.FreeOpen");
    const int MaxProgress = 20;

    /// <summary>
    /// The number of boxes opened for a price or with a key, and the number of keys, by the ID of the box.
    /// </summary>
    public readonly Dictionary<int, int> numbOpenTreaSure = [],
        treasureKey = [];

    /// <summary>The total number of boxes opened for a price or with a key.</summary>
    public int totalOpen;

    /// <summary>
    /// The number of boxes opened for a price or with a key since the last set of free crates was completed, up to 20.
    /// </summary>
    public int progressOpen;

    /// <summary>The value of <see cref="progressOpen"/> up to which free crates were claimed.</summary>
    public int freeTreasureOpen;

    /// <summary>Loads all numbers from the save.</summary>
    public void LoadDataFromDB()
    {
        LoadCounts(numbOpenTreaSure, storedOpenings);
        LoadCounts(treasureKey, storedKeys);
        totalOpen = storedTotal.Value;
        progressOpen = storedProgress.Value;
        freeTreasureOpen = storedFreeProgress.Value;
    }

    /// <summary>Returns the number of keys for a box.</summary>
    public int GetTreasureKey(int treasureID) => treasureKey.GetValueOrDefault(treasureID);

    /// <summary>Sets and saves the number of keys for a box.</summary>
    public void SetTreasureKey(int treasureID, int num) => SetCount(treasureKey, storedKeys, treasureID, num);

    /// <summary>Adds opened boxes to all numbers and saves them.</summary>
    public void OpenTreasure(int treasureID, int numbOpen)
    {
        storedTotal.Value = totalOpen += numbOpen;
        SetProgressOpen(Math.Min(progressOpen + numbOpen, MaxProgress));
        SetCount(
            numbOpenTreaSure,
            storedOpenings,
            treasureID,
            numbOpenTreaSure.GetValueOrDefault(treasureID) + numbOpen
        );
    }

    /// <summary>Sets and saves <see cref="freeTreasureOpen"/>.</summary>
    public void SetFreeTreasureOpen(int number) => storedFreeProgress.Value = freeTreasureOpen = number;

    /// <summary>Sets and saves <see cref="progressOpen"/>.</summary>
    public void SetProgressOpen(int number) => storedProgress.Value = progressOpen = number;

    static void SetCount(Dictionary<int, int> counts, Stored<int> stored, int id, int count) =>
        stored[id] = counts[id] = count;

    static void LoadCounts(Dictionary<int, int> counts, Stored<int> stored)
    {
        counts.Clear();
        foreach (var (key, _) in PlayerValues.Instance.All)
            if (
                key.StartsWith(stored.Key, StringComparison.Ordinal)
                && int.TryParse(key[stored.Key.Length..], out var id)
            )
                counts[id] = stored[id];
    }
}
