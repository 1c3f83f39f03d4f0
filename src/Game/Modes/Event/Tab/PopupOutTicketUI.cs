namespace Tolvane.QV.Modes;

/// <summary>More tickets for the boss event.</summary>
public sealed class PopupOutTicketUI() : SupplyPopup(Tickets)
{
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

    /// <summary>One video for each visit to the home screen, which this reminds of it.</summary>
    sealed class Watched : Component;

    protected override bool HasVideo => Scenes.Current.Get<Watched>() is null;

    protected override void OnVideoWatched() => Scenes.Current.Attach(new Watched());
}
