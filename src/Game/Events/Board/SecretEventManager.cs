using System.Globalization;
using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Events;

/// <summary>
/// The secret board, an event with 25 closed cells. Opening a cell costs arena points. Some cells hold a part of the
/// grand prize, and opening any of these gives all parts.
/// </summary>
public sealed class SecretEventManager
{
    /// <summary>The number of cells on the board.</summary>
    public const int CellCount = 25;

    /// <summary>The price of opening a cell, in arena points.</summary>
    public const int CellPrice = 20;
    const int BoardPrice = 40;
    const int EventId = 1;
    const int MinWins = 1;

    /// <summary>
    /// The chance that the grand prize stays in the opened cell, as 1 in this number. It always stays if fewer than
    /// this many cells are closed.
    /// </summary>
    const int GrandPrizeOdds = 5;
    const char Separator = '#';
    const char FieldSeparator = '_';

    readonly SecretEventModel currentEventData = DesignAsset.Get<SecretEventDataAssets>().GetEventWithID(EventId)!;
    readonly SecretEventDBModel currentEvent =
        PlayerManager.GetInstance().ds.connection.Table<SecretEventDBModel>().FirstOrDefault()
        ?? new()
        {
            id = 1,
            eventID = EventId,
            status = 1,
        };
    readonly List<LevelBonusItemModel> listEventPrize;

    public SecretEventManager()
    {
        listEventPrize = [.. SplitList(currentEvent.listItem).Select(ParseCell).OfType<LevelBonusItemModel>()];
        if (listEventPrize.Count != CellCount || IsDone)
            DealBoard();
    }

    public static void Register() =>
        HomeEntries.Register(
            new(HomeSection.Events, Feature.SecretBoard, static () => PopupManager.Open<PopupSecretEventUI>())
            {
                GetStatusText = static () =>
                    $"{Texts.Localize("reward_pvp_points")} {MPHelper.FormatGameMoney(Player.pvpPoint)}",
                CreateScene = static () =>
                    new SceneStrip("scene/field-pvp", 760)
                    {
                        Children =
                        [
                            new Grid
                            {
                                Columns = 4,
                                Gap = 4,
                                Anchor = new(1, 0.5f),
                                Margin = new(0, 0, -20, 0),
                                Children = [.. Enumerable.Range(0, 8).Select(CreateSampleCell)],
                            },
                        ],
                    },
            }
        );

    static ItemCell CreateSampleCell(int cell) =>
        cell is 1 or 6 ? new(Icons.Gems, 78) { Rarity = Rarity.Legendary } : SecretItemCell.CreateCover(78);

    public static SecretEventManager GetInstance() => Singletons.Get<SecretEventManager>();

    /// <summary>Whether the player has not seen the current board yet.</summary>
    public bool HasUnseenBoard { get; private set; }

    public void MarkSeen() => HasUnseenBoard = false;

    /// <summary>The contents of the 25 cells of the current board, in the order of their positions.</summary>
    public IReadOnlyList<LevelBonusItemModel> Board => listEventPrize;

    public bool IsOpen(int cellIndex) =>
        SplitList(currentEvent.listItemHasOpen).Contains(Format(listEventPrize[cellIndex].id));

    /// <summary>Whether all cells of the board are open.</summary>
    public bool IsDone => SplitList(currentEvent.listItemHasOpen).Length >= CellCount;

    /// <summary>
    /// The price of a new board in arena points. 0 if the player has already won the grand prize or opened all cells.
    /// </summary>
    public int NewBoardPrice => currentEvent.isWinGrandPrize == 1 || IsDone ? 0 : BoardPrice;

    /// <summary>The complete grand prize, which is the sum of all its parts.</summary>
    public IEnumerable<Reward> GrandPrize =>
        listEventPrize
            .FindAll(IsGrandPrize)
            .OrderBy(static cell => cell.extendValue)
            .SelectMany(cell => GetTier(cell).listbonusItem)
            .Select(Reward.From);

    /// <summary>Returns the prize in a cell of the board. Its amount depends on the player's progress.</summary>
    public static Reward GetPrize(LevelBonusItemModel cell) => Reward.From(cell).WorthAtLeast(MinWins);

    /// <summary>Returns whether a cell of the board contains a part of the grand prize.</summary>
    public static bool IsGrandPrize(LevelBonusItemModel cell) => cell.bonusItemTypes == Kind.GrandPrize;

    StarRewardModel GetTier(LevelBonusItemModel cell) => currentEventData.listItemsGrandPrize[cell.extendValue];

    /// <summary>
    /// Charges the price for opening a cell of the board, gives its prize to the player and returns the rewards to
    /// show. <paramref name="cellIndex"/> starts at 0. Returns an empty list if the cell is already open or the player
    /// has too few arena points.
    /// </summary>
    public IReadOnlyList<RewardView> OpenCell(int cellIndex)
    {
        if (IsOpen(cellIndex) || Player.pvpPoint < CellPrice)
            return [];
        Player.DecreasePvpPoint(CellPrice, CurrencySpendSource.SecretEvent);
        if (IsGrandPrize(listEventPrize[cellIndex]))
            MoveGrandPrize(cellIndex);
        var cell = listEventPrize[cellIndex];
        currentEvent.listItemHasOpen = AppendId(currentEvent.listItemHasOpen, cell.id);
        if (IsGrandPrize(cell))
        {
            currentEvent.listGrandPrizeHasOpen = AppendId(currentEvent.listGrandPrizeHasOpen, GetTier(cell).id);
            currentEvent.isWinGrandPrize = 1;
        }
        Save();
        return Reward.Give(IsGrandPrize(cell) ? GrandPrize : [GetPrize(cell)], CurrencySource.SecretEvent);
    }

    /// <summary>
    /// Charges the price of a new board and replaces the current one. Returns false if the player has too few arena
    /// points.
    /// </summary>
    public bool BuyNewBoard()
    {
        var price = NewBoardPrice;
        if (Player.pvpPoint < price)
            return false;
        Player.DecreasePvpPoint(price, CurrencySpendSource.SecretEvent);
        DealBoard();
        return true;
    }

    /// <summary>
    /// Usually exchanges the contents of the cell that the player is opening with those of another closed cell. Call it
    /// if the cell contains a part of the grand prize, so that the player rarely wins it early.
    /// <paramref name="openedIndex"/> is the index of the cell.
    /// </summary>
    void MoveGrandPrize(int openedIndex)
    {
        var closedCells = Enumerable.Range(0, CellCount).Where(cell => !IsOpen(cell)).ToList();
        if (closedCells.Count < GrandPrizeOdds || GameRandom.Range(0, GrandPrizeOdds) == 0)
            return;
        var newIndex = closedCells.Find(cell => cell != openedIndex);
        (listEventPrize[openedIndex], listEventPrize[newIndex]) = (
            listEventPrize[newIndex],
            listEventPrize[openedIndex]
        );
        // Cell IDs are positions, so they don't move with the prizes.
        listEventPrize[openedIndex].id = openedIndex + 1;
        listEventPrize[newIndex].id = newIndex + 1;
    }

    void DealBoard()
    {
        listEventPrize.Clear();
        var design = currentEventData;
        foreach (
            var (pool, count) in ((StarRewardModel, int)[])
                [
                    (design.listItemsNormal, design.numbNormalSlot),
                    (design.listItemsMedium, design.numbMediumSlot),
                    (design.listItemsHard, design.numbHardSlot),
                    (design.listItemsSuperHard, design.numbSuperHardSlot),
                ]
        )
        {
            var drawn = new List<LevelBonusItemModel>();
            for (var i = 0; i < count; i++)
                drawn.Add(pool.GetRandomItemBonus(drawn));
            listEventPrize.AddRange(
                drawn.Select(static prize => new LevelBonusItemModel
                {
                    bonusItemTypes = prize.bonusItemTypes,
                    numbBonus = prize.numbBonus,
                    itemRank = prize.itemRank,
                    bonusValue = prize.bonusValue,
                })
            );
        }
        foreach (var tier in ShuffleGrandPrizeParts().Take(CellCount - listEventPrize.Count))
            listEventPrize.Add(
                new()
                {
                    bonusItemTypes = Kind.GrandPrize,
                    numbBonus = 1,
                    extendValue = tier,
                }
            );
        listEventPrize.ShuffleMe();
        for (var index = 0; index < listEventPrize.Count; index++)
            listEventPrize[index].id = index + 1;
        currentEvent.listItemHasOpen = "";
        currentEvent.isWinGrandPrize = 0;
        HasUnseenBoard = true;
        Save();
    }

    /// <summary>
    /// Returns the indices of all possible parts of the grand prize in <c>listItemsGrandPrize</c>, in random order.
    /// Parts that the player has never won come first.
    /// </summary>
    IEnumerable<int> ShuffleGrandPrizeParts()
    {
        var won = SplitList(currentEvent.listGrandPrizeHasOpen);
        int[] tiers = [.. Enumerable.Range(0, currentEventData.listItemsGrandPrize.Count)];
        return tiers
            .OrderBy(tier => won.Contains(Format(currentEventData.listItemsGrandPrize[tier].id)))
            .ThenBy(static _ => GameRandom.Range(0, int.MaxValue));
    }

    void Save()
    {
        currentEvent.listItem = string.Join(
            Separator,
            listEventPrize.Select(static cell =>
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{cell.id}{FieldSeparator}{(int)cell.bonusItemTypes}{FieldSeparator}{cell.numbBonus}{FieldSeparator}{cell.itemRank}{FieldSeparator}{cell.bonusValue}{FieldSeparator}{cell.extendValue}"
                )
            )
        );
        PlayerManager.GetInstance().SaveRow(currentEvent);
    }

    /// <summary>
    /// Converts the saved text of a board cell to its contents. Returns null if the text is invalid or the reward no
    /// longer exists.
    /// </summary>
    LevelBonusItemModel? ParseCell(string savedText)
    {
        int[] numbers =
        [
            .. savedText
                .Split(FieldSeparator)
                .Select(static part => int.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : -1),
        ];
        if (numbers is not [> 0 and <= CellCount, >= 0, > 0, >= 0, >= 0, >= 0])
            return null;
        LevelBonusItemModel cell = new()
        {
            id = numbers[0],
            bonusItemTypes = (Kind)numbers[1],
            numbBonus = numbers[2],
            itemRank = numbers[3],
            bonusValue = numbers[4],
            extendValue = numbers[5],
        };
        var exists = IsGrandPrize(cell)
            ? cell.extendValue < currentEventData.listItemsGrandPrize.Count
            : Reward.From(cell).View is not null;
        return exists ? cell : null;
    }

    static string[] SplitList(string? list) => (list ?? "").Split(Separator, StringSplitOptions.RemoveEmptyEntries);

    static string AppendId(string? list, int id) => string.Join(Separator, SplitList(list).Append(Format(id)));

    static string Format(int id) => id.ToString(CultureInfo.InvariantCulture);
}
