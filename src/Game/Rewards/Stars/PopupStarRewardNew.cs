namespace Tolvane.QV.Rewards;

/// <summary>The gifts for stars, as far as the player can look ahead.</summary>
public sealed class PopupStarRewardNew : BasePopup
{
    const int Least = 8;
    const int Ahead = 3;
    const float Height = 1092;

    readonly Label lblNumbStar = new("", Style.Title with { Size = 56 }) { Literal = true };
    readonly Column contentPanel = new() { Gap = 14, Across = null };
    readonly ScrollView scrollRect;

    public PopupStarRewardNew() =>
        scrollRect = new()
        {
            Content = contentPanel,
            Width = 792,
            Height = Height,
        };

    public static void Register()
    {
        HomeEntries.Register(
            new(HomePlace.Gifts, Feature.StarGifts, static () => MainController.GetInstance().ShowPopupStarReward())
            {
                Ready = static () => StarRewardManager.GetInstance().GetNumbNotifi(),
            }
        );
        MainController.StarsForCards = static hero => StarRewardManager.GetInstance().StarsForCards(hero);
    }

    protected override Widget Build() =>
        new PopupFrame("stars_title", Close)
        {
            Body = new Column
            {
                Gap = 20,
                Children = [new Row { Gap = 10, Children = [new Image(Signs.Star, 64), lblNumbStar] }, scrollRect],
            },
        };

    protected override void OnEnable()
    {
        var stars = GameStageManager.GetInstance().GetTotalStar();
        lblNumbStar.Text = Numbers.Of(stars);
        contentPanel.DestroyChildrenNow();
        foreach (var tier in Tiers())
            contentPanel.Add(new StarRewadCellUI(tier, stars, ReloadData));
        ReloadData();
    }

    /// <summary>To the stars of all stages so far, and a few more.</summary>
    static IEnumerable<StarRewardModel> Tiers()
    {
        var count = Player.Progress * 3 / 5 + Ahead;
        return DesignAsset.Get<StarRewardAssetData>().listStarRewardModel.Take(Math.Max(Least, count));
    }

    void ReloadData()
    {
        var tiers = contentPanel.All;
        if (tiers.Count > 0)
            scrollRect.Reveal(
                (Widget)tiers[Math.Min(StarRewardManager.GetInstance().GetCurrentStarReward(), tiers.Count - 1)]
            );
    }
}
