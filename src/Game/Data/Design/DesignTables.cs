namespace Tolvane.QV.Data;

/// <summary>The design data of all weapons, armour, artifacts and materials.</summary>
public sealed class ItemAssetData
{
    public List<ItemModel> listItemModel = [];
}

/// <summary>
/// The design data of the items for use in battle. The barriers are in both lists, with the same IDs.
/// </summary>
public sealed class ItemSupportAssetData
{
    public List<ItemSkillAssetData> listItemSkill = [];
    public List<ItemOtherAssetData> listItemOther = [];

    public ItemSkillAssetData? GetItemWithID(int itemID) => listItemSkill.Find(item => item.id == itemID);

    public ItemOtherAssetData? GetItemOtherID(int itemID) => listItemOther.Find(item => item.id == itemID);
}

public sealed class CannonAssetData
{
    public List<CannonModel> listCannonModel = [];
}

public sealed class CityTaxAssetData
{
    public List<CityTaxModel> listCityTaxModel = [];

    public CityTaxModel? GetCityWithID(int cityID) => listCityTaxModel.Find(city => city.id == cityID);
}

public sealed class DailyGiftAssetData
{
    public List<DailyBonusModel> listDailyBonusModel = [];
}

public class StarRewardAssetData
{
    public List<StarRewardModel> listStarRewardModel = [];
}

/// <summary>
/// The rewards for watching videos. <see cref="StarRewardModel.star"/> contains the required number of videos.
/// </summary>
public sealed class VideoRewardAssetData : StarRewardAssetData;

/// <summary>The design data of the boss event.</summary>
public sealed class BossEventAssetData
{
    public BossEventModel bossEventModel = new();

    /// <summary>The prizes of the boss event. The name comes from the endless mode.</summary>
    public List<StarRewardModel> listEndlessPrizeModel = [];
}

/// <summary>The design data of the shot that the player fires by tapping on the field.</summary>
public sealed class TouchSkillAssetData
{
    public TouchSkillModel touchSkillModel = new();
}

/// <summary>The design data of the research perks.</summary>
public sealed class ReSearchSkillAssetData
{
    public List<ReSearchSkillModel> listReSearchSkill = [];

    public ReSearchSkillModel? GetSkillWithID(int skillID) => listReSearchSkill.Find(perk => perk.skillID == skillID);
}

public sealed class SecretEventDataAssets
{
    public ListSecretEventData listSecretEvent = new();

    public SecretEventModel? GetEventWithID(int eventID) =>
        listSecretEvent.listSecretEventModel.Find(board => board.id == eventID);
}

/// <summary>The design data of the enemies' skills.</summary>
public sealed class DevuriSkillAssetData
{
    public List<DevuriSkillModel> listDevuriSkillData = [];

    public DevuriSkillModel? GetSkillWithID(int skillID) => listDevuriSkillData.Find(skill => skill.skillID == skillID);
}
