namespace Tolvane.QV.Online;

/// <summary>Brings back what was paid and never came: first the game server is asked, then the store.</summary>
public static class RestorePurchaseControl
{
    const int LostStatus = 0;
    const int AskStoreStatus = 1;

    static MainController Main => MainController.GetInstance();
    static int PurchaseCount => IAPStoreManager.GetInstance().listIapStoreDBModel.Count;

    public static void Register() => MainController.RestorePurchases = RestoreAction;

    public static void RestoreAction()
    {
        Main.ShowPopupLoading(true);
        var before = PurchaseCount;
        Request
            .CheckLostPurchase()
            .Send()
            .Then(call =>
            {
                var reply = ServerReply.Parse(call);
                if (reply?.Status == AskStoreStatus)
                    IAPMoneyController.Instance().RestorePurchases(reached => End(reached ? null : "shop_closed"));
                else
                {
                    // Without the number of an order each answer tells of another one: nobody shall miss the second pack that he paid for.
                    if (reply is { Status: LostStatus } && reply.GetString("data") is { } product)
                        IAPMoneyController
                            .Instance()
                            .GiveLostPurchase(reply.GetString("orderId") ?? $"lost-{Guid.NewGuid():N}", product);
                    End(reply is null ? "shop_closed" : null);
                }
            });

        void End(string? fault)
        {
            Main.ShowPopupLoading(false);
            Main.ShowAlert("", fault ?? (PurchaseCount > before ? "shop_restored" : "shop_restore_none"));
        }
    }
}
