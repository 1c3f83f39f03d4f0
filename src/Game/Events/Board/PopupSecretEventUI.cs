/*
 * Shows the secret board as a grid of covered cells that the player pays arena points to open,
 * with buttons and labels kept in step with the balance. SecretEventManager owns the board, prices
 * and open cells; this popup only mirrors them, so LoadData must run after each change to the
 * board. A tap on a cell goes through OpenCell, a save, then RevealPrize. A new board, bought or
 * not yet seen, goes through LoadDataStart, which blocks opening and buying through isReset until
 * its shuffle ends.
 */
namespace Tolvane.QV.Events;

/// <summary>
/// The popup of the secret board. It shows the prizes of a new board for a few seconds, then hides and shuffles them.
/// </summary>
public sealed class PopupSecretEventUI : BasePopup
{
    /// <summary>
    /// Sets both the column count and the gather offsets in LoadDataStart, so the cells still meet
    /// in the middle of the grid if only this value changes to another odd size that fits the cell
    /// count.
    /// </summary>
    const int BoardSize = 5;
    const float Gap = 14;
    const float PrizeSize = 108;
    const float GatherSeconds = 0.4f;
    const float StaggerSeconds = 0.03f;
    const double PreviewSeconds = 4;

    readonly CurrencyChip points = new(Icons.PvpPoints, onPlusClick: MainController.ShowPopupBuyPunch);
    readonly PriceButton btnRefresh = new("secret_new")
    {
        Kind = ButtonKind.Primary,
        Width = 270,
        Height = 112,
    };
    readonly Label lblEventDes = new("", Style.Soft);
    readonly Widget grandPrizeObj = new();

    /// <summary>
    /// The hint shown in place of the grand prize while the player can see the prizes of a new board.
    /// </summary>
    readonly Label lblWatch = new("secret_watch", Style.Large) { Alpha = 0 };
    readonly Row listGrandPrizeCell = new() { Gap = 14 };
    readonly Grid listEventCell = new() { Columns = BoardSize, Gap = Gap };
    readonly SecretItemCell[] cells;

    /// <summary>Whether a new board is being shown, and whether the player has tapped to skip that animation.</summary>
    bool isReset,
        isSkipped;

    public PopupSecretEventUI()
    {
        // Each lambda captures its own index, so position in this array, grid slot and index into
        // Event.Board are the same number.
        cells =
        [
            .. Enumerable
                .Range(0, SecretEventManager.CellCount)
                .Select(index => new SecretItemCell(() => OpenCell(index))),
        ];
        foreach (var cell in cells)
            listEventCell.Add(cell);
        btnRefresh.Clicked = ResetEvent;
    }

    static SecretEventManager Event => SecretEventManager.GetInstance();
    static MainController Main => MainController.GetInstance();

    protected override Widget Build()
    {
        grandPrizeObj.Add(
            new GroupBox
            {
                Tone = Tone.Ready,
                Padding = new(20, 14),
                Children =
                [
                    new Column
                    {
                        Gap = 10,
                        Children =
                        [
                            new Label("secret_grand_hint", Style.Body) { ShrinksToFit = true },
                            listGrandPrizeCell,
                        ],
                    },
                ],
            }
        );
        return new PopupFrame("secret_event_name", Close)
        {
            Margin = new(0, 110, 0, 0),
            Components = [new Tap(() => isSkipped = true)],
            Body = new Column
            {
                Gap = 18,
                CrossAlign = null,
                Children =
                [
                    new Row { Gap = 20, Children = [points, new Widget { Grow = 1 }, btnRefresh] },
                    new Widget { Children = [grandPrizeObj, lblWatch] },
                    listEventCell,
                    lblEventDes,
                ],
            },
        };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += ReloadPunchPoint;
        // The event source is a shared instance, so without this removal it would keep calling
        // into the popup after it closes.
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= ReloadPunchPoint);
        LoadData();
    }

    protected override void OnStart()
    {
        if (Event.HasUnseenBoard)
            Run(LoadDataStart());
    }

    void LoadData()
    {
        for (var index = 0; index < cells.Length; index++)
            cells[index].SetData(Event.Board[index], Event.IsOpen(index), isCovered: !Event.IsOpen(index));
        // LoadData runs again after each opened cell and each shuffle; without clearing the row
        // first, the grand prize cells would pile up.
        listGrandPrizeCell.DestroyChildrenNow();
        foreach (var cell in BonusItemUI.CreateCells(Event.GrandPrize, PrizeSize))
            listGrandPrizeCell.Add(cell);
        ReloadPunchPoint();
    }

    void ReloadPunchPoint()
    {
        points.AmountLabel.Text = MPHelper.FormatGameMoney(Player.pvpPoint);
        // A price of 0 gives an empty list, so a free board shows no price, and the affordability
        // test below then passes with 0 points.
        btnRefresh.Prices = Event.NewBoardPrice > 0 ? [new(Icons.PvpPoints, Numbers.Format(Event.NewBoardPrice))] : [];
        btnRefresh.IsAffordable = Player.pvpPoint >= Event.NewBoardPrice;
        lblEventDes.Text = Event.IsDone ? "secret_done" : "pvp_event_mystery_des";
        lblEventDes.Values = [SecretEventManager.CellPrice];
    }

    void OpenCell(int index)
    {
        // Set before the checks, so a tap on a cell during the shuffle skips the animation but
        // opens nothing.
        isSkipped = true;
        if (isReset || Event.IsOpen(index))
            return;
        // Null and an empty list both count as a refused purchase; past this block, rewards holds
        // at least one entry.
        if (Event.OpenCell(index) is not { Count: > 0 } rewards)
        {
            ShowAlertNoPoints();
            return;
        }
        // Opening a cell can move the grand prize, so show the board again.
        LoadData();
        // LoadData has just drawn this cell as open. Cover it again so that RevealPrize has
        // something to uncover once the save is done.
        cells[index].SetData(Event.Board[index], isOpen: false, isCovered: true);
        SaveFolder.RunAfterSave(() => RevealPrize(index, rewards));
    }

    void RevealPrize(int index, IReadOnlyList<RewardView> rewards)
    {
        cells[index].Uncover();
        // Looks at the board as it stands after the opening, because the grand prize may have
        // moved to this cell.
        if (!SecretEventManager.IsGrandPrize(Event.Board[index]))
        {
            SoundManager.PlaySound(SoundManager.OpenBox);
            return;
        }
        SoundManager.PlaySound(SoundManager.YouWin);
        Main.ShowPopupRewards(rewards, "secret_grand");
    }

    /// <summary>Shows that the player has too few arena points, and how to earn more.</summary>
    static void ShowAlertNoPoints() => Main.ShowAlert("", "alert_no_pvp_punch", Icons.PvpPoints);

    void ResetEvent()
    {
        // A second purchase here would start another LoadDataStart that animates the same cells at
        // the same time.
        if (isReset)
            return;
        if (Player.pvpPoint < Event.NewBoardPrice)
            ShowAlertNoPoints();
        else if (Event.NewBoardPrice == 0)
            BuyBoard();
        else
            Main.ShowPopupConfirm(
                "",
                Texts.Localize("secret_new_ask", Event.NewBoardPrice),
                "secret_new",
                BuyBoard,
                null,
                "cancel",
                icon: Icons.PvpPoints
            ).Prices = [new(Icons.PvpPoints, Numbers.Format(Event.NewBoardPrice))];
    }

    void BuyBoard()
    {
        // The purchase can still be refused after the confirmation; then the current board stays
        // as it is and no animation starts.
        if (Event.BuyNewBoard())
            Run(LoadDataStart());
    }

    /// <summary>
    /// Shows the prizes of a new board, then hides and shuffles them. The final order is already saved, so closing the
    /// popup during the animation changes nothing.
    /// </summary>
    IEnumerator<Wait> LoadDataStart()
    {
        isReset = true;
        // Taps set this flag even when nothing is playing, so a leftover true would skip the whole
        // preview.
        isSkipped = false;
        grandPrizeObj.Alpha = 0;
        lblWatch.Alpha = 1;
        // Marked at the start rather than the end, so a popup closed halfway does not replay the
        // preview when opened again.
        Event.MarkSeen();
        ReloadPunchPoint();
        // Shuffles a copy for display only. The preview shows which prizes exist, while their
        // places say nothing about the saved order in Event.Board.
        var previewBoard = Event.Board.OrderBy(static _ => GameRandom.Cosmetic.Range(0, int.MaxValue)).ToList();
        for (var index = 0; index < cells.Length; index++)
            cells[index].SetData(previewBoard[index], isOpen: false, isCovered: false);
        yield return WaitOrSkip(PreviewSeconds);
        foreach (var cell in cells)
            cell.Cover();
        yield return WaitOrSkip(GatherSeconds * 2);
        var middle = cells[cells.Length / 2];
        // Offsets are relative to each cell's own slot. Index 0 (column 0, row 0) moves by 2 steps
        // right and 2 down, index 7 (column 2, row 1) by 0 and 1, and index 12 stays put; one step
        // is a cell plus its gap.
        for (var index = 0; index < cells.Length; index++)
            MoveCell(
                cells[index],
                new Vector2(BoardSize / 2 - index % BoardSize, BoardSize / 2 - index / BoardSize)
                    * (SecretItemCell.CellSize + Gap),
                index
            );
        // The last of n cells starts after (n - 1) * 0.03 s and moves for 0.4 s, so this wait
        // outlasts it; 25 cells would take 1.15 s.
        yield return WaitOrSkip(GatherSeconds + StaggerSeconds * cells.Length);
        middle.Punch(0.2f, GatherSeconds).InRealTime();
        yield return WaitOrSkip(GatherSeconds);
        // A zero offset sends each cell back to its own slot.
        for (var index = 0; index < cells.Length; index++)
            MoveCell(cells[index], default, index);
        yield return WaitOrSkip(GatherSeconds + StaggerSeconds * cells.Length);
        // After a skip the waits end early while tweens are still running. Stop them first, or
        // they would go on moving cells away from the values set here.
        foreach (var cell in cells)
        {
            Tween.Stop(cell);
            cell.Position = default;
            cell.UniformScale = 1;
        }
        isReset = false;
        // Replaces the preview prizes with the real board while the cells are covered.
        LoadData();
        SoundManager.PlaySound(SoundManager.Cannon_1);
        lblWatch.Alpha = 0;
        grandPrizeObj.FadeTo(1, GatherSeconds).InRealTime();
    }

    static void MoveCell(SecretItemCell cell, Vector2 to, int order) =>
        cell.MoveTo(to, GatherSeconds).Delayed(order * StaggerSeconds).InRealTime();

    /// <summary>
    /// isSkipped stays true until the next LoadDataStart, so one tap ends the current wait and all
    /// later ones in the same run.
    /// </summary>
    Wait WaitOrSkip(double seconds) => Wait.Until(() => isSkipped, seconds);
}
