namespace Tolvane.QV.Rewards;

/// <summary>
/// The cell of a box in the list of boxes. Its badge shows how often the box can be opened without paying.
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

    public void ReloadUI()
    {
        Active = Box.KeyCount > 0 || FreeBoxes.GetOpeningsLeft(Box.id) > 0 || IsOffered;
        BadgeText = FreeOpenings > 0 ? Numbers.Format(FreeOpenings) : "";
    }

    bool IsOffered =>
        Box.id switch
        {
            FrostBoxId => Player.zoneID < LateZone,
            DeepFrostBoxId => Player.zoneID >= LateZone,
            _ => Box.treasurePriceType switch
            {
                TreasurePriceType.Event => false,
                TreasurePriceType.IAP => Features.IsUnlocked(Feature.Offers),
                _ => true,
            },
        };
}
