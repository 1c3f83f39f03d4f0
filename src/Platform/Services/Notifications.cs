namespace Tolvane.QV.Platform;

/// <param name="Data">Comes back to the game when the player opens the notification.</param>
public sealed record Notification(string Title, string Text, TimeSpan Delay, string Data = "", int Id = 0)
{
    public DateTime DueTime { get; internal init; }
}

/// <summary>Stand-in for the device's reminders: it lists what would be shown, and when.</summary>
public sealed class Notifications
{
    readonly List<Notification> pending = [];

    public static Notifications Instance => Singletons.Get<Notifications>();

    public IReadOnlyList<Notification> Pending => pending;

    public void Start(bool cancelPending)
    {
        if (cancelPending)
            pending.Clear();
    }

    public void Schedule(Notification reminder) => pending.Add(reminder with { DueTime = Device.Now + reminder.Delay });

    /// <summary>Shows the list as a card.</summary>
    public void Show() =>
        ServicePrompts.Ask(
            new(
                "notifications",
                string.Join('\n', pending.Select(n => $"{Texts.Localize(n.DueTime)} {n.Title} {n.Text}")),
                "close"
            )
            {
                Answered = _ => { },
            }
        );
}
