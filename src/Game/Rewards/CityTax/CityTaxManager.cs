namespace Tolvane.QV.Rewards;

/// <summary>The tax of the cities whose last stage is won.</summary>
public sealed partial class CityTaxManager
{
    static readonly Stored<bool> isResetDue = Stored.Daily("NEW DAY", true);

    public readonly List<CityTaxDBModel> listCityTaxSave = PlayerManager
        .GetInstance()
        .ds.connection.Table<CityTaxDBModel>()
        .ToList();

    public static List<CityTaxModel> AllCities => DesignAsset.Get<CityTaxAssetData>().listCityTaxModel;

    /// <summary>Those that pay.</summary>
    public IReadOnlyList<CityTaxModel> PayingCities => AllCities.FindAll(static city => Player.HasWonCity(city.id));

    public static void Register() =>
        Scenes.Loaded += static scene =>
        {
            if (scene == GameDataManager.HomeScene)
                GetInstance().UnlockWonCities();
        };

    /// <summary>A city pays from the moment on when its winner comes home.</summary>
    public void UnlockWonCities()
    {
        foreach (var city in PayingCities.Where(city => GetCityTaxSaveModel(city.id).isUnlock == 0))
            ReloadCityData(city);
    }

    public static CityTaxManager GetInstance() => Singletons.Get<CityTaxManager>();

    public CityTaxDBModel GetCityTaxSaveModel(int cityID)
    {
        if (listCityTaxSave.Find(city => city.cityID == cityID) is { } known)
            return known;
        var city = new CityTaxDBModel { cityID = cityID };
        listCityTaxSave.Add(city);
        return city;
    }

    public void SaveCityTaxDBData(CityTaxDBModel city) => PlayerManager.GetInstance().SaveRow(city);

    /// <summary>Lets all cities pay again. Without a network the new day waits.</summary>
    public void CheckDataNewDay()
    {
        if (!isResetDue.Value || !Device.HasNetwork)
            return;
        isResetDue.Value = false;
        foreach (var city in listCityTaxSave.Where(city => city.isUnlock == 1))
        {
            city.dailyBonus = 1;
            city.todayBonusTime = 0;
            SaveCityTaxDBData(city);
        }
    }

    /// <summary>How many gifts of the day wait.</summary>
    public int GetNumbNotifiDaily() => listCityTaxSave.Count(city => city is { isUnlock: 1, dailyBonus: 1 });
}
