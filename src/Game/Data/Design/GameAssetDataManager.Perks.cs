namespace Tolvane.QV.Data;

// Draws research perks that the player doesn't own yet.
public sealed partial class GameAssetDataManager
{
    List<ReSearchSkillModel> UnownedPerks =>
        reSearchSkillAssetData.listReSearchSkill.FindAll(static perk =>
            !DevuriSaveGameManager.instance.listReSearchSkillModel.Exists(own => own.skillID == perk.skillID)
        );

    /// <summary>
    /// Returns a random perk that the player doesn't own yet, or null if the player owns all of them. Returns
    /// <paramref name="rejectedPerk"/> only if there is no other.
    /// </summary>
    public ReSearchSkillModel? GetNewResearchSkill(ReSearchSkillModel? rejectedPerk = null)
    {
        var perks = UnownedPerks;
        if (perks.Count > 1)
            perks.RemoveAll(perk => perk == rejectedPerk);
        return perks.Count > 0 ? GameRandom.Pick(perks) : null;
    }

    /// <summary>
    /// Adds random perks that the player doesn't own yet, without duplicates, until the list contains
    /// <paramref name="numbPerk"/> perks or there are no others.
    /// </summary>
    public void GetListRollResearchSkill(List<ReSearchSkillModel> list, int numbPerk)
    {
        var candidates = UnownedPerks;
        candidates.RemoveAll(list.Contains);
        while (candidates.Count > 0 && list.Count < numbPerk)
        {
            var perk = GameRandom.Pick(candidates);
            candidates.Remove(perk);
            list.Add(perk);
        }
    }
}
