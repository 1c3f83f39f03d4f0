namespace Tolvane.QV.Online;

/// <summary>
/// Restores purchases that were paid for but never delivered. It asks the game server first, then the store.
/// </summary>
public static class RestorePurchaseControl
{
    const int LostStatus = 0;
    const int AskStoreStatus = 1;

    static MainController Main => MainController.GetInstance();
    static int PurchaseCount => IAPStoreManager.GetInstance().listIapStoreDBModel.Count;

    public static void Register() => MainController.RestorePurchases = RestoreAction;

    /// <summary>Restores the player's purchases and shows the result.</summary>
    public static void RestoreAction()
    {
        Main.ShowPopupLoading(true);
        var previousCount = PurchaseCount;
        Request
            .CheckLostPurchase()
            .Send()
            .Then(call =>
            {
                var reply = ServerReply.FindAnswer(call);
                if (reply?.Status == AskStoreStatus)
                    IAPMoneyController.Instance().RestorePurchases(success => End(success ? null : "shop_closed"));
                else
                {
                    // Without an order ID, use a random one. Each answer is a different purchase, so a second one of
                    // the same product must be delivered, too.
                    if (reply is { Status: LostStatus } && reply.GetString("data") is { } product)
                        IAPMoneyController
                            .Instance()
                            .GiveLostPurchase(reply.GetString("orderId") ?? $"lost-{Guid.NewGuid():N}", product);
                    End(reply is null ? "shop_closed" : null);
                }
            });

        void End(string? error)
        {
            Main.ShowPopupLoading(false);
            Main.ShowAlert("", error ?? (PurchaseCount > previousCount ? "shop_restored" : "shop_restore_none"));
        }
    }
}
