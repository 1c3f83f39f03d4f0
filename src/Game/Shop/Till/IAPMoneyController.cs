namespace Tolvane.QV.Shop;

/// <summary>
/// The one till of the game. <c>IAPMoneyController.Instance().Buy(702)</c> asks the store for a pack and gives the player all that is
/// in it, whichever screen is open by then; screens show a <see cref="PackButton"/> and hear of it by a <see cref="PurchaseWatcher"/>.
/// <para>An order is written down before anything is given, so that it is given once; what could not be given follows at the next start.</para>
/// </summary>
public sealed class IAPMoneyController : IPurchaseHandler
{
    /// <summary>Of two packs with one number the first holds.</summary>
    readonly Dictionary<int, Tariff> AllPackageIAP = ListIAPManager
        .GetInstance()
        .listInAppIAP.listInAppModel.DistinctBy(static pack => pack.packID)
        .ToDictionary(static pack => pack.packID, static pack => new Tariff(pack));
    bool isStoreReady;

    /// <summary>The pack that the player is paying for; the game waits.</summary>
    Tariff? currentPurchase;
    TimeScaleRequest? timeHold;

    /// <summary>A pack was paid and given.</summary>
    public event Action<Tariff>? OnIapSuccess;

    /// <summary>A payment takes longer, and what it was promised can't be had again.</summary>
    public event Action? PaymentDeferred;

    /// <summary>The store has named its prices.</summary>
    public event Action? PricesLoaded;

    static IAPStoreManager Purchases => IAPStoreManager.GetInstance();
    static MainController Main => MainController.GetInstance();

    public static IAPMoneyController Instance() => Singletons.Get<IAPMoneyController>();

    public Tariff GetTarrifWithID(int packID) => AllPackageIAP[packID];

    public static bool IsBought(int packID) => Purchases.CheckIAPPackage(packID);

    /// <summary>Orders whose payment or whose goods are still on their way.</summary>
    public static IEnumerable<OrderNote> PendingOrders =>
        [
            .. from owed in Purchases.Undelivered
            let pack = ListIAPManager.GetInstance().GetInAppModelWithPackID(owed.packID)
            where pack is not null
            select OrderNote.Parse(pack, owed.note),
            .. from order in Store.Instance.Pending
            let pack = ListIAPManager.GetInstance().GetInAppModelWithProductID(order.Product)
            where pack is not null
            select OrderNote.Parse(pack, order.Note),
        ];

    /// <summary>Opens the till, once the player's data are there.</summary>
    public void InitializePurchasing()
    {
        foreach (var purchase in Purchases.Undelivered)
            Give(purchase);
        if (Purchases.listIapStoreDBModel.Count > 0)
            Player.removeAds = 1;
        foreach (
            var service in PackServices.All.Where(static service => service.IsPermanent && IsBought(service.PackId))
        )
            service.Apply("");
        OpenStore();
    }

    void OpenStore() => Store.Instance.Start(this, AllPackageIAP.Values.Select(static tariff => tariff.Product));

    /// <param name="choice">What it is bought for: a city, a perk.</param>
    public void Buy(int packID, string choice = "")
    {
        if (currentPurchase is not null)
            return;
        if (!isStoreReady)
        {
            Main.ShowAlert("", "shop_closed");
            OpenStore();
            return;
        }
        currentPurchase = GetTarrifWithID(packID);
        timeHold = Time.Pause();
        Main.ShowPopupLoading(true);
        Store.Instance.Buy(currentPurchase.Pack.storePackName, currentPurchase.Pack.CreateOrderNote(choice).Text);
    }

    /// <summary>Asks the store for what was bought on this account; the answer says whether it could be asked.</summary>
    public void RestorePurchases(Action<bool> answered) => Store.Instance.Restore(answered);

    /// <summary>The game server knows of a payment whose goods never came. An order is given once, however often it is named.</summary>
    public void GiveLostPurchase(string order, string product)
    {
        if (!Purchases.CheckTranslationID(order) && FindTariff(product) is { } tariff)
            Give(
                Purchases.AddUndelivered(
                    order,
                    tariff.Pack.packID,
                    tariff.realPrice,
                    Store.Instance.Pending.FirstOrDefault(one => one.Id == order)?.Note ?? ""
                )
            );
    }

    void IPurchaseHandler.OnStoreReady(IReadOnlyList<StoreProduct> products)
    {
        isStoreReady = true;
        foreach (var product in products)
            FindTariff(product.Id)?.Name(product);
        PricesLoaded.NotifyAll(static heard => heard());
    }

    void IPurchaseHandler.OnStoreUnavailable(string reason) => Log.Error($"store: {reason}");

    bool IPurchaseHandler.DeliverOrder(StoreOrder order)
    {
        if (!Purchases.CheckTranslationID(order.Id))
        {
            // A later version of the game may know it.
            if (FindTariff(order.Product) is not { } tariff)
            {
                Log.ErrorOnce($"store: '{order.Product}' is paid, but unknown");
                return false;
            }
            // The first gift of a subscription was had before the save was lost.
            if (order is { Restored: true, LastDay: not null })
                Purchases.NewIAPTransaction(order.Id, tariff.Pack.packID, tariff.realPrice);
            else
                Give(Purchases.AddUndelivered(order.Id, tariff.Pack.packID, tariff.realPrice, order.Note));
        }
        // What is still owed begins with its own gift.
        if (order.LastDay is { } last && !Purchases.Undelivered.Any(owed => owed.transactionID == order.Id))
            DevuriSubscriptionManager.GetInstance().Extend(order.Product, last);
        return true;
    }

    void IPurchaseHandler.OnPurchaseFailed(string product, string reason) => EndPayment("shop_cancelled");

    void IPurchaseHandler.OnPaymentDeferred(string product)
    {
        EndPayment("shop_postponed");
        PaymentDeferred.NotifyAll(static heard => heard());
    }

    Tariff? FindTariff(string product) =>
        ListIAPManager.GetInstance().GetInAppModelWithProductID(product) is { } pack
            ? GetTarrifWithID(pack.packID)
            : null;

    void EndPayment(string? words = null)
    {
        currentPurchase = null;
        timeHold?.End();
        Main.ShowPopupLoading(false);
        if (words is not null)
            Main.ShowAlertAutoHide("", words);
    }

    void Give(IAPStoreDBModel purchase)
    {
        if (!AllPackageIAP.TryGetValue(purchase.packID, out var tariff))
            return;
        var expected = currentPurchase == tariff;
        if (expected)
            EndPayment();
        var order = OrderNote.Parse(tariff.Pack, purchase.note);
        IReadOnlyList<RewardView> given;
        try
        {
            given = tariff.Pack.Give(order);
        }
        catch (Exception e)
        {
            Log.Error($"pack {purchase.packID} is still owed: {e}");
            return;
        }
        IAPStoreManager.MarkDelivered(purchase, order);
        if (purchase.owed == 0)
            UserDetailManager.MoneySpent.Value += tariff.Pack.priceUSD;
        SaleOffManager.GetInstance().OnPackSold(purchase.packID);
        Owned.SavePlayerData();
        if (expected)
            Show(given, "reward_got");
        else
            Main.Run(ShowWhenIdle(given, tariff.Pack.Title));
        OnIapSuccess.NotifyAll(heard => heard(tariff));
    }

    static void Show(IReadOnlyList<RewardView> given, string title)
    {
        if (given.Count > 0)
            Main.ShowPopupRewards(given, title);
        else
            Main.ShowAlertAutoHide("", "shop_thanks");
    }

    /// <summary>What nobody waits for any more is shown with the name of its pack when the player looks at the home screen and nothing else.</summary>
    static IEnumerator<Wait> ShowWhenIdle(IReadOnlyList<RewardView> given, string pack)
    {
        const double Quiet = 3;
        for (var since = Time.RealNow; Time.RealNow < since + Quiet; )
        {
            if (Scenes.CurrentName != GameDataManager.HomeScene || Game.onTutorial || PopupManager.Top is not null)
                since = Time.RealNow;
            yield return Wait.Frame;
        }
        Show(given, pack);
    }
}
