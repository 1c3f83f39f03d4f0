namespace Tolvane.QV.Platform;

/// <summary>A question to the player from a service outside the game, such as an ad or a purchase.</summary>
/// <param name="Kind">
/// The kind of question. The localisation key of the title is "card_" followed by this value.
/// </param>
/// <param name="Text">The text below the title, or an empty string.</param>
/// <param name="Choices">
/// The possible answers. The localisation keys of the buttons are "card_" followed by these values.
/// </param>
public sealed record ServicePrompt(string Kind, string Text, params string[] Choices)
{
    /// <summary>
    /// The number of seconds that the player must wait before the first answer can be selected. The other answers are
    /// available immediately.
    /// </summary>
    public int DelaySeconds { get; init; }

    /// <summary>Called with the answer that the player has selected, which is one of <see cref="Choices"/>.</summary>
    public required Action<string> Answered { private get; init; }
    public bool IsAnswered { get; private set; }

    /// <summary>
    /// Answers the question with one of its <see cref="Choices"/> and notifies the service that asked. Does nothing if
    /// the question has already been answered.
    /// </summary>
    public void Choose(string choice)
    {
        if (IsAnswered)
            return;
        IsAnswered = true;
        ServicePrompts.Pending.Remove(this);
        Answered(choice);
    }
}

/// <summary>
/// The open questions of all stand-ins for services. Without a window, the first answer is selected automatically in
/// the next frame. Tests can change that with <see cref="AutoAnswer"/>.
/// </summary>
public static class ServicePrompts
{
    public static List<ServicePrompt> Pending { get; } = [];

    /// <summary>The function that shows a question to the player, or null if the game has no window.</summary>
    public static Action<ServicePrompt>? Presenter { get; set; }

    /// <summary>
    /// The function that selects an answer if the game has no window. If it returns null, the question remains open.
    /// </summary>
    public static Func<ServicePrompt, string?> AutoAnswer { get; set; } = PickFirstChoice;

    static string PickFirstChoice(ServicePrompt prompt) => prompt.Choices[0];

    internal static void Ask(ServicePrompt prompt)
    {
        Pending.Add(prompt);
        if (Presenter is { } show)
            show(prompt);
        else
            MainThreadDispatcher.Instance.Enqueue(() =>
            {
                if (AutoAnswer(prompt) is { } choice)
                    prompt.Choose(choice);
            });
    }

    internal static void Reset()
    {
        Pending.Clear();
        AutoAnswer = PickFirstChoice;
    }
}
