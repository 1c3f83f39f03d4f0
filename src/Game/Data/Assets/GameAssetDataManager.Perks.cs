namespace Tolvane.QV.Data;

// What the scholars come up with: perks that the player doesn't own yet.
public sealed partial class GameAssetDataManager
{
    List<ReSearchSkillModel> UnownedPerks =>
        reSearchSkillAssetData.listReSearchSkill.FindAll(static perk =>
            !DevuriSaveGameManager.instance.listReSearchSkillModel.Exists(own => own.skillID == perk.skillID)
        );

    /// <summary>None when the player owns them all.</summary>
    public ReSearchSkillModel? GetNewResearchSkill() =>
        UnownedPerks is { Count: > 0 } left ? GameRandom.Pick(left) : null;

    /// <summary>Fills the list with different ones, as long as there are any.</summary>
    public void GetListRollResearchSkill(List<ReSearchSkillModel> list, int numbPerk)
    {
        var left = UnownedPerks;
        left.RemoveAll(list.Contains);
        while (left.Count > 0 && list.Count < numbPerk)
        {
            var perk = GameRandom.Pick(left);
            left.Remove(perk);
            list.Add(perk);
        }
    }
}
