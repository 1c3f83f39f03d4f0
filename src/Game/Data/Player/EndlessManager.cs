namespace Tolvane.QV.Data;

/// <summary>The saved state of the endless mode, which all its screens share.</summary>
public sealed class EndlessManager
{
    public readonly EndlessDBModel endlessDBModel =
        PlayerManager.GetInstance().ds.connection.Table<EndlessDBModel>().LastOrDefault() ?? new() { endlessID = 1 };

    public static EndlessManager GetInstance() => Singletons.Get<EndlessManager>();

    public void SaveEndlessData(EndlessDBModel endlessDBModel) => PlayerManager.GetInstance().SaveRow(endlessDBModel);
}
