namespace Tolvane.QV.Data;

/// <summary>Hero cards, perks and treasure keys of the player.</summary>
public sealed class DevuriSaveGameManager
{
    public static DevuriSaveGameManager instance => Singletons.Get<DevuriSaveGameManager>();

    public List<ReSearchSkillModel> listReSearchSkillModel = [];
}
