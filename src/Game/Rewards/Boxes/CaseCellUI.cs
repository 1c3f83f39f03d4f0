namespace Tolvane.QV.Rewards;

/// <summary>A box to choose, with the keys held for it.</summary>
public sealed class CaseCellUI : ItemCell
{
    /// <summary>From this zone on a better box takes the place of the frost chest.</summary>
    const int LateZone = 15,
        Frost = 4,
        DeepFrost = 8;
    static readonly Rarity[] rarities =
    [
        Rarity.Common,
        Rarity.Rare,
        Rarity.Legendary,
        Rarity.Rare,
        Rarity.Epic,
        Rarity.Legendary,
    ];

    /// <summary>A part of the sixth can be seen, so that nobody takes the row for all there is.</summary>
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

    /// <summary>How many can be opened now without paying.</summary>
    public int FreeOpenings => Box.KeyCount + (FreeBoxes.IsReady(Box.id) ? 1 : 0);

    public void ReloadUI()
    {
        Active = Box.KeyCount > 0 || FreeBoxes.Left(Box.id) > 0 || IsOffered;
        BadgeText = FreeOpenings > 0 ? Numbers.Format(FreeOpenings) : "";
    }

    bool IsOffered =>
        Box.id switch
        {
            Frost => Player.zoneID < LateZone,
            DeepFrost => Player.zoneID >= LateZone,
            _ => Box.treasurePriceType switch
            {
                TreasurePriceType.Event => false,
                TreasurePriceType.IAP => Features.IsUnlocked(Feature.Offers),
                _ => true,
            },
        };
}
