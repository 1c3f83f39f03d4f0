namespace Tolvane.QV.Shop;

/// <summary>
/// The one till of the game. <c>IAPMoneyController.Instance().Buy(702)</c> asks the store for a pack and gives the player all that is
/// in it, whichever screen is open by then; screens show a <see cref="PackButton"/> and hear of it by a <see cref="PackWatch"/>.
/// <para>An order is written down before anything is given, so that it is given once; what could not be given follows at the next start.</para>
/// </summary>
public sealed class IAPMoneyController : ISeller
{
    /// <summary>Of two packs with one number the first holds.</summary>
    readonly Dictionary<int, Tariff> AllPackageIAP = ListIAPManager
        .GetInstance()
        .listInAppIAP.listInAppModel.DistinctBy(static pack => pack.packID)
        .ToDictionary(static pack => pack.packID, static pack => new Tariff(pack));
    bool open;

    /// <summary>The pack that the player is paying for; the game waits.</summary>
    Tariff? paying;
    Pace? hold;

    /// <summary>A pack was paid and given.</summary>
    public event Action<Tariff>? OnIapSuccess;

    /// <summary>A payment takes longer, and what it was promised can't be had again.</summary>
    public event Action? Postponed;

    /// <summary>The store has named its prices.</summary>
    public event Action? PricesNamed;

    static IAPStoreManager Record => IAPStoreManager.GetInstance();
    static MainController Main => MainController.GetInstance();

    public static IAPMoneyController Instance() => Singletons.Get<IAPMoneyController>();

    public Tariff GetTarrifWithID(int packID) => AllPackageIAP[packID];

    public static bool IsBought(int packID) => Record.CheckIAPPackage(packID);

    /// <summary>Orders whose payment or whose goods are still on their way.</summary>
    public static IEnumerable<OrderNote> Waiting =>
        [
            .. from owed in Record.Owed
            let pack = ListIAPManager.GetInstance().GetInAppModelWithPackID(owed.packID)
            where pack is not null
            select OrderNote.Of(pack, owed.note),
            .. from order in Store.Instance.Pending
            let pack = ListIAPManager.GetInstance().GetInAppModelWithProductID(order.Product)
            where pack is not null
            select OrderNote.Of(pack, order.Note),
        ];

    /// <summary>Opens the till, once the player's data are there.</summary>
    public void InitializePurchasing()
    {
        foreach (var purchase in Record.Owed)
            Give(purchase);
        if (Record.listIapStoreDBModel.Count > 0)
            Player.removeAds = 1;
        foreach (var service in PackServices.All.Where(static service => service.Lasts && IsBought(service.Pack)))
            service.Does("");
        OpenStore();
    }

    void OpenStore() => Store.Instance.Start(this, AllPackageIAP.Values.Select(static tariff => tariff.Product));

    /// <param name="choice">What it is bought for: a city, a perk.</param>
    public void Buy(int packID, string choice = "")
    {
        if (paying is not null)
            return;
        if (!open)
        {
            Main.ShowAlert("", "shop_closed");
            OpenStore();
            return;
        }
        paying = GetTarrifWithID(packID);
        hold = Time.Hold();
        Main.ShowPopupLoading(true);
        Store.Instance.Buy(paying.Pack.storePackName, paying.Pack.Note(choice).Text);
    }

    /// <summary>Asks the store for what was bought on this account; the answer says whether it could be asked.</summary>
    public void RestorePurchases(Action<bool> answered) => Store.Instance.Restore(answered);

    /// <summary>The game server knows of a payment whose goods never came. An order is given once, however often it is named.</summary>
    public void GiveLost(string order, string product)
    {
        if (!Record.CheckTranslationID(order) && Find(product) is { } tariff)
            Give(
                Record.Owe(
                    order,
                    tariff.Pack.packID,
                    tariff.realPrice,
                    Store.Instance.Pending.FirstOrDefault(one => one.Id == order)?.Note ?? ""
                )
            );
    }

    void ISeller.StoreReady(IReadOnlyList<StoreProduct> products)
    {
        open = true;
        foreach (var product in products)
            Find(product.Id)?.Name(product);
        PricesNamed.Tell(static heard => heard());
    }

    void ISeller.StoreFailed(string reason) => Log.Error($"store: {reason}");

    bool ISeller.Bought(StoreOrder order)
    {
        if (!Record.CheckTranslationID(order.Id))
        {
            // A later version of the game may know it.
            if (Find(order.Product) is not { } tariff)
            {
                Log.ErrorOnce($"store: '{order.Product}' is paid, but unknown");
                return false;
            }
            // The first gift of a subscription was had before the save was lost.
            if (order is { Restored: true, LastDay: not null })
                Record.NewIAPTransaction(order.Id, tariff.Pack.packID, tariff.realPrice);
            else
                Give(Record.Owe(order.Id, tariff.Pack.packID, tariff.realPrice, order.Note));
        }
        // What is still owed begins with its own gift.
        if (order.LastDay is { } last && !Record.Owed.Any(owed => owed.transactionID == order.Id))
            DevuriSubscriptionManager.GetInstance().Prolong(order.Product, last);
        return true;
    }

    void ISeller.PurchaseFailed(string product, string reason) => EndPayment("shop_cancelled");

    void ISeller.Postponed(string product)
    {
        EndPayment("shop_postponed");
        Postponed.Tell(static heard => heard());
    }

    Tariff? Find(string product) =>
        ListIAPManager.GetInstance().GetInAppModelWithProductID(product) is { } pack
            ? GetTarrifWithID(pack.packID)
            : null;

    void EndPayment(string? words = null)
    {
        paying = null;
        hold?.End();
        Main.ShowPopupLoading(false);
        if (words is not null)
            Main.ShowAlertAutoHide("", words);
    }

    void Give(IAPStoreDBModel purchase)
    {
        if (!AllPackageIAP.TryGetValue(purchase.packID, out var tariff))
            return;
        var expected = paying == tariff;
        if (expected)
            EndPayment();
        var order = OrderNote.Of(tariff.Pack, purchase.note);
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
        IAPStoreManager.Settle(purchase, order);
        if (purchase.owed == 0)
            UserDetailManager.MoneySpent.Value += tariff.Pack.priceUSD;
        SaleOffManager.GetInstance().Sold(purchase.packID);
        Owned.SavePlayerData();
        if (expected)
            Show(given, "reward_got");
        else
            Main.Run(ShowLater(given, tariff.Pack.Title));
        OnIapSuccess.Tell(heard => heard(tariff));
    }

    static void Show(IReadOnlyList<RewardView> given, string title)
    {
        if (given.Count > 0)
            Main.ShowPopupRewards(given, title);
        else
            Main.ShowAlertAutoHide("", "shop_thanks");
    }

    /// <summary>What nobody waits for any more is shown with the name of its pack when the player looks at the home screen and nothing else.</summary>
    static IEnumerator<Wait> ShowLater(IReadOnlyList<RewardView> given, string pack)
    {
        const double Quiet = 3;
        for (var since = Time.Real; Time.Real < since + Quiet; )
        {
            if (Scenes.CurrentName != GameDataManager.HomeScene || Game.onTutorial || PopupManager.Top is not null)
                since = Time.Real;
            yield return Wait.Frame;
        }
        Show(given, pack);
    }
}
