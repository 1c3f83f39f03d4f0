namespace Tolvane.QV.Rewards;

public enum DailyEventType
{
    Time,
    LevelPass,
    HardLevelPass,
    KillEnemy,
    KillBoss,
}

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

[Within(0)]
public sealed class EventModel
{
    public int id;
    public string name = "";
    public string description = "";
    public List<EventTypeModel> listEventType = [];
}

/// <summary>One goal of an event, with the percent chances of its prize's rarity.</summary>
[Within(0)]
public sealed class EventTypeModel
{
    public int id;
    public string name = "";
    public DailyEventType eventType;
    public int RequestValue1;
    public int RequestValue2;
    public int TargetID;

    [Within(0, 100)]
    public float commonPrizeRate,
        rarePrizeRate,
        epicPrizeRate,
        legendDaryPrizeRate;
}

public sealed class ListPrizeDetailModel
{
    public List<EventPrizeModel> listPrizeModel = [];

    public EventPrizeModel GetRandomPrize(GameItemsType rarity) =>
        GameRandom.Pick(listPrizeModel.FindAll(prize => prize.PrizeRare == rarity));
}

[Within(0)]
public sealed class EventPrizeModel
{
    public int id;
    public string name = "";
    public string description = "";
    public List<TreasureItemModel> listItemsNormal = [];
    public EventPrizeType prizeType = EventPrizeType.coins;
    public int minValue;
    public int maxValue;
    public int fixValue;
    public GameItemsType gameItemsType;
    public GameItemsType PrizeRare;
}
