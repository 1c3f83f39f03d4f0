namespace Tolvane.QV.Rewards;

/// <summary>A list of all possible prizes of a box, grouped by tier.</summary>
public sealed class DetailCaseUI : Widget
{
    readonly ListItemOnCaseUI[] tiers;
    readonly ScrollView list;
    TreaSureModel? box;

    public DetailCaseUI(int columns = 6)
    {
        tiers =
        [
            .. Enumerable.Range(0, 4).Select(tier => new ListItemOnCaseUI((ListItemOnCaseUI.CaseRare)tier, columns)),
        ];
        list = new()
        {
            Content = new Column
            {
                Gap = 12,
                CrossAlign = null,
                Children = [.. tiers],
            },
        };
        Add(new Panel { Padding = new(22, 22, 22, 30), Children = [list] });
    }

    public void SetCaseData(TreaSureModel selectedBox)
    {
        if (box == selectedBox)
        {
            foreach (var tier in tiers)
                tier.ReloadListItem();
            return;
        }
        box = selectedBox;
        foreach (var tier in tiers)
            tier.SetCaseDetail(selectedBox);
        list.Offset = 0;
    }
}
