namespace Tolvane.QV.Online;

/// <summary>Brings back what was paid and never came: first the game server is asked, then the store.</summary>
public static class RestorePurchaseControl
{
    const int Lost = 0;
    const int AskStore = 1;

    static MainController Main => MainController.GetInstance();
    static int Purchases => IAPStoreManager.GetInstance().listIapStoreDBModel.Count;

    public static void Register() => MainController.RestorePurchases = RestoreAction;

    public static void RestoreAction()
    {
        Main.ShowPopupLoading(true);
        var before = Purchases;
        Request
            .CheckLostPurchase()
            .Send()
            .Then(call =>
            {
                var reply = ServerReply.Read(call);
                if (reply?.Status == AskStore)
                    IAPMoneyController.Instance().RestorePurchases(reached => End(reached ? null : "shop_closed"));
                else
                {
                    // Without the number of an order each answer tells of another one: nobody shall miss the second pack that he paid for.
                    if (reply is { Status: Lost } && reply.Text("data") is { } product)
                        IAPMoneyController
                            .Instance()
                            .GiveLost(reply.Text("orderId") ?? $"lost-{Guid.NewGuid():N}", product);
                    End(reply is null ? "shop_closed" : null);
                }
            });

        void End(string? fault)
        {
            Main.ShowPopupLoading(false);
            Main.ShowAlert("", fault ?? (Purchases > before ? "shop_restored" : "shop_restore_none"));
        }
    }
}
