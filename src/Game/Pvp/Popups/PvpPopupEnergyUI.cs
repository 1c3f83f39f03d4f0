namespace Tolvane.QV.Pvp;

/// <summary>More energy for the arena: for gems, for a video, or in a pack.</summary>
public sealed class PvpPopupEnergyUI : BasePopup
{
    internal const int Pack = 703, InPack = 10;
    const int ForGems = 4, Gems = 100, ForVideo = 3, MostVideos = 10;

    readonly Label lead = new("pvp_no_energy", Style.Body);
    readonly CountDown next = new("pvp_energy_next", Style.Soft);
    readonly PriceButton btnGems = new("", new Price(Signs.Gems, Numbers.Of(Gems)));
    readonly VideoButton btnAds = new(AdsSource.PVPEnergy, "ads_title");

    public PvpPopupEnergyUI()
    {
        btnGems.Clicked = BuyEnergyByCash;
        btnAds.Watched = () => Give(ForVideo);
    }

    protected override Widget Build()
    {
        btnAds.Active = PlayerManager.GetInstance().gameStatsDBModel.todayAdsReward < MostVideos;
        btnGems.Affordable = Player.diamond >= Gems;
        (next.Active, lead.Active) = (!Refill.PvpEnergy.Full, Player.pvpEnergy == 0);
        if (next.Active) next.Left = Refill.PvpEnergy.Left;
        return new PopupFrame("pvp_energy", Close)
        {
            Body = new Column
            {
                Gap = 20, Across = null,
                Children = [lead, next, Offer(ForGems, btnGems), Offer(ForVideo, btnAds), Offer(InPack, new PackButton(Pack) { Kind = ButtonKind.Primary })],
            },
        };
    }

    /// <summary>A line that goes with its button.</summary>
    static Widget Offer(int energy, Button button)
    {
        (button.Width, button.Height) = (300, 112);
        return new Well
        {
            Active = button.Active,
            Children = [new Row { Gap = 24, Children = [new ItemCell(Signs.Energy, 120) { Amount = $"+{energy}" }, new Label("pvp_energy_get", Style.Large) { Values = [energy], Grow = 1, Align = 0 }, button] }],
        };
    }

    protected override void OnStart()
    {
        // Bought in a pack, it is given by the till.
        var till = IAPMoneyController.Instance();
        till.OnIapSuccess += OnIapSuccess;
        Until(() => till.OnIapSuccess -= OnIapSuccess);
    }
    void OnIapSuccess(Tariff sold) { if (sold.Pack.packID == Pack) Close(); }

    void BuyEnergyByCash()
    {
        if (Player.diamond < Gems)
        {
            MainController.GetInstance().ShowAlertNoGem();
            return;
        }
        Player.DecreaseDiamond(Gems, CurrencySpendSource.PVPEnergy);
        Give(ForGems);
    }

    void Give(int energy)
    {
        Reward.GiveAndShow([new(BonusItems.BonusItemType.PVPEnergy, energy)], CurrencySource.ExchangeCash);
        Close();
    }
}
