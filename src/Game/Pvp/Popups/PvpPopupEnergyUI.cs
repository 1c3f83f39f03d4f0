namespace Tolvane.QV.Pvp;

/// <summary>The popup that offers energy for the arena.</summary>
public sealed class PvpPopupEnergyUI() : SupplyPopup(Energy)
{
    const int MaxVideos = 10;

    public static readonly SupplyOffer Energy = new(
        BonusItems.BonusItemType.PVPEnergy,
        Refill.PvpEnergy,
        (4, 100, CurrencySpendSource.PVPEnergy),
        (3, AdsSource.PVPEnergy),
        (703, 10)
    )
    {
        Title = "pvp_energy",
        EmptyText = "pvp_no_energy",
        NextText = "pvp_energy_next",
        AmountText = "pvp_energy_get",
    };

    protected override bool CanWatchVideo => PlayerManager.GetInstance().gameStatsDBModel.todayAdsReward < MaxVideos;
}
