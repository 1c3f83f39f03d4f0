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

    readonly ServicePrompt card;
    readonly Button[] buttons;
    readonly ProgressBar countDown;
    double secondsWaited;

    ServicePromptView(ServicePrompt card)
    {
        this.card = card;
        buttons =
        [
            .. card
                .Choices.Reverse()
                .Select(choice => new Button("card_" + choice) { Grow = 1, Clicked = () => Choose(choice) }),
        ];
        buttons[^1].Kind = ButtonKind.Primary;
        countDown = new() { Width = 600, Active = card.Seconds > 0 };
    }

    public static void Show(ServicePrompt card) =>
        Scenes.Persistent.Add(
            new Canvas("Card") { SortingOrder = PromptOrder, Children = [new DimOverlay(), CreatePopup(card)] }
        );

    /// <summary>Creates the popup for a prompt without showing it.</summary>
    public static Widget CreatePopup(ServicePrompt card)
    {
        var view = new ServicePromptView(card);
        return new PopupFrame("card_" + card.Kind)
        {
            Components = [view],
            Ribbon = { IsSlate = true },
            Body = new Column
            {
                Gap = 30,
                Children =
                [
                    new Image(icons[card.Kind], 220),
                    new Label(card.Text, Style.Body) { IsLiteral = true, Active = card.Text.Length > 0 },
                    view.countDown,
                ],
            },
            Buttons = [.. view.buttons],
        };
    }

    void Choose(string choice)
    {
        Node.Space?.Destroy();
        card.Choose(choice);
    }

    protected override void OnFrame()
    {
        secondsWaited += Time.RealDeltaSeconds;
        var left = Math.Max(0, card.Seconds - secondsWaited);
        // Only the first choice is delayed, because the others cancel.
        buttons[^1].IsInteractable = left <= 0;
        if (card.Seconds == 0)
            return;
        countDown.Value = (float)(1 - left / card.Seconds);
        countDown.Text.Text = left > 0 ? FormattableString.Invariant($"{Math.Ceiling(left)}") : "";
    }
}
