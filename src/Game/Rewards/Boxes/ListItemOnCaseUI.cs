namespace Tolvane.QV.Rewards;

/// <summary>A section of the box page that shows the chance and the possible prizes of one tier.</summary>
public sealed class ListItemOnCaseUI : Widget
{
    /// <summary>The tiers of a box, from the most common to the rarest. <see cref="All"/> is not used.</summary>
    public enum CaseRare
    {
        Normal,
        Medium,
        Hard,
        SuperHard,
        All,
    }

    const float CellSize = 112;
    const float CountSeconds = 0.5f;

    readonly CaseRare tier;
    readonly Label lblPercent;
    readonly Grid listItemCell;
    TreaSureModel? box;
    float curPercent;

    public ListItemOnCaseUI(CaseRare tier, int columns)
    {
        listItemCell = new()
        {
            Columns = columns,
            Gap = 12,
            HorizontalAlign = 0,
            Grow = 1,
        };
        this.tier = tier;
        lblPercent = new("", Style.OnPicture with { Color = Style.RarityColors[(int)tier] })
        {
            IsLiteral = true,
            Width = 120,
            ShrinksToFit = true,
        };
        Add(
            new GroupBox { Padding = new(12), Children = [new Row { Gap = 12, Children = [lblPercent, listItemCell] }] }
        );
    }

    public void SetCaseDetail(TreaSureModel selectedBox)
    {
        box = selectedBox;
        var prizes = tier switch
        {
            CaseRare.Medium => box.listItemsMedium,
            CaseRare.Hard => box.listItemsHard,
            CaseRare.SuperHard => box.listItemsSuperHard,
            _ => box.listItemsNormal,
        };
        Active = prizes.Count > 0;
        Tween.Stop(this);
        Show(box.GetPercent(tier));
        listItemCell.DestroyChildrenNow();
        foreach (var prize in prizes)
            if (Reward.From(prize).View is { } view)
                listItemCell.Add(
                    TreaSureModel.IsAvailable(prize)
                        ? new(view, CellSize)
                        : CreateLockedCell(view, TreaSureModel.GetUnlockZone(prize))
                );
    }

    /// <summary>
    /// Creates a cell for a prize that is still locked. Instead of the amount, it shows the number of the zone that
    /// unlocks the prize.
    /// </summary>
    static BonusItemUI CreateLockedCell(RewardView prize, int unlockZone) =>
        new(prize, CellSize) { IsLocked = true, Amount = Texts.Localize("boxes_later", unlockZone) };

    /// <summary>
    /// Updates the displayed chance of the tier after the player has opened the box, with a counting animation.
    /// </summary>
    public void ReloadListItem()
    {
        if (box?.GetPercent(tier) is not { } percent || percent == curPercent)
            return;
        var from = curPercent;
        Tween.Stop(this);
        Tween.Custom(this, CountSeconds, u => Show(from + (percent - from) * u)).InRealTime();
    }

    void Show(float percent)
    {
        curPercent = percent;
        lblPercent.Text = MPHelper.FormatPercent(percent);
    }
}
