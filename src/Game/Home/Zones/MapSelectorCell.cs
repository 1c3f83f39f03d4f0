namespace Tolvane.QV.Home;

/// <summary>
/// Creates the cards of the zones. A card shows the road, the stages won and the stars, and it has a badge if there is
/// a chest to claim.
/// </summary>
static class MapSelectorCell
{
    const float RoadWidth = 342;

    static string GetRoadPicture(int zone) => "scene/field-" + Backdrop.GetRoadName(zone);

    /// <summary>Loads the pictures of a zone and its neighbours in advance.</summary>
    public static void PreparePictures(int zone) =>
        Art.Prepare(
            Enumerable.Range(zone - 1, 3).Select(static nearZone => Art.Get(GetRoadPicture(nearZone))),
            RoadWidth / Screen.DesignWidth
        );

    public static FigureCard CreateCard(int zone, Action<int> open)
    {
        var isUnlock = Player.zoneID >= zone;
        var won =
            !isUnlock ? 0
            : zone == Player.zoneID ? Player.stageID
            : StageId.StagesPerZone;
        var road = new Widget
        {
            Children =
            [
                new Image(GetRoadPicture(zone), RoadWidth)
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
        var card = new FigureCard(road, Texts.Localize("home_zone", zone))
        {
            Rarity = isUnlock && won == StageId.StagesPerZone ? Rarity.Legendary : Rarity.Common,
            IsInteractable = isUnlock,
            Clicked = () => open(zone),
        };
        UpdateBadge(card, zone);
        card.Body.Add(new Label("home_stages_won", Style.Value) { Values = [won, StageId.StagesPerZone] });
        card.Body.Add(
            new Label(
                $"<sprite=9> {GameStageManager.GetInstance().GetTotalStar(zone)} / {ZoneChests.StarsPerZone}",
                Style.Value
            )
        );
        return card;
    }

    public static void UpdateBadge(FigureCard card, int zone) => card.BadgeText = ZoneChests.IsReady(zone) ? "!" : "";
}
