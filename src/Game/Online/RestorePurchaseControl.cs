namespace Tolvane.QV.Online;

/// <summary>Brings back what was paid and never came: first the game server is asked, then the store.</summary>
public static class RestorePurchaseControl
{
    const int Lost = 0, AskStore = 1;

    static MainController Main => MainController.GetInstance();
    static int Purchases => IAPStoreManager.GetInstance().listIapStoreDBModel.Count;

    public static void Register() => MainController.RestorePurchases = RestoreAction;

    public static void RestoreAction()
    {
        Main.ShowPopupLoading(true);
        var before = Purchases;
        Request.CheckLostPurchase().Send().Then(call =>
        {
            var reply = ServerReply.Read(call);
            if (reply?.Status == AskStore) IAPMoneyController.Instance().RestorePurchases(reached => End(reached ? null : "shop_closed"));
            else
            {
                // Without the number of an order nothing tells a second purchase from an answer that is repeated.
                if (reply is { Status: Lost } && reply.Text("data") is { } product) IAPMoneyController.Instance().GiveLost(reply.Text("orderId") ?? $"lost-{product}", product);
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
