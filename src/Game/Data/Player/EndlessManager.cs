namespace Tolvane.QV.Data;

/// <summary>Holds the one row of the endless mode; all its screens share it.</summary>
public sealed class EndlessManager
{
    public readonly EndlessDBModel endlessDBModel =
        PlayerManager.GetInstance().ds.connection.Table<EndlessDBModel>().LastOrDefault() ?? new() { endlessID = 1 };

    public static EndlessManager GetInstance() => Singletons.Get<EndlessManager>();

    public void SaveEndlessData(EndlessDBModel endlessDBModel) => PlayerManager.GetInstance().SaveRow(endlessDBModel);
}
