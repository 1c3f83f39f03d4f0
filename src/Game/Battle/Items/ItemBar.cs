namespace Tolvane.QV.Battle;

/// <summary>
/// The row of buttons at the lower edge of the screen. It contains up to four kinds of battle items that the player
/// owns, and the buttons for upgrades, the item box and automatic actions.
/// </summary>
public sealed class ItemBar : Platform.Frame
{
    const int MaxItems = 4;
    internal const float Gap = 30;

    /// <summary>The IDs of the items that the player has used, separated by commas, with the latest first.</summary>
    static readonly Stored<string> usedItemIds = Stored.ForPlayer("LastBattleItems", "");

    /// <summary>The IDs of the items in the row, from left to right, separated by commas.</summary>
    static readonly Stored<string> rowItemIds = Stored.ForPlayer("BattleItemRow", "");

    /// <summary>All battle items except the barriers.</summary>
    public readonly SkillControl[] listSkill =
    [
        new()
        {
            skillID = 2,
            RequiredFeature = Feature.RepairKit,
            gemPrize = 10,
            delayTime = 30,
            Effect = static manager => manager.HealthCastle(percent: 25),
        },
        new()
        {
            skillID = 3,
            RequiredFeature = Feature.NuclearPlane,
            gemPrize = 25,
            delayTime = 60,
            Effect = static manager => manager.CallAirPlaneNuclear(),
        },
        new SkillGastankControl
        {
            skillID = 4,
            RequiredFeature = Feature.GasTank,
            gemPrize = 8,
            delayTime = 15,
        },
        new SupplyPlaneControl
        {
            skillID = 1,
            RequiredFeature = Feature.SupplyPlane,
            gemPrize = 10,
            delayTime = 60,
            Effect = static manager => manager.CallAirPlaneSupply(),
        },
        new()
        {
            skillID = 5,
            RequiredFeature = Feature.CriticalShots,
            gemPrize = 15,
            delayTime = 45,
            Effect = static manager => manager.StartCriticalBoost(),
        },
        new()
        {
            skillID = 6,
            RequiredFeature = Feature.Bomber,
            gemPrize = 20,
            delayTime = 60,
            Effect = static manager => manager.CallAirPlaneBombming(),
        },
        new()
        {
            skillID = 7,
            RequiredFeature = Feature.Rockets,
            gemPrize = 15,
            delayTime = 45,
            Effect = static manager => manager.SpawmTomahawk(),
        },
    ];

    /// <summary>The barriers that the player can place.</summary>
    public readonly BarrierInGameUI[] listBarrier =
    [
        new()
        {
            skillID = 9,
            RequiredFeature = Feature.WoodenBarrier,
            barrierID = 1,
            coinsPrice = 1000,
            gemPrize = 5,
        },
        new()
        {
            skillID = 10,
            RequiredFeature = Feature.IronBarrier,
            barrierID = 2,
            coinsPrice = 1000,
            gemPrize = 5,
        },
    ];
    readonly Row itemRow = new() { Gap = Gap, CrossAlign = 0 };
    readonly Row modeRow = new()
    {
        Gap = Gap,
        CrossAlign = 0,
        Active = false,
    };
    int itemCapacity = MaxItems;

    public ItemBar()
        : base("ui/chip")
    {
        Anchor = new(0.5f, 1);
        Height = 180;
        Padding = new(31, 6, 31, 14);
        Add(
            new Row
            {
                Gap = Gap,
                CrossAlign = 0,
                HasEqualTextSizes = true,
                Children = [UpgradeButton, modeRow, itemRow, BoxButton, AutoButton],
            }
        );
        Items = [.. listSkill, .. listBarrier];
        foreach (var item in Items)
            Add(item);
        BoxButton
            .Add(
                new BoxRing(this)
                {
                    Anchor = new(0.5f, 0),
                    Width = BattleItemButton.ButtonWidth,
                    Height = BattleItemButton.ButtonWidth,
                    IsTouchable = false,
                }
            )
            .SiblingIndex = 0;
        Add(new SlotFiller(this));
    }

    public EntryButton UpgradeButton { get; } = CreateTool("game:upgrade", "battle_upgrade", "battle_upgrade_des");
    public EntryButton BoxButton { get; } = CreateTool("game:backpack", "battle_box", "battle_box_des");
    public EntryButton AutoButton { get; } = CreateTool("game:vintage-robot", "battle_auto", "battle_auto_des");

    /// <summary>
    /// Adds a button for a feature of the current battle mode to the row, and returns it. The row then has space for
    /// one fewer battle item. If <paramref name="captionKey"/> is empty, the button has no caption.
    /// </summary>
    public EntryButton AddModeButton(Icon icon, string captionKey = "")
    {
        modeRow.Active = true;
        itemCapacity--;
        return modeRow.Add(CreateTool(icon, captionKey));
    }

    static EntryButton CreateTool(Icon icon, string textKey, string descriptionKey)
    {
        var tool = CreateTool(icon, textKey);
        tool.Add(new Tooltip(() => (textKey, descriptionKey)));
        return tool;
    }

    static EntryButton CreateTool(Icon icon, string textKey)
    {
        // With a fixed width, seven buttons fit on the screen in every language.
        var tool = new EntryButton(icon, textKey) { Width = BattleItemButton.ButtonWidth };
        tool.Button.Width = BattleItemButton.ButtonWidth;
        tool.Button.Height = 108;
        tool.Label.TextStyle = BattleItemButton.CaptionStyle;
        tool.Label.ShrinksToFit = true;
        tool.Label.VerticalAlign = 0;
        tool.Label.Width = BattleItemButton.CaptionWidth;
        tool.Label.Height = BattleItemButton.CaptionHeight;
        tool.Label.Margin = new(0, -6, 0, 0);
        // The skills would cover a badge at the upper corner.
        tool.Button.BadgeAtBottom = true;
        return tool;
    }

    /// <summary>All battle items, in the order of the item box.</summary>
    public readonly BattleItemControl[] Items;

    public BattleItemControl GetItem(int itemId) => Items.First(item => item.skillID == itemId);

    /// <summary>
    /// Returns the button of the battle item with the given ID. If the item isn't in the row yet, adds it first.
    /// </summary>
    public BattleItemButton GetOrAddButton(int itemId) =>
        Buttons.FirstOrDefault(button => button.Item.skillID == itemId) ?? Show(GetItem(itemId));

    /// <summary>The buttons of the battle items in the row, from left to right.</summary>
    public IEnumerable<BattleItemButton> Buttons => itemRow.ChildNodes.OfType<BattleItemButton>();

    bool IsShown(BattleItemControl item)
    {
        foreach (var button in itemRow.ChildNodes)
            if (button is BattleItemButton { Item: var own } && own == item)
                return true;
        return false;
    }

    /// <summary>
    /// Adds a battle item to the row and returns its button. If <paramref name="replaced"/> isn't null, the new button
    /// takes its position.
    /// </summary>
    BattleItemButton Show(BattleItemControl item, BattleItemButton? replaced = null)
    {
        var button = itemRow.Add(new BattleItemButton(item));
        if (replaced is not null)
        {
            button.SiblingIndex = replaced.SiblingIndex;
            replaced.DestroyNow();
        }
        // Some modes show fewer items. That must not change the order in the others.
        if (itemCapacity == MaxItems && BattleMode.Current.HasBarriers)
            rowItemIds.Value = string.Join(',', Buttons.Select(static shown => shown.Item.skillID));
        return button;
    }

    /// <summary>
    /// Returns <paramref name="items"/> in the order of the last battle, so that each one keeps its key. For this, the
    /// result also contains items that are used up, unless they would be at the end or the row would be too long.
    /// </summary>
    List<BattleItemControl> KeepPositions(BattleItemControl[] items)
    {
        var previousRow = ParseIds(rowItemIds.Value).Select(id => Array.Find(Items, item => item.skillID == id));
        List<BattleItemControl> row = [.. previousRow.OfType<BattleItemControl>().Union(items)];
        while (row.FindIndex(IsRemovable) is >= 0 and var gap)
        {
            row[gap] = row[^1];
            row.RemoveAt(row.Count - 1);
        }
        return row;

        bool IsRemovable(BattleItemControl item) =>
            item.IsLocked || (!items.Contains(item) && (row.Count > itemCapacity || item == row[^1]));
    }

    /// <summary>
    /// Saves that the player has used the battle item with the given ID. In the next battle, the row shows the items
    /// that were used last.
    /// </summary>
    internal static void RememberUse(int itemId) =>
        usedItemIds.Value = string.Join(',', LastUsedIds.Where(other => other != itemId).Prepend(itemId));

    static IEnumerable<int> LastUsedIds => ParseIds(usedItemIds.Value);

    static IEnumerable<int> ParseIds(string ids) =>
        ids.Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(static id => int.TryParse(id, out var number) ? number : 0);

    protected override void Paint(Painter painter)
    {
        if (itemRow.ChildNodes.Count > 0 || BoxButton.Active || modeRow.Active)
            base.Paint(painter);
    }

    /// <summary>
    /// The ring around the button of the item box. It shows the remaining time of effects whose items aren't in the
    /// row.
    /// </summary>
    sealed class BoxRing(ItemBar bar) : Widget
    {
        protected override void Paint(Painter painter)
        {
            if (BuffDebuffUIController.instance is not { } buffs)
                return;
            var shareLeft = 0f;
            foreach (var item in bar.Items)
                if (!bar.IsShown(item))
                    shareLeft = Math.Max(shareLeft, buffs.GetTimeFractionLeft(0, item.skillID));
            BuffDebuffUIController.PaintRing(painter, Area, shareLeft);
        }
    }

    /// <summary>
    /// Fills the free slots of the row with items that the player owns, including those found during the battle. Items
    /// that were already used up before the battle make room for them.
    /// </summary>
    sealed class SlotFiller(ItemBar bar) : Component
    {
        const float CheckInterval = 0.5f;

        /// <summary>The items that the player hasn't had in this battle.</summary>
        readonly HashSet<BattleItemControl> missingItems = [];

        protected override void OnStart()
        {
            int[] lastUsedIds = [.. LastUsedIds];
            var shownItems = bar
                .Items.Where(InStock)
                .OrderBy(item =>
                    Array.IndexOf(lastUsedIds, item.skillID) is >= 0 and var rank ? rank : lastUsedIds.Length
                )
                .Take(bar.itemCapacity)
                .ToArray();
            foreach (var item in bar.KeepPositions([.. bar.Items.Where(shownItems.Contains)]))
                ShowIfFree(item);
            missingItems.UnionWith(bar.Items.Where(static item => item.Stock == 0));
            Repeat(
                CheckInterval,
                CheckInterval,
                () =>
                {
                    missingItems.RemoveWhere(InStock);
                    foreach (var item in bar.Items.Where(InStock))
                        ShowIfFree(item);
                }
            );
        }

        static bool InStock(BattleItemControl item) => item is { IsLocked: false, Stock: > 0 };

        void ShowIfFree(BattleItemControl item)
        {
            if (bar.IsShown(item))
                return;
            if (bar.Buttons.Count() < bar.itemCapacity)
                bar.Show(item);
            else if (bar.Buttons.FirstOrDefault(button => missingItems.Contains(button.Item)) is { } missing)
                bar.Show(item, replaced: missing);
        }

        protected override void OnFrame()
        {
            bar.UpgradeButton.Active = Features.IsUnlocked(Feature.Strengthening);
            bar.AutoButton.Active = Features.IsUnlocked(Feature.Auto) || Features.IsUnlocked(Feature.AutoTap);
            bar.itemRow.Active = bar.itemRow.ChildNodes.Count > 0;
            // The box isn't needed if all unlocked items are in the row.
            bar.BoxButton.Active = bar.Items.Count(static item => !item.IsLocked) > bar.itemRow.ChildNodes.Count;
            bar.AutoButton.Button.NewBadgeText = SeenFeatures.IsIntroduced(Feature.Auto)
                ? ""
                : Texts.Localize("home_new");
            bar.AutoButton.Button.Kind =
                MainHeroAuto.AutoFireSetting.Value || BattleMode.Current.UsesSkillsAutomatically
                    ? ButtonKind.On
                    : ButtonKind.Secondary;
        }
    }
}
