namespace Tolvane.QV.Rewards;

/// <summary>The types of goals in daily events.</summary>
public enum DailyEventType
{
    Time,
    LevelPass,
    HardLevelPass,
    KillEnemy,
    KillBoss,
}

/// <summary>The types of prizes in daily events.</summary>
public enum EventPrizeType
{
    coins = 1,
    gem,
    raidTicket,
    allies,
    items,
    material,
    allItem,
}

public sealed class ListDailyEventModel
{
    public List<EventModel> listDailyEventModel = [];
}

/// <summary>A daily event with one or more goals.</summary>
[Within(0)]
public sealed class EventModel
{
    public int id;
    public string name = "";
    public string description = "";
    public List<EventTypeModel> listEventType = [];
}

/// <summary>A goal of a daily event, with the chances of its prize's rarity in percent.</summary>
[Within(0)]
public sealed class EventTypeModel
{
    public int id;
    public string name = "";
    public DailyEventType eventType;

    /// <summary>The target. In seconds for goals of the type <see cref="DailyEventType.Time"/>.</summary>
    public int RequestValue1;

    /// <summary>Not used.</summary>
    public int RequestValue2;

    /// <summary>Not used.</summary>
    public int TargetID;

    [Within(0, 100)]
    public float commonPrizeRate,
        rarePrizeRate,
        epicPrizeRate,
        legendDaryPrizeRate;
}

public sealed class ListPrizeDetailModel
{
    /// <summary>All possible prizes of daily events.</summary>
    public List<EventPrizeModel> listPrizeModel = [];

    /// <summary>Returns a random prize of the given rarity.</summary>
    public EventPrizeModel GetRandomPrize(GameItemsType rarity) =>
        GameRandom.Pick(listPrizeModel.FindAll(prize => prize.PrizeRare == rarity));
}

/// <summary>A possible prize of a daily event.</summary>
[Within(0)]
public sealed class EventPrizeModel
{
    public int id;
    public string name = "";
    public string description = "";
    public List<TreasureItemModel> listItemsNormal = [];
    public EventPrizeType prizeType = EventPrizeType.coins;

    /// <summary>The smallest random amount.</summary>
    public int minValue;

    /// <summary>The upper limit of the random amount, which is not included.</summary>
    public int maxValue;

    /// <summary>The fixed amount, or 0 if the amount is random.</summary>
    public int fixValue;

    /// <summary>Not used.</summary>
    public GameItemsType gameItemsType;

    /// <summary>The rarity, by which prizes are drawn.</summary>
    public GameItemsType PrizeRare;
}
