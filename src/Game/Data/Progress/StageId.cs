namespace Tolvane.QV.Data;

/// <summary>One of the campaign's 330 stages: ten in a zone, three zones in a city.</summary>
public readonly record struct StageId(int Zone, int Stage)
{
    public const int StagesPerZone = 10,
        ZonesPerCity = 3,
        StagesPerCity = StagesPerZone * ZonesPerCity,
        CityCount = 11;

    const int LastEarlyZone = 3;

    /// <summary>The stage with this number.</summary>
    public static StageId FromNumber(int number) =>
        new((number - 1) / StagesPerZone + 1, (number - 1) % StagesPerZone + 1);

    public static StageId Last => new(GameConstant.maxZone, StagesPerZone);

    /// <summary>1 to 330.</summary>
    public int Number => Stage + StagesPerZone * (Zone - 1);

    /// <summary>Counted from 0.</summary>
    public int City => (Number - 1) / StagesPerCity;

    /// <summary>1 to 3 within the city.</summary>
    public int ZoneInCity => (Zone - 1) % ZonesPerCity + 1;

    /// <summary>Here the first win brings more than money; all materials lie in such stages.</summary>
    public bool HasBonusReward => Stage % 5 == 0;

    public override string ToString() => $"{Zone}-{Stage}";

    public static string GetCityPicture(int city) => $"scene/city-{city + 1:00}";

    /// <summary>The player is still in the first zones, where the game leads him to what makes his heroes stronger.</summary>
    public static bool IsEarlyGame => Player.zoneID <= LastEarlyZone;

    /// <summary>What the player will fight next: the furthest stage, or the one after it once that is won.</summary>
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
                zone = zone + 1;
                stage = 0;
            }
            return zone > GameConstant.maxZone ? Last : new(zone, Math.Max(stage, 1));
        }
    }
}
