namespace Tolvane.QV.Rewards;

/// <summary>A list of quests with several steps.</summary>
sealed class QuestList(Func<IEnumerable<QuestSequence>> quests) : Component
{
    readonly Column cells = new() { Gap = 14, CrossAlign = null };

    public static Widget Create(Func<IEnumerable<QuestSequence>> quests)
    {
        var list = new QuestList(quests);
        return new ScrollView { Components = [list], Content = list.cells };
    }

    protected override void OnEnable() => UpdateData();

    void UpdateData()
    {
        cells.DestroyChildrenNow();
        foreach (var quest in quests())
            cells.Add(new QuestCell(quest, UpdateData));
    }
}
