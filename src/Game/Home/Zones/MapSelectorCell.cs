namespace Tolvane.QV.Home;

/// <summary>A zone among the others: its road, its stages and stars, and a bubble when a chest waits there.</summary>
static class MapSelectorCell
{
    const float RoadWidth = 342;

    static string Road(int zone) => "scene/field-" + Backdrop.RoadOf(zone);

    /// <summary>Those that are seen first.</summary>
    public static void PreparePictures(int zone) =>
        Art.Prepare(
            Enumerable.Range(zone - 1, 3).Select(static near => Art.Get(Road(near))),
            RoadWidth / Screen.DesignWidth
        );

    public static FigureCard Of(int zone, Action<int> open)
    {
        var isUnlock = Player.zoneID >= zone;
        var won =
            !isUnlock ? 0
            : zone == Player.zoneID ? Player.stageID
            : StagePlace.StagesOfZone;
        var road = new Widget
        {
            Children =
            [
                new Image(Road(zone), RoadWidth)
                {
                    Height = null,
                    Anchor = new(0.5f, 0),
                    Solid = false,
                    Tint = isUnlock ? Color.White : "#8A84A0",
                },
            ],
        };
        if (!isUnlock)
            road.Add(new Image(Signs.Lock, 130) { Anchor = new(0.5f, 0.5f), Solid = false });
        var card = new FigureCard(road, Texts.Of("home_zone", zone))
        {
            Rarity = isUnlock && won == StagePlace.StagesOfZone ? Rarity.Legendary : Rarity.Common,
            Interactable = isUnlock,
            Clicked = () => open(zone),
        };
        Mark(card, zone);
        card.Body.Add(new Label("home_stages_won", Style.Value) { Values = [won, StagePlace.StagesOfZone] });
        card.Body.Add(
            new Label(
                $"<sprite=9> {GameStageManager.GetInstance().GetTotalStar(zone)} / {ZoneChests.Stars}",
                Style.Value
            )
        );
        return card;
    }

    public static void Mark(FigureCard card, int zone) => card.News = ZoneChests.IsReady(zone) ? "!" : "";
}
