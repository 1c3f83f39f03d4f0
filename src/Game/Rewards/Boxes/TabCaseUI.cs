namespace Tolvane.QV.Rewards;

/// <summary>The page of the home screen on which the player opens boxes.</summary>
public sealed class TabCaseUI : Component
{
    readonly CaseCellUI[] listCaseCell;
    readonly TreasurePackUI treasurePackUI = new();
    readonly DetailCaseUI detailCaseUI = new() { Grow = 1 };
    readonly FreeCrateBar crates = new();
    readonly ScrollView cases = new(isHorizontal: true) { Height = 192 };
    CaseCellUI chosen;

    TabCaseUI()
    {
        listCaseCell =
        [
            .. LootBoxManager
                .GetInstance()
                .listLootBoxes.listTreaSureModel.Select(box => new CaseCellUI(box, SelectCase)),
        ];
        // Select a box for which the player has a key, or else one that can be opened for free.
        chosen =
            Array.Find(listCaseCell, static cell => cell.Box.KeyCount > 0)
            ?? Array.Find(listCaseCell, static cell => cell.FreeOpenings > 0)
            ?? listCaseCell[0];
    }

    public static Widget Create()
    {
        var tab = new TabCaseUI();
        // Start with the boxes that can be opened without paying. Among these, put the boxes that only keys open first,
        // because they are hidden again when the last key is used.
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

    // This event is raised whenever money, keys or other rewards were given.
    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += ReloadListCase;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= ReloadListCase);
    }

    protected override void OnEnable()
    {
        ReloadListCase();
        cases.ScrollIntoView(chosen);
        Run(StartTutorialIfDue());
    }

    /// <summary>
    /// Waits until no popup is open, then starts the tutorial about boxes if the player has a key but hasn't opened a
    /// box yet.
    /// </summary>
    static IEnumerator<Wait> StartTutorialIfDue()
    {
        yield return Wait.Until(static () => PopupManager.Top is null);
        if (TutorialTreasure.IsDue)
            Tutorial.Begin(new TutorialTreasure());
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
            cases.ScrollIntoView(cell, isAnimated: true);
        chosen.IsSelected = false;
        (chosen = cell).IsSelected = true;
        treasurePackUI.SetTreasureData(cell.Box);
        detailCaseUI.SetCaseData(cell.Box);
    }
}
