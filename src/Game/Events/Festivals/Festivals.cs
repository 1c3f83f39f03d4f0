namespace Tolvane.QV.Events;

/// <summary>Where the festivals stand on the home screen, and what is sold during them.</summary>
static class Festivals
{
    static int[] Packs =>
        Festival.Now is { } festival
            ? IAPOfferManager.GetInstance().Festive(isChristmas: festival == Festival.Christmas)
            : [];

    public static void Register()
    {
        // The day that ends asks for its prize, and the tree once its last day is over. What autumn's creatures reach stays on it until Christmas.
        LeftPrizes.Pay(
            Feature.Halloween,
            static () =>
                Festival.Halloween.WasOn(GameDay.Today) ? DevuriDailyEventManager.Claim(Player.IsVip ? 2 : 1) : []
        );
        LeftPrizes.Pay(
            Feature.Christmas,
            static () =>
                Festival.Christmas.WasOn(GameDay.Today) && !Festival.Christmas.IsOn ? XMasEventManager.TakeAll() : []
        );
        HomeEntries.Register(
            Entry(Festival.Halloween, static () => PopupManager.Open<HalloweenEventPopupDetail>()) with
            {
                Ready = static () => DevuriDailyEventManager.IsReady ? 1 : 0,
                State = static () => $"{(int)(DevuriDailyEventManager.Progress * 100)}%",
                Scene = static () =>
                    new PlaceView("scene/city-09", 760) { Children = [Guest(Festival.Halloween.Flyer, 0.9f)] },
            }
        );
        HomeEntries.Register(
            Entry(Festival.Christmas, static () => PopupManager.Open<XMasEventUI>()) with
            {
                Ready = static () => XMasEventManager.Ready,
                State = static () => XMasEventManager.Ready > 0 ? Texts.Of("event_ready", XMasEventManager.Ready) : "",
                Scene = static () =>
                    new PlaceView("scene/city-06", 760)
                    {
                        Children =
                        [
                            new Image("events/christmas-tree", 270)
                            {
                                Anchor = new(1, 0),
                                Margin = new(0, -10, 40, 0),
                                Solid = false,
                            },
                        ],
                    },
            }
        );
        HomeEntries.Register(
            new(HomePlace.Offers, Feature.Offers, static () => MainController.GetInstance().ShowOfferIAPPopup(Packs))
            {
                Sign = "noto:party-popper",
                Name = "pack_festival",
                Here = static () => Packs.Length > 0,
            }
        );
        PackServices.Register(
            new(CatcherOffer.Pack)
            {
                Does = static _ => XmasEventDBAssetData.SetXmasEventData(1),
                Lasts = true,
                Sign = "noto:fishing-pole",
            }
        );
    }

    static HomeEntry Entry(Festival festival, Action open) =>
        new(HomePlace.Events, festival.Feature, open)
        {
            IsFestive = true,
            Here = () => festival.IsOn,
            Clock = () => festival.Left,
        };

    static FigureView Guest(string who, float size) =>
        new(who, size) { Anchor = new(1, 0.5f), Margin = new(0, 0, 40, 0) };
}
