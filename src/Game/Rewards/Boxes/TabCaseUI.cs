namespace Tolvane.QV.Rewards;

/// <summary>The boxes: a page of the home screen.</summary>
public sealed class TabCaseUI : Component
{
    readonly CaseCellUI[] listCaseCell;
    readonly TreasurePackUI treasurePackUI = new();
    readonly DetailCaseUI detailCaseUI = new() { Grow = 1 };
    readonly FreeCrateBar crates = new();
    readonly ScrollView cases = new(across: true) { Height = 192 };
    CaseCellUI chosen;

    TabCaseUI()
    {
        listCaseCell =
        [
            .. LootBoxManager
                .GetInstance()
                .listLootBoxes.listTreaSureModel.Select(box => new CaseCellUI(box, SelectCase)),
        ];
        // Whoever holds a key has come for its box, or else for the free one.
        chosen =
            Array.Find(listCaseCell, static cell => cell.Box.KeyCount > 0)
            ?? Array.Find(listCaseCell, static cell => cell.FreeOpenings > 0)
            ?? listCaseCell[0];
    }

    public static Widget Create()
    {
        var tab = new TabCaseUI();
        // What can be opened without paying comes first, then those that only keys open, since they are there for a short while.
        var row = tab
            .listCaseCell.OrderByDescending(static cell => cell.FreeOpenings > 0)
            .ThenByDescending(static cell => cell.Box.treasurePriceType == TreasurePriceType.Event);
        tab.cases.Content = new Row
        {
            Gap = 26,
            Padding = new(18, 16),
            Children = [.. row],
        };
        return new()
        {
            Components = [tab],
            Children =
            [
                new Column
                {
                    Gap = 16,
                    CrossAlign = null,
                    Margin = new(40, 0, 40, 44),
                    Children = [tab.cases, tab.treasurePackUI, tab.detailCaseUI, tab.crates],
                },
            ],
        };
    }

    // The claim popups raise it once everything is given, and so does whoever brings money or keys.
    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += ReloadListCase;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= ReloadListCase);
    }

    protected override void OnEnable()
    {
        ReloadListCase();
        cases.ScrollIntoView(chosen);
        Run(Teach());
    }

    /// <summary>Whom the shop welcomes with a gift takes that first.</summary>
    static IEnumerator<Wait> Teach()
    {
        yield return Wait.Until(static () => PopupManager.Top is null);
        if (TutorialTreasure.IsDue)
            Lesson.Begin(new TutorialTreasure());
    }

    public void ReloadListCase()
    {
        foreach (var cell in listCaseCell)
            cell.ReloadUI();
        SelectCase(chosen.Active ? chosen : Array.Find(listCaseCell, static cell => cell.Active) ?? chosen);
        crates.UpdateFreeCrate();
    }

    void SelectCase(CaseCellUI cell)
    {
        if (cell != chosen)
            cases.ScrollIntoView(cell, glides: true);
        chosen.IsSelected = false;
        (chosen = cell).IsSelected = true;
        treasurePackUI.SetTreasureData(cell.Box);
        detailCaseUI.SetCaseData(cell.Box);
    }
}
