namespace Tolvane.QV.Home;

/// <summary>
/// Creates the cards of the zones. A card shows the road, the stages won and the stars, and it has a badge if there is
/// a chest to claim.
/// </summary>
static class MapSelectorCell
{
    const float RoadWidth = 342;

    static string GetRoadPicture(int zoneNumber) => "scene/field-" + Backdrop.GetBackgroundName(zoneNumber);

    /// <summary>Loads the pictures of a zone, the previous zone and the next one in advance.</summary>
    public static void PreloadPictures(int zoneNumber) =>
        Art.Prepare(
            Enumerable.Range(zoneNumber - 1, 3).Select(static nearZone => Art.Get(GetRoadPicture(nearZone))),
            RoadWidth / Screen.DesignWidth
        );

    public static FigureCard CreateCard(int zoneNumber, Action<int> onOpen)
    {
        var isUnlock = Player.zoneID >= zoneNumber;
        var won =
            !isUnlock ? 0
            : zoneNumber == Player.zoneID ? Player.stageID
            : StageId.StagesPerZone;
        var road = new Widget
        {
            Children =
            [
                new Image(GetRoadPicture(zoneNumber), RoadWidth)
                {
                    Height = null,
                    Anchor = new(0.5f, 0),
                    BlocksTouches = false,
                    Tint = isUnlock ? Color.White : "#8A84A0",
                },
            ],
        };
        if (!isUnlock)
            road.Add(new Image(Icons.Lock, 130) { Anchor = new(0.5f, 0.5f), BlocksTouches = false });
        var card = new FigureCard(road, Texts.Localize("home_zone", zoneNumber))
        {
            Rarity = isUnlock && won == StageId.StagesPerZone ? Rarity.Legendary : Rarity.Common,
            IsInteractable = isUnlock,
            Clicked = () => onOpen(zoneNumber),
        };
        UpdateBadge(card, zoneNumber);
        card.Body.Add(new Label("home_stages_won", Style.Value) { Values = [won, StageId.StagesPerZone] });
        card.Body.Add(
            new Label(
                $"<sprite=9> {GameStageManager.GetInstance().GetTotalStar(zoneNumber)} / {ZoneChests.StarsPerZone}",
                Style.Value
            )
        );
        return card;
    }

    public static void UpdateBadge(FigureCard card, int zoneNumber) =>
        card.BadgeText = ZoneChests.CanClaimNext(zoneNumber) ? "!" : "";
}
