namespace Tolvane.QV.Rewards;

/// <summary>
/// The popup with the gifts for stars. It lists the tiers that the player can reach now, and a few more.
/// </summary>
public sealed class PopupStarRewardNew : BasePopup
{
    const int MinTiers = 8;
    const int TiersAhead = 3;
    const float Height = 1092;

    readonly Label lblNumbStar = new("", Style.Title with { Size = 56 }) { IsLiteral = true };
    readonly Column contentPanel = new() { Gap = 14, CrossAlign = null };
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
            new(HomeSection.Gifts, Feature.StarGifts, static () => MainController.GetInstance().ShowPopupStarReward())
            {
                GetClaimableCount = static () => StarRewardManager.GetInstance().GetClaimableCount(),
            }
        );
        MainController.GetStarsForNextCards = static hero => StarRewardManager.GetInstance().FindStarsForCards(hero);
    }

    protected override Widget Build() =>
        new PopupFrame("stars_title", Close)
        {
            Body = new Column
            {
                Gap = 20,
                Children = [new Row { Gap = 10, Children = [new Image(Icons.Star, 64), lblNumbStar] }, scrollRect],
            },
        };

    protected override void OnEnable()
    {
        var stars = GameStageManager.GetInstance().GetTotalStar();
        lblNumbStar.Text = Numbers.Format(stars);
        contentPanel.DestroyChildrenNow();
        foreach (var tier in GetListedTiers())
            contentPanel.Add(new StarRewadCellUI(tier, stars, ReloadData));
        ReloadData();
    }

    /// <summary>
    /// Returns the tiers of star rewards that the popup lists. These are the ones that the player can reach in the
    /// stages won so far, and a few more.
    /// </summary>
    static IEnumerable<StarRewardModel> GetListedTiers()
    {
        var count = Player.StagesWon * 3 / 5 + TiersAhead;
        return DesignAsset.Get<StarRewardAssetData>().listStarRewardModel.Take(Math.Max(MinTiers, count));
    }

    void ReloadData()
    {
        var tiers = contentPanel.ChildNodes;
        if (tiers.Count > 0)
            scrollRect.ScrollIntoView(
                (Widget)tiers[Math.Min(StarRewardManager.GetInstance().GetCurrentStarReward(), tiers.Count - 1)]
            );
    }
}
