namespace Tolvane.QV.Rewards;

/// <summary>The lists of quests, one for the story and one for each day.</summary>
public enum QuestSequenceType
{
    Complete,
    Daily,
}

/// <summary>The types of tasks in quests.</summary>
public enum QuestType
{
    Kill,
    CompleteStage,
    Gather,
    Using,
    Developement,
    Upgrade,
    Evovle,
    Chest,
    Shop,
    CompleteAllDaily,
    LuckySpin,
}

public sealed class ListQuestModel
{
    public int Version;
    public List<QuestModel> listQuestModel = [];
}

/// <summary>A quest with steps that are done and claimed one after another.</summary>
[Within(0)]
public sealed class QuestModel
{
    /// <summary>The things that a quest can ask the player to collect.</summary>
    public enum GatherQuestTarget
    {
        Heroes,
        Allies,
        Stars,
    }

    /// <summary>The currencies that a quest can ask the player to spend.</summary>
    public enum UsingQuestTarget
    {
        Coin,
        Gem,
    }

    /// <summary>The fighters that a quest can ask the player to evolve.</summary>
    public enum DevEvolveQuestTarget
    {
        Heroes,
        Allies,
    }

    /// <summary>The things that a quest can ask the player to upgrade.</summary>
    public enum UpgradeQuestTarget
    {
        Heroes,
        Allies,
        Items,
        Castle,
        Skill,
    }

    /// <summary>
    /// The units in which quests for the shop are counted. <see cref="Something"/> is the number of things.
    /// </summary>
    public enum ShopQuestTarget
    {
        Something,
        Coin,
        Gem,
    }

    /// <summary>The two tasks of quests for the shop.</summary>
    public enum ShopQuestAction
    {
        Buy,
        Sell,
    }

    public int id;
    public string name = "";
    public string description = "";
    public QuestSequenceType SequenceType;
    public List<QuestTypeModel> listQuestType = [];
}

/// <summary>A step of a quest, with its task and its rewards.</summary>
[Within(0)]
public sealed class QuestTypeModel
{
    public int Id;
    public QuestType questType;

    /// <summary>The number that the player must reach.</summary>
    public int RequestValue1;

    /// <summary>
    /// An additional condition, which depends on <see cref="questType"/>, such as the evolution level of the heroes.
    /// </summary>
    public int RequestValue2;

    /// <summary>
    /// The target of the task, which depends on <see cref="questType"/>. It can be an ID or a member of an enum such as
    /// <see cref="QuestModel.UpgradeQuestTarget"/>.
    /// </summary>
    [Within(-1)]
    public int TargetID;
    public List<QuestBonusItem> RewardItems = [];
}

/// <summary>A reward of a quest step.</summary>
[Within(0)]
public sealed class QuestBonusItem
{
    /// <summary>The number of copies, or the amount of a currency.</summary>
    public int numb;
    public BonusItems items = new();

    /// <summary>Not used.</summary>
    public GameItemsType itemRate;
}
