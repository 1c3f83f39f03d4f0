namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of the cards that replace ads, the store and other external services.</summary>
sealed class CardSamples : ISamples
{
    public void AddSamples()
    {
        Add("video", static () => Ads.Instance.Video.Show());
        Add("interstitial", static () => Ads.Instance.Interstitial.Show());
        Add("banner", static () => Ads.Instance.Banner.Show());
        Add(
            "purchase",
            static () =>
            {
                Store.Instance.Start(new EmptyPurchaseHandler(), [new("gems_100", ProductKind.Consumable, 1.99m)]);
                Store.Instance.Buy("gems_100");
            }
        );
        Add(
            "share",
            static () =>
                ShareSheet.Share(
                    Texts.Localize("invite_subject"),
                    InviteUserController.CreateInvitationLink("https://example.com/ringwall")
                )
        );
        Add("sign-in", static () => GameServices.Instance.SignIn());
        Add(
            "reminders",
            static () =>
            {
                Notifications.Instance.Schedule(new("", Texts.Localize("city_tax_push"), TimeSpan.FromHours(2)));
                Notifications.Instance.Show();
            }
        );
    }

    static void Add(string name, Action open) =>
        Gallery.Add(
            "cards/" + name,
            () =>
            {
                open();
                return new Widget { Children = [new Image("scene/city-01") { KeepsAspect = false }] };
            }
        );

    sealed class EmptyPurchaseHandler : IPurchaseHandler
    {
        public void OnStoreReady(IReadOnlyList<StoreProduct> products) { }

        public void OnStoreUnavailable(string reason) { }

        public bool DeliverOrder(StoreOrder order) => true;

        public void OnPurchaseFailed(string product, string reason) { }

        public void OnPaymentDeferred(string product) { }
    }
}
