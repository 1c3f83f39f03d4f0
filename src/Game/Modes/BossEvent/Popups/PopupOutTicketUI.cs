namespace Tolvane.QV.Modes;

/// <summary>The popup that sells tickets for the boss event.</summary>
public sealed class PopupOutTicketUI() : SupplyPopup(Tickets)
{
    /// <summary>The ways to get more tickets.</summary>
    public static readonly SupplyOffer Tickets = new(
        BonusItems.BonusItemType.BossTicket,
        Refill.BossTickets,
        (1, 50, CurrencySpendSource.BossTicket),
        (1, AdsSource.Boss_Ticket),
        (702, 10)
    )
    {
        Title = "reward_boss_ticket",
        EmptyText = "boss_siege_no_tickets",
        NextText = "boss_siege_next_ticket",
        AmountText = "boss_siege_have_tickets",
    };

    /// <summary>
    /// Marks a scene in which the player has watched the video. The next video is available when the home screen opens
    /// again.
    /// </summary>
    sealed class VideoWatchedMarker : Component;

    protected override bool CanWatchVideo => Scenes.Current.Get<VideoWatchedMarker>() is null;

    protected override void OnVideoWatched() => Scenes.Current.Attach(new VideoWatchedMarker());
}
