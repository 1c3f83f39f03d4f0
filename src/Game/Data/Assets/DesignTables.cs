namespace Tolvane.QV.Data;

/// <summary>All items of every kind.</summary>
public sealed class ItemAssetData
{
    public List<ItemModel> listItemModel = [];
}

/// <summary>In-battle items; one stock counts both lists by id.</summary>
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

/// <summary>Gifts for watched videos; their number stands where the stars do.</summary>
public sealed class VideoRewardAssetData : StarRewardAssetData;

public sealed class BossEventAssetData
{
    public BossEventModel bossEventModel = new();
    public List<StarRewardModel> listEndlessPrizeModel = [];
}

public sealed class TouchSkillAssetData
{
    public TouchSkillModel touchSkillModel = new();
}

public sealed class ReSearchSkillAssetData
{
    public List<ReSearchSkillModel> listReSearchSkill = [];

    public ReSearchSkillModel? GetSkillWithID(int cityID) => listReSearchSkill.Find(perk => perk.skillID == cityID);
}

public sealed class SecretEventDataAssets
{
    public ListSecretEventData listSecretEvent = new();

    public SecretEventModel? GetEventWithID(int eventID) =>
        listSecretEvent.listSecretEventModel.Find(board => board.id == eventID);
}

public sealed class DevuriSkillAssetData
{
    public List<DevuriSkillModel> listDevuriSkillData = [];

    public DevuriSkillModel? GetSkillWithID(int skillID) => listDevuriSkillData.Find(skill => skill.skillID == skillID);
}
