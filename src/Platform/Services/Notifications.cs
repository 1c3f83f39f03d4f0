namespace Tolvane.QV.Platform;

/// <summary>A notification that a device shows even if the game isn't running.</summary>
/// <param name="Title">The title, or an empty string for the name of the game.</param>
/// <param name="Delay">The time until the notification appears.</param>
/// <param name="Data">A name for statistics. The game doesn't read it.</param>
/// <param name="Id">Not used. It is 0 for all notifications, so it can't identify them.</param>
public sealed record Notification(string Title, string Text, TimeSpan Delay, string Data = "", int Id = 0)
{
    /// <summary>
    /// The local time at which the notification appears. It is set by <see cref="Notifications.Schedule"/>.
    /// </summary>
    public DateTime DueTime { get; internal init; }
}

/// <summary>A stand-in for the notifications of a device. It only keeps a list of them.</summary>
public sealed class Notifications
{
    readonly List<Notification> pending = [];

    public static Notifications Instance => Singletons.Get<Notifications>();

    public IReadOnlyList<Notification> Pending => pending;

    /// <summary>Starts the service.</summary>
    /// <param name="cancelPending">Whether to remove the notifications that are still scheduled.</param>
    public void Start(bool cancelPending)
    {
        if (cancelPending)
            pending.Clear();
    }

    public void Schedule(Notification notification) =>
        pending.Add(notification with { DueTime = Device.Now + notification.Delay });

    /// <summary>Shows the list of notifications in a popup.</summary>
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
