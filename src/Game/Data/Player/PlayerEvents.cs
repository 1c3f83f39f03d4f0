namespace Tolvane.QV.Data;

/// <summary>Events that notify screens of changes in the player's data.</summary>
public sealed class PlayerEvents
{
    public static PlayerEvents Instance => Singletons.Get<PlayerEvents>();

    /// <summary>Raised when a balance in the currency bar has changed.</summary>
    public event Action? MoneyChanged;

    /// <summary>Raised when the player's items have changed.</summary>
    public event Action? ItemsChanged;

    /// <summary>Raised when the player's allies have changed.</summary>
    public event Action? AlliesChanged;

    /// <summary>Raised when the player has signed in or out.</summary>
    public event Action? AccountChanged;

    /// <summary>Raised when the player may have completed a quest step of the given type.</summary>
    public event Action<QuestType>? QuestProgressed;

    /// <summary>
    /// Raises the event <see cref="MoneyChanged"/>, unless <see cref="DeferMoneyChanged"/> delays it. Call this method
    /// after each change of a balance.
    /// </summary>
    public void RaiseMoneyChanged()
    {
        if (deferrals == 0)
            MoneyChanged.NotifyAll(static handler => handler());
    }

    int deferrals;

    /// <summary>
    /// Delays the event <see cref="MoneyChanged"/> until the returned object is disposed. Use it if a reward is added
    /// to the balance before the player sees it.
    /// </summary>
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
            if (events is not { } owner)
                return;
            events = null;
            owner.deferrals--;
            owner.RaiseMoneyChanged();
        }
    }

    public void RaiseItemsChanged() => ItemsChanged.NotifyAll(static handler => handler());

    public void RaiseAlliesChanged() => AlliesChanged.NotifyAll(static handler => handler());

    public void RaiseAccountChanged() => AccountChanged.NotifyAll(static handler => handler());

    public void RaiseQuestProgressed(QuestType step) => QuestProgressed.NotifyAll(handler => handler(step));
}
