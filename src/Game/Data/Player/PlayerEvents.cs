namespace Tolvane.QV.Data;

/// <summary>What the player's state tells open screens, which subscribe here so that the data knows no screen.</summary>
public sealed class PlayerEvents
{
    public static PlayerEvents Instance => Singletons.Get<PlayerEvents>();

    /// <summary>A balance on the currency bar changed.</summary>
    public event Action? MoneyChanged;
    public event Action? ItemsChanged;
    public event Action? AlliesChanged;

    /// <summary>The player signed in or out.</summary>
    public event Action? AccountChanged;

    /// <summary>A quest step of this kind may now be claimable.</summary>
    public event Action<QuestType>? QuestProgressed;

    public void RaiseMoneyChanged()
    {
        if (deferrals == 0)
            MoneyChanged.NotifyAll(static heard => heard());
    }

    int deferrals;

    /// <summary>Balances stay as they are shown until the handle is disposed: for prizes that are given before the player sees them.</summary>
    public IDisposable DeferMoneyChanged() => new MoneyDeferral(this);

    sealed class MoneyDeferral : IDisposable
    {
        PlayerEvents? events;

        public MoneyDeferral(PlayerEvents events)
        {
            this.events = events;
            events.deferrals++;
        }

        public void Dispose()
        {
            if (events is not { } told)
                return;
            events = null;
            told.deferrals--;
            told.RaiseMoneyChanged();
        }
    }

    public void RaiseItemsChanged() => ItemsChanged.NotifyAll(static heard => heard());

    public void RaiseAlliesChanged() => AlliesChanged.NotifyAll(static heard => heard());

    public void RaiseAccountChanged() => AccountChanged.NotifyAll(static heard => heard());

    public void RaiseQuestProgressed(QuestType step) => QuestProgressed.NotifyAll(heard => heard(step));
}
