namespace Tolvane.QV.Data;

/// <summary>Events that notify screens of changes in the player's data.</summary>
public sealed class PlayerEvents
{
    public static PlayerEvents Instance => Singletons.Get<PlayerEvents>();

    /// <summary>
    /// Raised at the end of a frame in which the player's balances, or anything else that a screen with prices shows,
    /// have changed.
    /// </summary>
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
    /// Raises the event <see cref="MoneyChanged"/> at the end of the frame, unless <see cref="DeferMoneyChanged"/>
    /// delays it. Call this method after changes that may leave the balances unchanged, such as a free upgrade.
    /// </summary>
    public void RaiseMoneyChanged() => hasMoneyChanged = true;

    internal void EndFrame()
    {
        if (!hasMoneyChanged || deferrals > 0)
            return;
        hasMoneyChanged = false;
        MoneyChanged.NotifyAll(static handler => handler());
    }

    bool hasMoneyChanged;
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
        }
    }

    public void RaiseItemsChanged() => ItemsChanged.NotifyAll(static handler => handler());

    public void RaiseAlliesChanged() => AlliesChanged.NotifyAll(static handler => handler());

    public void RaiseAccountChanged() => AccountChanged.NotifyAll(static handler => handler());

    public void RaiseQuestProgressed(QuestType step) => QuestProgressed.NotifyAll(handler => handler(step));
}
