namespace Tolvane.QV.Data;

/// <summary>Keys held and boxes opened. Every counter is a named value of the player.</summary>
public sealed class TreasureSaveData
{
    static readonly Stored<int> opens = Stored.Player("TreaSure.Open.");
    static readonly Stored<int> keys = Stored.Player("TreaSure.Key.");
    static readonly Stored<int> total = Stored.Player("TreaSure.TotalOpen");
    static readonly Stored<int> progress = Stored.Player("TreaSure.ProgressOpen");
    static readonly Stored<int> free = Stored.Player("TreaSure.FreeOpen");
    const int MaxProgress = 20;

    /// <summary>Opens and keys by the id of the box.</summary>
    public readonly Dictionary<int, int> numbOpenTreaSure = [],
        treasureKey = [];
    public int totalOpen;

    /// <summary>Opens towards the free crates.</summary>
    public int progressOpen;
    public int freeTreasureOpen;

    public void LoadDataFromDB()
    {
        Load(numbOpenTreaSure, opens);
        Load(treasureKey, keys);
        totalOpen = total.Value;
        progressOpen = progress.Value;
        freeTreasureOpen = free.Value;
    }

    public int GetTreasureKey(int treasureID) => treasureKey.GetValueOrDefault(treasureID);

    public void SetTreasureKey(int treasureID, int num) => Set(treasureKey, keys, treasureID, num);

    public void OpenTreasure(int treasureID, int numbOpen)
    {
        total.Value = totalOpen += numbOpen;
        SetProgressOpen(Math.Min(progressOpen + numbOpen, MaxProgress));
        Set(numbOpenTreaSure, opens, treasureID, numbOpenTreaSure.GetValueOrDefault(treasureID) + numbOpen);
    }

    public void SetFreeTreasureOpen(int number) => free.Value = freeTreasureOpen = number;

    public void SetProgressOpen(int number) => progress.Value = progressOpen = number;

    static void Set(Dictionary<int, int> counts, Stored<int> stored, int id, int count) =>
        stored[id] = counts[id] = count;

    static void Load(Dictionary<int, int> counts, Stored<int> stored)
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
