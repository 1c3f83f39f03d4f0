namespace Tolvane.QV.Rewards;

/// <summary>The tax of the player's cities. A city pays tax once its last stage is won.</summary>
public sealed partial class CityTaxManager
{
    static readonly Stored<bool> isResetDue = Stored.ForDay("NEW DAY", true);

    /// <summary>The saved state of each city.</summary>
    public readonly List<CityTaxDBModel> listCityTaxSave = PlayerManager
        .GetInstance()
        .ds.connection.Table<CityTaxDBModel>()
        .ToList();

    public static List<CityTaxModel> AllCities => DesignAsset.Get<CityTaxAssetData>().listCityTaxModel;

    /// <summary>The cities that pay tax to the player, because all their stages are won.</summary>
    public IReadOnlyList<CityTaxModel> PayingCities => AllCities.FindAll(static city => Player.HasWonCity(city.id));

    public static void Register() =>
        Scenes.Loaded += static scene =>
        {
            if (scene == GameDataManager.HomeScene)
                GetInstance().StartTaxOfWonCities();
        };

    /// <summary>
    /// Starts the tax of all cities that the player has won since the last call. Restarts it if the saved date of the
    /// last claim is in the future, because the computer's clock was wrong. Called when the home screen opens.
    /// </summary>
    public void StartTaxOfWonCities()
    {
        foreach (var city in PayingCities)
        {
            var row = GetCityTaxSaveModel(city.id);
            if (row.isUnlock == 0 || !SavedDate.TryParsePastDate(row.lastTimeClaimBonus, Now, out _))
                ReloadCityData(city);
        }
    }

    public static CityTaxManager GetInstance() => Singletons.Get<CityTaxManager>();

    /// <summary>Returns the saved state of a city, with its tax and its daily gift. Creates it if necessary.</summary>
    public CityTaxDBModel GetCityTaxSaveModel(int cityID)
    {
        if (listCityTaxSave.Find(city => city.cityID == cityID) is { } savedCity)
            return savedCity;
        var city = new CityTaxDBModel { cityID = cityID };
        listCityTaxSave.Add(city);
        return city;
    }

    public void SaveCityTaxDBData(CityTaxDBModel city) => PlayerManager.GetInstance().SaveRow(city);

    /// <summary>
    /// Whether a new day has begun, but its tax and gifts have to wait until the game server can be reached.
    /// </summary>
    public static bool IsWaitingForServer => isResetDue.Value && !Http.IsServerReachable;

    /// <summary>
    /// Makes the daily gifts of all cities available again and resets their daily limits. Does nothing if this was
    /// already done today or if the game server can't be reached.
    /// </summary>
    public void CheckDataNewDay()
    {
        if (!isResetDue.Value || !Http.IsServerReachable)
            return;
        isResetDue.Value = false;
        foreach (var city in listCityTaxSave.Where(city => city.isUnlock == 1))
        {
            city.dailyBonus = 1;
            city.todayBonusTime = 0;
            SaveCityTaxDBData(city);
        }
    }

    /// <summary>Returns the number of cities whose daily gift the player can claim now.</summary>
    public int GetNumbNotifiDaily() => listCityTaxSave.Count(city => city is { isUnlock: 1, dailyBonus: 1 });
}
