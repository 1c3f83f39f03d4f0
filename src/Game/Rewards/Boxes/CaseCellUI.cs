namespace Tolvane.QV.Rewards;

/// <summary>
/// The cell of a box in the list of boxes. Its badge shows how often the box can be opened without paying, or marks the
/// <see cref="SuggestedBox"/>.
/// </summary>
public sealed class CaseCellUI : ItemCell
{
    /// <summary>The zone from which a better box replaces the frost chest, and the IDs of the two boxes.</summary>
    const int LateZone = 15,
        FrostBoxId = 4,
        DeepFrostBoxId = 8;
    static readonly Rarity[] rarities =
    [
        Rarity.Common,
        Rarity.Rare,
        Rarity.Legendary,
        Rarity.Rare,
        Rarity.Epic,
        Rarity.Legendary,
    ];

    /// <summary>
    /// The side length of the cell. Part of the sixth cell is visible, to show that the row can be scrolled.
    /// </summary>
    const float Side = 160;

    public readonly TreaSureModel Box;

    public CaseCellUI(TreaSureModel box, Action<CaseCellUI> choose)
        : base(side: Side)
    {
        Box = box;
        Content = new Image(box.Picture, Side) { Anchor = new(0.5f, 0.5f), BlocksTouches = false };
        Rarity = rarities[(int)box.treasureType];
        Clicked = () => choose(this);
    }

    /// <summary>
    /// The number of times that the player can open the box now without paying, including openings with keys.
    /// </summary>
    public int FreeOpenings => Box.KeyCount + (FreeBoxes.CanOpen(Box.id) ? 1 : 0);

    /// <summary>
    /// The ID of the box that is worth its gems in the player's zone. In later zones, the guns from earlier boxes are
    /// too weak. The deep frost chest has the same guns as the box before it, for fewer gems.
    /// </summary>
    public static int BestBoxId =>
        Player.zoneID switch
        {
            < 4 => 2,
            < 7 => 3,
            < 13 => FrostBoxId,
            < LateZone => 5,
            _ => DeepFrostBoxId,
        };

    /// <summary>
    /// The box with <see cref="BestBoxId"/> if it costs at most half of the player's gems, or else null. The gems for
    /// the next castle level don't count. The box has a badge, because players who only save their gems get too few
    /// hero cards and guns.
    /// </summary>
    public static TreaSureModel? SuggestedBox =>
        LootBoxManager
            .GetInstance()
            .listLootBoxes.listTreaSureModel.Find(static box =>
                box.id == BestBoxId && 2 * box.x1Gem <= Player.diamond - CastleUpgrade.NextPrice.Gems
            );

    public void ReloadUI()
    {
        Active = Box.KeyCount > 0 || FreeBoxes.GetOpeningsLeft(Box.id) > 0 || IsOffered(Box);
        BadgeText =
            FreeOpenings > 0 ? Numbers.Format(FreeOpenings)
            : Box == SuggestedBox ? "!"
            : "";
    }

    static bool IsOffered(TreaSureModel box) =>
        box.id switch
        {
            FrostBoxId => Player.zoneID < LateZone,
            DeepFrostBoxId => Player.zoneID >= LateZone,
            _ => box.treasurePriceType switch
            {
                TreasurePriceType.Event => false,
                TreasurePriceType.IAP => Features.IsUnlocked(Feature.Offers),
                _ => true,
            },
        };
}
