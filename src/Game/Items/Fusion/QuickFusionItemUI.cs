namespace Tolvane.QV.Items;

/// <summary>
/// The popup that evolves an item with its free copies. The player selects an evolution, and the popup selects the
/// copies.
/// </summary>
public sealed class QuickFusionItemUI : BasePopup
{
    const float FlightSeconds = 0.4f;

    readonly WeaponUICell itemFusion = new(216);
    readonly Goal[] goals = [new(), new()];
    readonly GameStatUI gameStatDamage = new(GameStatType.Damage);
    readonly GameStatUI gameStatFireRate = new(GameStatType.FirRate);
    readonly Label lblUses = new("", Style.Soft) { Align = 0 };
    readonly ItemGrid<ItemModel> copies;
    readonly PrimaryButton btnFusion = new("item_fusion")
    {
        Width = 440,
        Height = 160,
        IgnoresEnter = true,
    };
    readonly RightArrow arrow = new();
    ItemModel? item;
    FusionPlan? plan;
    int curEvoSelect;
    List<ItemModel> usedCopies = [];
    bool isAnimating;

    public QuickFusionItemUI()
    {
        btnFusion.Clicked = FusionAction;
        copies = new(2, FillCell);
        for (var i = 0; i < goals.Length; i++)
        {
            var choice = i;
            goals[i].Cell.Clicked = () => SelectEvo(choice);
        }
    }

    /// <summary>An evolution to choose, with a bar that shows how much of its price the copies cover.</summary>
    sealed class Goal : Widget
    {
        public readonly WeaponUICell Cell = new(216);
        readonly ProgressBar progress = new();

        public Goal() =>
            Add(
                new Column
                {
                    Width = 216,
                    Gap = 20,
                    Children = [Cell, progress],
                }
            );

        public void Show(ItemModel item, FusionGoal goal)
        {
            Cell.SetItemData(item);
            Cell.Level = 0;
            Cell.StarCount = goal.Evolution;
            Cell.CornerIcon = null;
            progress.Value = goal.Progress;
            progress.Color = goal.CanFuse ? Palette.Green : Style.ProgressColor;
            progress.Label.Text = "item_copies_part";
            progress.Label.Values = [MPHelper.FormatPercent(Math.Floor(goal.Progress * 100))];
        }
    }

    protected override Widget Build() =>
        new PopupFrame("item_quick_fusion", Close)
        {
            Body = new Column
            {
                Gap = 24,
                CrossAlign = null,
                Children =
                [
                    new Row
                    {
                        Gap = 20,
                        CrossAlign = 0,
                        Children =
                        [
                            itemFusion,
                            new Widget { Height = 216, Children = [new Column { Children = [arrow] }] },
                            .. goals,
                        ],
                    },
                    gameStatDamage,
                    gameStatFireRate,
                    lblUses,
                    copies,
                ],
            },
            Buttons = [btnFusion],
        };

    public void SetFusionITem(ItemModel fusionItem)
    {
        item = fusionItem;
        Reload();
    }

    void Reload()
    {
        if (item == null)
            return;
        plan = new(item);
        itemFusion.SetItemData(item);
        copies.Items = plan.UsableCopies;
        for (var i = 0; i < goals.Length; i++)
        {
            goals[i].Active = i < plan.Goals.Count;
            if (goals[i].Active)
                goals[i].Show(item, plan.Goals[i]);
        }
        arrow.Active = plan.Goals.Count > 0;
        SelectEvo(0);
    }

    public void SelectEvo(int index)
    {
        if (isAnimating || item == null || plan == null)
            return;
        curEvoSelect = index;
        for (var i = 0; i < goals.Length; i++)
            goals[i].Cell.IsSelected = i == index;
        var goal = plan.Goals.ElementAtOrDefault(index);
        usedCopies = goal == null ? [] : plan.GetUsedCopies(goal);
        foreach (var stat in (GameStatUI[])[gameStatDamage, gameStatFireRate])
            stat.SetItemFusion(item, goal?.Evolution ?? item.evolutionLevel, usedCopies);
        copies.UpdateCells();
        lblUses.Text = plan.UsableCopies.Count == 0 ? "item_no_copies" : "item_uses";
        lblUses.Values = plan.UsableCopies.Count == 0 ? [] : [usedCopies.Count];
        btnFusion.IsInteractable = goal is { CanFuse: true };
    }

    void FillCell(WeaponUICell cell, ItemModel item)
    {
        cell.ShowWithName(item);
        // The cell may have been hidden while its previous copy was animated.
        cell.Alpha = 1;
        cell.HasCheckMark = usedCopies.Contains(item);
    }

    public void FusionAction()
    {
        if (!isAnimating && item != null && plan?.Goals.ElementAtOrDefault(curEvoSelect) is { CanFuse: true } goal)
            FusionConfirmation.Ask(item, goal.Evolution, usedCopies, () => Fuse(plan, goal));
    }

    /// <summary>
    /// Evolves the item to one of the goals of the given plan. Then plays an animation with the copies that were used
    /// up.
    /// </summary>
    void Fuse(FusionPlan plan, FusionGoal goal)
    {
        var usedCells = copies.VisibleCells.Where(static cell => cell.HasCheckMark).ToList();
        if (!plan.Fuse(goal))
            return;
        isAnimating = true;
        btnFusion.IsInteractable = false;
        foreach (var cell in usedCells)
            AnimateCopy(cell);
        Delay(FlightSeconds, FinishAnimation);
    }

    void AnimateCopy(WeaponUICell cell)
    {
        var root = (Widget)Node;
        Vector2 GetCentre(Widget widget) =>
            Matrix3x2.Invert(root.WorldTransform, out var inverse)
                ? Vector2.Transform(Vector2.Transform(widget.Area.Centre, widget.WorldTransform), inverse)
                : default;
        var from = GetCentre(cell);
        var to = GetCentre(itemFusion);
        var copy = root.Add(
            new WeaponUICell
            {
                Anchor = Vector2.Zero,
                Position = from - new Vector2(76),
                IsTouchable = false,
            }
        );
        copy.SetItemData(cell.curItems);
        cell.Alpha = 0;
        copy.MoveTo(to - new Vector2(76), FlightSeconds).Eased(Ease.InQuad).InRealTime().Then(() => copy.Destroy());
        copy.ScaleTo(0.5f, FlightSeconds).Eased(Ease.InQuad).InRealTime();
    }

    void FinishAnimation()
    {
        isAnimating = false;
        Reload();
        if (item != null)
            ListItemFusionUI.ShowFusedItem(item);
    }
}
