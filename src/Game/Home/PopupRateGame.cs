namespace Tolvane.QV.Home;

/// <summary>
/// The popup that asks for a rating of the game. It opens after the player has won the last stage of a zone with all
/// stars. Five stars lead to the store.
/// </summary>
public sealed class PopupRateGame : BasePopup
{
    const int LastStarIndex = 4;
    static readonly string[] msg = ["rate_msg1", "rate_msg1", "rate_msg2", "rate_msg3", "rate_msg4"];
    static readonly Stored<bool> rated = Stored.ForComputer("isShowRating", false);
    static readonly Stored<bool> wasAsked = Stored.ForSession("Show_later", false);

    readonly Image[] imgStar =
    [
        .. Enumerable.Range(0, LastStarIndex + 1).Select(static _ => new Image(Icons.Star, 124)),
    ];
    readonly Label lblAllert = new("", Style.Large);
    int curStar = LastStarIndex;

    public static void Register() =>
        HomePrompts.Register(
            HomePromptPriority.Rating,
            static () => StageWin.MayAskForRating.Value && !rated.Value && !wasAsked.Value,
            static () => PopupManager.Open<PopupRateGame>()
        );

    protected override Widget Build()
    {
        for (var i = 0; i <= LastStarIndex; i++)
        {
            var star = i;
            imgStar[i].Attach(new Tap(() => SelectStar(star)) { ShowsHand = true });
        }
        SelectStar(LastStarIndex);
        return new PopupFrame("rate_title", Close)
        {
            Body = new Column
            {
                Gap = 40,
                CrossAlign = null,
                Children = [new Row { Gap = 16, Children = [.. imgStar] }, lblAllert],
            },
            Buttons =
            [
                new Button("rate_later") { Grow = 1, Clicked = Close },
                new PrimaryButton("rate_send") { Grow = 1, Clicked = RateAction },
            ],
        };
    }

    /// <summary>
    /// Called when the popup opens. Prevents it from opening again before the next start of the game, even if the
    /// player doesn't answer.
    /// </summary>
    protected override void OnStart() => wasAsked.Value = true;

    public void SelectStar(int starIndex)
    {
        curStar = starIndex;
        for (var i = 0; i <= LastStarIndex; i++)
            imgStar[i].Icon = i <= starIndex ? Icons.Star : "ui/star-empty";
        lblAllert.Text = msg[starIndex];
        lblAllert.Values = starIndex < 3 ? ["<color=red>", "</color>"] : ["", ""];
    }

    public void RateAction()
    {
        if (IsClosing)
            return;
        rated.Value = true;
        Publisher.Instance.Report("rate", curStar + 1);
        if (curStar == LastStarIndex)
            Sites.Open("StorePage");
        Close();
        MainController.GetInstance().ShowAlert("thank_you", "rate_thanks", "noto:red-heart");
    }
}
