namespace Tolvane.QV.Rewards;

public enum QuestSequenceType
{
    Complete,
    Daily,
}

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

/// <summary>Steps to be done and claimed one after another.</summary>
[Within(0)]
public sealed class QuestModel
{
    public enum GatherQuestTarget
    {
        Heroes,
        Allies,
        Stars,
    }

    public enum UsingQuestTarget
    {
        Coin,
        Gem,
    }

    public enum DevEvolveQuestTarget
    {
        Heroes,
        Allies,
    }

    public enum UpgradeQuestTarget
    {
        Heroes,
        Allies,
        Items,
        Castle,
        Skill,
    }

    public enum ShopQuestTarget
    {
        Something,
        Coin,
        Gem,
    }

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

/// <summary>A step: how much of what is asked for, and what it pays.</summary>
[Within(0)]
public sealed class QuestTypeModel
{
    public int Id;
    public QuestType questType;
    public int RequestValue1;
    public int RequestValue2;

    [Within(-1)]
    public int TargetID;
    public List<QuestBonusItem> RewardItems = [];
}

[Within(0)]
public sealed class QuestBonusItem
{
    public int numb;
    public BonusItems items = new();
    public GameItemsType itemRate;
}
