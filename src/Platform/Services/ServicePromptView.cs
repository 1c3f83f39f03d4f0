namespace Tolvane.QV.Platform;

/// <summary>Shows a <see cref="ServicePrompt"/> in a popup above everything else.</summary>
public sealed class ServicePromptView : Component
{
    const int PromptOrder = 10_000;

    static readonly Dictionary<string, Icon> icons = new()
    {
        ["ad_video"] = "noto:clapper-board",
        ["ad_interstitial"] = "noto:television",
        ["purchase"] = "noto:shopping-cart",
        ["renewal"] = "noto:shopping-cart",
        ["share"] = "noto:outbox-tray",
        ["game_services"] = "noto:video-game",
        ["leaderboard"] = "noto:trophy",
        ["notifications"] = "noto:bell",
    };

    readonly ServicePrompt prompt;
    readonly Button[] buttons;
    readonly ProgressBar countDown;
    double secondsWaited;

    ServicePromptView(ServicePrompt prompt)
    {
        this.prompt = prompt;
        buttons =
        [
            .. prompt
                .Choices.Reverse()
                .Select(choice => new Button("card_" + choice) { Grow = 1, Clicked = () => Choose(choice) }),
        ];
        buttons[^1].Kind = ButtonKind.Primary;
        countDown = new() { Width = 600, Active = prompt.DelaySeconds > 0 };
    }

    public static void Show(ServicePrompt prompt) =>
        Scenes.PersistentRoot.Add(
            new Canvas("Card") { SortingOrder = PromptOrder, Children = [new DimOverlay(), CreatePopup(prompt)] }
        );

    /// <summary>
    /// Creates the popup that shows the given question and its possible answers, but doesn't open it.
    /// </summary>
    public static Widget CreatePopup(ServicePrompt prompt)
    {
        var view = new ServicePromptView(prompt);
        return new PopupFrame("card_" + prompt.Kind)
        {
            Components = [view],
            Ribbon = { IsGrey = true },
            Body = new Column
            {
                Gap = 30,
                Children =
                [
                    new Image(icons[prompt.Kind], 220),
                    new Label(prompt.Text, Style.Body) { IsLiteral = true, Active = prompt.Text.Length > 0 },
                    view.countDown,
                ],
            },
            Buttons = [.. view.buttons],
        };
    }

    void Choose(string choice)
    {
        Node.Space?.Destroy();
        prompt.Choose(choice);
    }

    protected override void OnFrame()
    {
        secondsWaited += Time.RealDeltaSeconds;
        var secondsLeft = Math.Max(0, prompt.DelaySeconds - secondsWaited);
        // Only the first choice is delayed, because the others cancel.
        buttons[^1].IsInteractable = secondsLeft <= 0;
        if (prompt.DelaySeconds == 0)
            return;
        // At the end of a video, a click on "Skip" would only lose the reward.
        foreach (var button in buttons[..^1])
            button.Active = secondsLeft > 0;
        countDown.Value = (float)(1 - secondsLeft / prompt.DelaySeconds);
        countDown.Label.Text = secondsLeft > 0 ? FormattableString.Invariant($"{Math.Ceiling(secondsLeft)}") : "";
    }
}
