namespace Tolvane.QV.Pvp;

/// <summary>More energy for the arena.</summary>
public sealed class PvpPopupEnergyUI() : SupplyPopup(Energy)
{
    const int MostVideos = 10;

    public static readonly Supply Energy = new(
        BonusItems.BonusItemType.PVPEnergy,
        Refill.PvpEnergy,
        (4, 100, CurrencySpendSource.PVPEnergy),
        (3, AdsSource.PVPEnergy),
        (703, 10)
    )
    {
        Title = "pvp_energy",
        Empty = "pvp_no_energy",
        Next = "pvp_energy_next",
        Some = "pvp_energy_get",
    };

    protected override bool HasVideo => PlayerManager.GetInstance().gameStatsDBModel.todayAdsReward < MostVideos;
}
