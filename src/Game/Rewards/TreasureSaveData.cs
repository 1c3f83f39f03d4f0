namespace Tolvane.QV.Rewards;

/// <summary>Keys held and boxes opened. Every counter is a named value of the player.</summary>
public sealed class TreasureSaveData
{
    const string openPrefix = "TreaSure.Open.", keyPrefix = "TreaSure.Key.";
    const string total = "TreaSure.TotalOpen", progress = "TreaSure.ProgressOpen", free = "TreaSure.FreeOpen";
    const int mostProgress = 20;

    /// <summary>Opens and keys by the id of the box.</summary>
    public readonly Dictionary<int, int> numbOpenTreaSure = [], treasureKey = [];
    public int totalOpen;
    /// <summary>Opens towards the free crates.</summary>
    public int progressOpen;
    public int freeTreasureOpen;

    public void LoadDataFromDB()
    {
        Load(numbOpenTreaSure, openPrefix);
        Load(treasureKey, keyPrefix);
        totalOpen = (int)GamePropertyDB.Number(total);
        progressOpen = (int)GamePropertyDB.Number(progress);
        freeTreasureOpen = (int)GamePropertyDB.Number(free);
    }

    public int GetTreasureKey(int treasureID) => treasureKey.GetValueOrDefault(treasureID);
    public bool CheckTruesureExist(int keyId) => treasureKey.ContainsKey(keyId);
    public void SetTreasureKey(int treasureID, int num) => Set(treasureKey, keyPrefix, treasureID, num);

    public void OpenTreasure(int treasureID, int numbOpen)
    {
        GamePropertyDB.Set(total, totalOpen += numbOpen);
        SetProgressOpen(Math.Min(progressOpen + numbOpen, mostProgress));
        Set(numbOpenTreaSure, openPrefix, treasureID, numbOpenTreaSure.GetValueOrDefault(treasureID) + numbOpen);
    }

    public void SetFreeTreasureOpen(int number) => GamePropertyDB.Set(free, freeTreasureOpen = number);
    public void SetProgressOpen(int number) => GamePropertyDB.Set(progress, progressOpen = number);

    static void Set(Dictionary<int, int> counts, string prefix, int id, int count) => GamePropertyDB.Set($"{prefix}{id}", counts[id] = count);

    static void Load(Dictionary<int, int> counts, string prefix)
    {
        counts.Clear();
        foreach (var row in GamePropertyDB.StartingWith(prefix))
            if (int.TryParse(row.pKey![prefix.Length..], out var id)) counts[id] = (int)GamePropertyDB.Number(row.pKey);
    }
}
