namespace Tolvane.QV.Events;

/// <summary>The entries of the festivals on the home screen, and the packs that are sold during them.</summary>
static class Festivals
{
    static int[] CurrentPackIds => Festival.Active?.GetPackIds() ?? [];

    public static void Register()
    {
        // The Halloween prize is given at the end of each day, and the Christmas gifts after the last day of their
        // season. Reindeer also count when creatures are caught during Halloween, but their gifts wait until Christmas.
        UnclaimedRewards.RegisterClaim(
            Feature.Halloween,
            static () =>
                Festival.Halloween.IsRunningAt(GameDay.Today) ? DevuriDailyEventManager.Claim(Player.IsVip ? 2 : 1) : []
        );
        UnclaimedRewards.RegisterClaim(
            Feature.Christmas,
            static () =>
                Festival.Christmas.IsRunningAt(GameDay.Today) && !Festival.Christmas.IsRunning
                    ? XMasEventManager.ClaimAll()
                    : []
        );
        HomeEntries.Register(
            CreateEntry(Festival.Halloween, static () => PopupManager.Open<HalloweenEventPopupDetail>()) with
            {
                GetClaimableCount = static () => DevuriDailyEventManager.CanClaimPrize ? 1 : 0,
                GetStatusText = static () => $"{(int)(DevuriDailyEventManager.AverageProgress * 100)}%",
                CreateScene = static () =>
                    new SceneStrip("scene/city-09", 760) { Children = [CreateGuest(Festival.Halloween.Flyer, 0.9f)] },
            }
        );
        HomeEntries.Register(
            CreateEntry(Festival.Christmas, static () => PopupManager.Open<XMasEventUI>()) with
            {
                GetClaimableCount = static () => XMasEventManager.ClaimableGiftCount,
                GetStatusText = static () =>
                    XMasEventManager.ClaimableGiftCount > 0
                        ? Texts.Localize("event_ready", XMasEventManager.ClaimableGiftCount)
                        : "",
                CreateScene = static () =>
                    new SceneStrip("scene/city-06", 760)
                    {
                        Children =
                        [
                            new Image("events/christmas-tree", 270)
                            {
                                Anchor = new(1, 0),
                                Margin = new(0, -10, 40, 0),
                                BlocksTouches = false,
                            },
                        ],
                    },
            }
        );
        HomeEntries.Register(
            new(
                HomeSection.Offers,
                Feature.Offers,
                static () => MainController.GetInstance().ShowOfferIAPPopup(CurrentPackIds)
            )
            {
                Icon = "noto:party-popper",
                NameKey = "pack_festival",
                IsOffered = static () => CurrentPackIds.Length > 0,
            }
        );
        PackServices.Register(
            new(CatcherOffer.PackId)
            {
                Apply = static _ => XmasEventDBAssetData.SetXmasEventData(1),
                IsPermanent = true,
                Icon = "noto:fishing-pole",
            }
        );
    }

    static HomeEntry CreateEntry(Festival festival, Action open) =>
        new(HomeSection.Events, festival.Feature, open)
        {
            IsSeasonal = true,
            IsOffered = () => festival.IsRunning,
            GetTimeText = () => festival.TimeLeftText,
        };

    static FigureView CreateGuest(string figureKey, float size) =>
        new(figureKey, size) { Anchor = new(1, 0.5f), Margin = new(0, 0, 40, 0) };
}
