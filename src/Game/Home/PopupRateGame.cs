namespace Tolvane.QV.Home;

/// <summary>Asks a player who has just won a zone without a scratch how he likes the game. Five stars lead to the store.</summary>
public sealed class PopupRateGame : BasePopup
{
    const int Best = 4;
    static readonly string[] msg = ["rate_msg1", "rate_msg1", "rate_msg2", "rate_msg3", "rate_msg4"];
    static readonly Stored<bool> rated = Stored.Computer("isShowRating", false);
    static readonly Stored<bool> later = Stored.Run("Show_later", false);

    readonly Image[] imgStar = [.. Enumerable.Range(0, Best + 1).Select(static _ => new Image(Signs.Star, 124))];
    readonly Label lblAllert = new("", Style.Large);
    int curStar = Best;

    public static void Register() =>
        Greetings.Register(
            GreetingRank.Rating,
            static () => StageWin.Happy.Value && !rated.Value && !later.Value,
            static () => PopupManager.Open<PopupRateGame>()
        );

    protected override Widget Build()
    {
        for (var i = 0; i <= Best; i++)
        {
            var star = i;
            imgStar[i].Attach(new Tap(() => SelectStar(star)));
        }
        SelectStar(Best);
        return new PopupFrame("rate_title", Close)
        {
            Body = new Column
            {
                Gap = 40,
                Across = null,
                Children = [new Row { Gap = 16, Children = [.. imgStar] }, lblAllert],
            },
            Buttons =
            [
                new Button("rate_later") { Grow = 1, Clicked = Close },
                new PrimaryButton("rate_send") { Grow = 1, Clicked = RateAction },
            ],
        };
    }

    /// <summary>Whoever leaves without an answer is not asked again before the game's next start.</summary>
    protected override void OnStart() => later.Value = true;

    public void SelectStar(int star)
    {
        curStar = star;
        for (var i = 0; i <= Best; i++)
            imgStar[i].Sign = i <= star ? Signs.Star : "ui/star-empty";
        lblAllert.Text = msg[star];
        lblAllert.Values = star < 3 ? ["<color=red>", "</color>"] : ["", ""];
    }

    public void RateAction()
    {
        if (Closing)
            return;
        rated.Value = true;
        Publisher.Instance.Report("rate", curStar + 1);
        if (curStar == Best)
            Sites.Open("StorePage");
        Close();
        MainController.GetInstance().ShowAlert("thank_you", "rate_thanks", "noto:red-heart");
    }
}
