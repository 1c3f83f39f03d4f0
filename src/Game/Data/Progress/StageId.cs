namespace Tolvane.QV.Data;

/// <summary>A stage of the campaign. A zone has ten stages, and a city has three zones.</summary>
/// <param name="Zone">The number of the zone, from 1.</param>
/// <param name="Stage">The number of the stage in its zone, from 1.</param>
public readonly record struct StageId(int Zone, int Stage)
{
    public const int StagesPerZone = 10,
        ZonesPerCity = 3,
        StagesPerCity = StagesPerZone * ZonesPerCity,
        CityCount = (GameConstant.maxZone - 1) / ZonesPerCity + 1;

    const int LastEarlyZone = 3;

    /// <summary>Returns the stage with the given number in the whole campaign. The first stage is 1.</summary>
    public static StageId FromNumber(int number) =>
        new((number - 1) / StagesPerZone + 1, (number - 1) % StagesPerZone + 1);

    /// <summary>The last stage of the campaign.</summary>
    public static StageId Last => new(GameConstant.maxZone, StagesPerZone);

    /// <summary>The number of the stage in the whole campaign, from 1.</summary>
    public int Number => Stage + StagesPerZone * (Zone - 1);

    /// <summary>The index of the city that contains the stage. The first city is 0.</summary>
    public int CityIndex => (Number - 1) / StagesPerCity;

    /// <summary>The number of the stage's zone within its city, from 1 to 3.</summary>
    public int ZoneInCity => (Zone - 1) % ZonesPerCity + 1;

    /// <summary>
    /// Whether the stage contains materials and pays an additional reward for the first win. This applies to every
    /// fifth stage.
    /// </summary>
    public bool HasBonusReward => Stage % 5 == 0;

    public override string ToString() => $"{Zone}-{Stage}";

    /// <summary>Returns the name of the background picture of a city. The first city has the index 0.</summary>
    public static string GetCityPicture(int cityIndex) => $"scene/city-{cityIndex + 1:00}";

    /// <summary>Whether the player is still in one of the first three zones of the campaign.</summary>
    public static bool IsEarlyGame => Player.zoneID <= LastEarlyZone;

    /// <summary>
    /// The first stage of the campaign that the player hasn't won yet, or the last stage if all are won.
    /// </summary>
    public static StageId NextToPlay
    {
        get
        {
            var zone = Player.zoneID;
            var stage = Player.stageID;
            if (GameStageManager.GetInstance().CheckLevelPass(zone, stage))
                stage++;
            if (stage > StagesPerZone)
            {
                zone++;
                stage = 0;
            }
            return zone > GameConstant.maxZone ? Last : new(zone, Math.Max(stage, 1));
        }
    }
}
