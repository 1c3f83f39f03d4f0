namespace Tolvane.QV.Data;

/// <summary>What the player's state tells open screens, which subscribe here so that the data knows no screen.</summary>
public sealed class PlayerEvents
{
    public static PlayerEvents Instance => Singletons.Get<PlayerEvents>();

    /// <summary>A balance on the currency bar changed.</summary>
    public event Action? MoneyChanged;
    public event Action? ItemsChanged;
    public event Action? AlliesChanged;
    /// <summary>A quest step of this kind may now be claimable.</summary>
    public event Action<QuestType>? QuestProgressed;

    public void RaiseMoneyChanged() => MoneyChanged?.Invoke();
    public void RaiseItemsChanged() => ItemsChanged?.Invoke();
    public void RaiseAlliesChanged() => AlliesChanged?.Invoke();
    public void RaiseQuestProgressed(QuestType step) => QuestProgressed?.Invoke(step);
}
