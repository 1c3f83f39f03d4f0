namespace Tolvane.QV.Rewards;

/// <summary>Keys held and boxes opened. Every counter is a named value of the player.</summary>
public sealed class TreasureSaveData
{
    const string OpenPrefix = "TreaSure.Open.", KeyPrefix = "TreaSure.Key.";
    const string Total = "TreaSure.TotalOpen", Progress = "TreaSure.ProgressOpen", Free = "TreaSure.FreeOpen";
    const int MostProgress = 20;

    /// <summary>Opens and keys by the id of the box.</summary>
    public readonly Dictionary<int, int> numbOpenTreaSure = [], treasureKey = [];
    public int totalOpen;
    /// <summary>Opens towards the free crates.</summary>
    public int progressOpen;
    public int freeTreasureOpen;

    public void LoadDataFromDB()
    {
        Load(numbOpenTreaSure, OpenPrefix);
        Load(treasureKey, KeyPrefix);
        totalOpen = (int)GamePropertyDB.Number(Total);
        progressOpen = (int)GamePropertyDB.Number(Progress);
        freeTreasureOpen = (int)GamePropertyDB.Number(Free);
    }

    public int GetTreasureKey(int treasureID) => treasureKey.GetValueOrDefault(treasureID);
    public bool CheckTruesureExist(int keyId) => treasureKey.ContainsKey(keyId);
    public void SetTreasureKey(int treasureID, int num) => Set(treasureKey, KeyPrefix, treasureID, num);

    public void OpenTreasure(int treasureID, int numbOpen)
    {
        GamePropertyDB.Set(Total, totalOpen += numbOpen);
        SetProgressOpen(Math.Min(progressOpen + numbOpen, MostProgress));
        Set(numbOpenTreaSure, OpenPrefix, treasureID, numbOpenTreaSure.GetValueOrDefault(treasureID) + numbOpen);
    }

    public void SetFreeTreasureOpen(int number) => GamePropertyDB.Set(Free, freeTreasureOpen = number);
    public void SetProgressOpen(int number) => GamePropertyDB.Set(Progress, progressOpen = number);

    static void Set(Dictionary<int, int> counts, string prefix, int id, int count) => GamePropertyDB.Set($"{prefix}{id}", counts[id] = count);

    static void Load(Dictionary<int, int> counts, string prefix)
    {
        counts.Clear();
        foreach (var row in GamePropertyDB.StartingWith(prefix))
            if (int.TryParse(row.pKey![prefix.Length..], out var id)) counts[id] = (int)GamePropertyDB.Number(row.pKey);
    }
}
