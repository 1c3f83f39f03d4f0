namespace Tolvane.QV.Platform;

/// <summary>A question that an outside service puts to the player: an ad, a purchase, a share sheet.</summary>
/// <param name="Kind">Which service asks; also the text term of the title.</param>
/// <param name="Choices">The answers; "card_" and their name are the text terms of the buttons.</param>
public sealed record ServicePrompt(string Kind, string Text, params string[] Choices)
{
    /// <summary>How long the player must wait before he can answer.</summary>
    public int Seconds { get; init; }
    public required Action<string> Answered { private get; init; }
    public bool IsAnswered { get; private set; }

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
/// The cards of all stand-ins. In the window the player answers them; without one the first choice is taken in the
/// next frame, or what a test has set.
/// </summary>
public static class ServicePrompts
{
    public static List<ServicePrompt> Pending { get; } = [];

    /// <summary>Shows a card in the window.</summary>
    public static Action<ServicePrompt>? Presenter { get; set; }

    /// <summary>Answers for the player; null leaves the card open.</summary>
    public static Func<ServicePrompt, string?> AutoAnswer { get; set; } = First;

    static string First(ServicePrompt card) => card.Choices[0];

    internal static void Ask(ServicePrompt card)
    {
        Pending.Add(card);
        if (Presenter is { } show)
            show(card);
        else
            MainThreadDispatcher.Instance.Enqueue(() =>
            {
                if (AutoAnswer(card) is { } choice)
                    card.Choose(choice);
            });
    }

    internal static void Reset()
    {
        Pending.Clear();
        AutoAnswer = First;
    }
}
