namespace Tolvane.QV.Events;

/// <summary>
/// The daily events. A few are drawn each day, more at weekends, and their goals are saved until the next day.
/// </summary>
public sealed partial class DailyEventManager
{
    const int MaxBossesWithoutEvent = 5;

    static readonly Stored<bool> isDrawDue = Stored.ForDay("DailyEvent", true);

    readonly ListDailyEventModel _listDailyEvent = FileUtils.LoadJsonFileWithtextAsset<ListDailyEventModel>(
        GameTextAssets.GetInstance().dailyEvent
    );

    /// <summary>All possible prizes.</summary>
    public readonly ListPrizeDetailModel listPrizeDetail = FileUtils.LoadJsonFileWithtextAsset<ListPrizeDetailModel>(
        GameTextAssets.GetInstance().eventPrize
    );

    /// <summary>The goals of today's events.</summary>
    public readonly List<DailyEventModel> listDailyEventModel = [];

    public static void Register()
    {
        UnclaimedRewards.RegisterClaim(Feature.DailyEvents, static () => GetInstance().ClaimAll());
        HomeEntries.Register(CreateEntry);
    }

    static HomeEntry CreateEntry =>
        new(HomeSection.Events, Feature.DailyEvents, static () => PopupManager.Open<PopupEventUI>())
        {
            GetClaimableCount = static () => UpdatedInstance.totalNotifi,
            GetStatusText = static () =>
                Texts.Localize(
                    "event_progress",
                    UpdatedInstance.listDailyEventModel.Count(static goal =>
                        goal.eventStatus != DailyEventStatus.Doing
                    ),
                    UpdatedInstance.listDailyEventModel.Count
                ),
            GetTimeText = static () =>
                Texts.Localize("event_renews", MPHelper.ForMatTimeCounter((int)GameDay.SecondsLeft)),
            CreateScene = static () =>
                new SceneStrip("scene/field-01-1", 560)
                {
                    Children = [CreateVisitor("enemies/12-lumberjack", 150), CreateVisitor("enemies/07-chef", 10)],
                },
        };

    static FigureView CreateVisitor(string figureKey, float rightMargin) =>
        new(figureKey, 0.9f) { Anchor = new(1, 0.5f), Margin = new(0, 0, rightMargin, 0) };

    public static DailyEventManager GetInstance() => Singletons.Get<DailyEventManager>();

    /// <summary>
    /// The only instance of the event manager. Reading this property first updates the progress of all goals.
    /// </summary>
    static DailyEventManager UpdatedInstance
    {
        get
        {
            GetInstance().CheckDailyEvent();
            return GetInstance();
        }
    }

    static Database Tables => PlayerManager.GetInstance().CurrentDatabase;

    /// <summary>The number of event prizes that the player can claim now.</summary>
    public int totalNotifi => listDailyEventModel.Count(goal => goal.eventStatus == DailyEventStatus.Finished);

    public EventModel? GetEventWithID(int idEvent) =>
        _listDailyEvent.listDailyEventModel.Find(dailyEvent => dailyEvent.id == idEvent);

    public EventPrizeModel? GetPrizeWithID(int idPrize) =>
        listPrizeDetail.listPrizeModel.Find(prize => prize.id == idPrize);

    public List<DailyEventModel> GetGoals(DailyEventType type) =>
        listDailyEventModel.FindAll(goal => goal.eventTypeModel.eventType == type);

    public void SaveEventDBModel(EventDBModel row) => PlayerManager.GetInstance().SaveRow(row);

    /// <summary>Updates the progress of the goals of today's events. On a new day, selects new events first.</summary>
    public void CheckDailyEvent()
    {
        if (isDrawDue.Value)
            listDailyEventModel.Clear();
        else if (listDailyEventModel.Count == 0)
            LoadGoals();
        if (listDailyEventModel.Count == 0)
            DrawEvents();
        foreach (var goal in listDailyEventModel)
            goal.CheckEvent();
    }

    /// <summary>
    /// Gives the player the prize of an event goal and returns the rewards to show. Returns an empty list if the goal
    /// isn't finished or its prize was already claimed.
    /// </summary>
    public IReadOnlyList<RewardView> Claim(DailyEventModel goal)
    {
        if (goal.eventStatus != DailyEventStatus.Finished)
            return [];
        goal.eventStatus = DailyEventStatus.Claimed;
        SaveEventDBModel(goal.eventDBModel);
        return Reward.Give(goal.eventPrizeModel.Draw(Player.IsVip ? 2 : 1), CurrencySource.Event);
    }

    /// <summary>
    /// Gives the player the prizes of all finished event goals and returns the rewards to show. Each prize is given
    /// only when the result is enumerated.
    /// </summary>
    IEnumerable<RewardView> ClaimAll()
    {
        if (isDrawDue.Value)
            return [];
        CheckDailyEvent();
        return listDailyEventModel.SelectMany(Claim);
    }

    /// <summary>
    /// Loads the goals of today's events from the save. Leaves out goals that no longer exist in this version of the
    /// game.
    /// </summary>
    void LoadGoals()
    {
        foreach (var row in Tables.Table<EventDBModel>())
            if (
                GetEventWithID(row.eventMainId) is { } dailyEvent
                && GetPrizeWithID(row.eventPrize) is { } prize
                && dailyEvent.listEventType.Find(goal => goal.id == row.eventChildId) is { } goal
            )
                listDailyEventModel.Add(new(row, dailyEvent, goal, prize));
    }

    void DrawEvents()
    {
        isDrawDue.Value = false;
        Tables.DeleteAll<EventDBModel>();
        var events = _listDailyEvent.listDailyEventModel.FindAll(static dailyEvent =>
            dailyEvent.listEventType.TrueForAll(IsInReach)
        );
        events.ShuffleMe();
        foreach (
            var dailyEvent in events.Take(
                GameDay.Today.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday ? 5 : GameRandom.Range(3, 5)
            )
        )
        foreach (var goal in dailyEvent.listEventType)
            Add(dailyEvent, goal);
        foreach (var goals in listDailyEventModel.GroupBy(static goal => goal.eventTypeModel.eventType))
            AssignPrizesByTarget([.. goals]);
        foreach (var goal in listDailyEventModel)
            SaveEventDBModel(goal.eventDBModel);
    }

    static bool IsInReach(EventTypeModel goal) =>
        goal.eventType != DailyEventType.KillBoss
        || goal.RequestValue1 <= MaxBossesWithoutEvent
        || DayCounter.CanJoinBossEvent;

    /// <summary>
    /// Exchanges the prizes among goals of the same type, so that goals with higher targets have rarer prizes.
    /// </summary>
    static void AssignPrizesByTarget(DailyEventModel[] goals)
    {
        var prizes = goals
            .Select(static goal => goal.eventPrizeModel)
            .OrderBy(static prize => prize.PrizeRare)
            .ToList();
        foreach (var (goal, prize) in goals.OrderBy(static goal => goal.eventTypeModel.RequestValue1).Zip(prizes))
            goal.eventPrizeModel = prize;
    }

    void Add(EventModel dailyEvent, EventTypeModel goal)
    {
        var prize = GetPrizeNewEvent(goal);
        var row = new EventDBModel
        {
            id = listDailyEventModel.Count + 1,
            eventType = (int)goal.eventType,
            eventMainId = dailyEvent.id,
            eventChildId = goal.id,
            eventValue = goal.RequestValue1,
            eventPrize = prize.id,
        };
        listDailyEventModel.Add(new(row, dailyEvent, goal, prize));
    }
}
