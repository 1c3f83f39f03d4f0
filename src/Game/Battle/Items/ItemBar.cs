namespace Tolvane.QV.Battle;

/// <summary>
/// The row at the lower edge: up to four kinds of items that the player owns, which keep their places during the battle, and
/// the tools that join them later.
/// </summary>
public sealed class ItemBar : Platform.Frame
{
    const int Slots = 4;
    internal const float Gap = 30;

    /// <summary>Their ids, the last used first.</summary>
    static readonly Stored<string> lastUsed = Stored.Player("LastBattleItems", "");

    public readonly SkillControl[] listSkill =
    [
        new()
        {
            skillID = 2,
            feature = Feature.RepairKit,
            gemPrize = 10,
            delayTime = 30,
        },
        new()
        {
            skillID = 3,
            feature = Feature.NuclearPlane,
            gemPrize = 25,
            delayTime = 60,
        },
        new SkillGastankControl
        {
            skillID = 4,
            feature = Feature.GasTank,
            gemPrize = 8,
            delayTime = 15,
        },
        new SupplyPlaneControl
        {
            skillID = 1,
            feature = Feature.SupplyPlane,
            gemPrize = 10,
            delayTime = 60,
        },
        new()
        {
            skillID = 5,
            feature = Feature.CriticalShots,
            gemPrize = 15,
            delayTime = 45,
        },
        new()
        {
            skillID = 6,
            feature = Feature.Bomber,
            gemPrize = 20,
            delayTime = 60,
        },
        new()
        {
            skillID = 7,
            feature = Feature.Rockets,
            gemPrize = 15,
            delayTime = 45,
        },
    ];
    public readonly BarrierInGameUI[] listBarrier =
    [
        new()
        {
            skillID = 9,
            feature = Feature.WoodenBarrier,
            barrierID = 1,
            coinsPrice = 1000,
            gemPrize = 5,
        },
        new()
        {
            skillID = 10,
            feature = Feature.IronBarrier,
            barrierID = 2,
            coinsPrice = 1000,
            gemPrize = 5,
        },
    ];
    readonly Row places = new() { Gap = Gap, Across = 0 };
    readonly Row ofMode = new()
    {
        Gap = Gap,
        Across = 0,
        Active = false,
    };
    int slots = Slots;

    public ItemBar()
        : base("ui/chip")
    {
        Anchor = new(0.5f, 1);
        Margin = new(0, 0, 0, 4);
        Height = 180;
        Padding = new(31, 6, 31, 14);
        Add(
            new Row
            {
                Gap = Gap,
                Across = 0,
                IsEven = true,
                Children = [Strengthen, ofMode, places, Box, Auto],
            }
        );
        Items = [.. listSkill, .. listBarrier];
        foreach (var item in Items)
            Add(item);
        Box.Add(
            new BoxRing(this)
            {
                Anchor = new(0.5f, 0),
                Width = SupplyButton.Broad,
                Height = SupplyButton.Broad,
                Touchable = false,
            }
        ).SiblingIndex = 0;
        Add(new Keeper(this));
    }

    public EntryButton Strengthen { get; } = Tool("game:upgrade", "battle_upgrade", "battle_upgrade_des");
    public EntryButton Box { get; } = Tool("game:backpack", "battle_box", "battle_box_des");
    public EntryButton Auto { get; } = Tool("game:vintage-robot", "battle_auto", "battle_auto_des");

    /// <summary>What only this mode has. It takes the place of an item, which can be found in the box.</summary>
    public EntryButton AddTool(Sign sign, string word = "")
    {
        ofMode.Active = true;
        slots = slots - 1;
        return ofMode.Add(Tool(sign, word));
    }

    static EntryButton Tool(Sign sign, string word, string explanation)
    {
        var tool = Tool(sign, word);
        tool.Add(new Tip(() => (word, explanation)));
        return tool;
    }

    static EntryButton Tool(Sign sign, string word)
    {
        var tool = new EntryButton(sign, word);
        tool.Button.Width = SupplyButton.Broad;
        tool.Button.Height = 108;
        tool.Word.Look = SupplyButton.Caption;
        tool.Word.Fits = true;
        tool.Word.Margin = new(0, -6, 0, 0);
        // Its upper corner lies under the skills.
        tool.Button.NewsBelow = true;
        return tool;
    }

    /// <summary>Everything that can be brought into a battle, as it stands in the box.</summary>
    public readonly StockControl[] Items;

    public StockControl Item(int skillID) => Items.First(item => item.skillID == skillID);

    /// <summary>The button of an item, for hints that point at it.</summary>
    public SupplyButton Button(int skillID) =>
        Buttons.FirstOrDefault(button => button.Item.skillID == skillID) ?? Show(Item(skillID));

    IEnumerable<SupplyButton> Buttons => places.All.OfType<SupplyButton>();

    bool HasPlace(StockControl item)
    {
        foreach (var button in places.All)
            if (button is SupplyButton { Item: var own } && own == item)
                return true;
        return false;
    }

    SupplyButton Show(StockControl item) => places.Add(new SupplyButton(item));

    /// <summary>The same as a tap on the place with this number.</summary>
    public void Press(int place) => Buttons.ElementAtOrDefault(place)?.Click();

    /// <summary>The next battle begins with what was used last.</summary>
    internal static void Remember(int skillID) =>
        lastUsed.Value = string.Join(',', Remembered.Where(other => other != skillID).Prepend(skillID));

    static IEnumerable<int> Remembered =>
        lastUsed
            .Value.Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(static id => int.TryParse(id, out var number) ? number : 0);

    protected override void Paint(Painter painter)
    {
        if (places.All.Count > 0 || Box.Active || ofMode.Active)
            base.Paint(painter);
    }

    /// <summary>What was used from the box, and has no place in the row, runs around the box.</summary>
    sealed class BoxRing(ItemBar bar) : Widget
    {
        protected override void Paint(Painter painter)
        {
            if (BuffDebuffUIController.instance is not { } buffs)
                return;
            var left = 0f;
            foreach (var item in bar.Items)
                if (!bar.HasPlace(item))
                    left = Math.Max(left, buffs.Left(0, item.skillID));
            BuffDebuffUIController.PaintRing(painter, Area, left);
        }
    }

    /// <summary>Fills the places, and gives what is found during the battle one that is still free.</summary>
    sealed class Keeper(ItemBar bar) : Component
    {
        const float Look = 0.5f;

        protected override void OnStart()
        {
            int[] last = [.. Remembered];
            foreach (
                var item in bar
                    .Items.Where(InStock)
                    .OrderBy(item => Array.IndexOf(last, item.skillID) is >= 0 and var rank ? rank : last.Length)
            )
                Offer(item);
            Repeat(
                Look,
                Look,
                () =>
                {
                    foreach (var item in bar.Items.Where(InStock))
                        Offer(item);
                }
            );
        }

        static bool InStock(StockControl item) => item is { Locked: false, Stock: > 0 };

        void Offer(StockControl item)
        {
            if (bar.Buttons.Count() < bar.slots && !bar.HasPlace(item))
                bar.Show(item);
        }

        protected override void OnFrame()
        {
            bar.Strengthen.Active = Opens.IsOpen(Feature.Strengthening);
            bar.Auto.Active = Opens.IsOpen(Feature.Auto);
            bar.places.Active = bar.places.All.Count > 0;
            // What isn't owned has no place in the row.
            bar.Box.Active = bar.Items.Count(static item => !item.Locked) > bar.places.All.Count;
            bar.Auto.Button.NewMark = SeenFeatures.IsIntroduced(Feature.Auto) ? "" : Texts.Of("home_new");
            bar.Auto.Button.Kind =
                MainHeroAuto.Fire.Value || BattleMode.Current.AutoSkill ? ButtonKind.On : ButtonKind.Secondary;
        }
    }
}
