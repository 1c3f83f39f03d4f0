namespace Tolvane.QV.Platform;

/// <summary>Puts a card before the player, above everything else.</summary>
public sealed class CardView : Component
{
    const int Above = 10_000;

    static readonly Dictionary<string, Sign> signs = new()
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

    readonly Card card;
    readonly Button[] buttons;
    readonly ProgressBar countDown;
    double waited;

    CardView(Card card)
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

    public static void Show(Card card) =>
        Scenes.Kept.Add(new Canvas("Card") { SortingOrder = Above, Children = [new Dim(), Build(card)] });

    public static Widget Build(Card card)
    {
        var view = new CardView(card);
        return new PopupFrame("card_" + card.Kind)
        {
            Components = [view],
            Ribbon = { Slate = true },
            Body = new Column
            {
                Gap = 30,
                Children =
                [
                    new Image(signs[card.Kind], 220),
                    new Label(card.Text, Style.Body) { Literal = true, Active = card.Text.Length > 0 },
                    view.countDown,
                ],
            },
            Buttons = [.. view.buttons],
        };
    }

    void Choose(string choice)
    {
        Node.InSpace?.Destroy();
        card.Choose(choice);
    }

    /// <summary>The first choice must be waited for; the others give up.</summary>
    protected override void OnFrame()
    {
        waited += Time.RealDelta;
        var left = Math.Max(0, card.Seconds - waited);
        buttons[^1].Interactable = left <= 0;
        if (card.Seconds == 0)
            return;
        countDown.Value = (float)(1 - left / card.Seconds);
        countDown.Text.Text = left > 0 ? FormattableString.Invariant($"{Math.Ceiling(left)}") : "";
    }
}
