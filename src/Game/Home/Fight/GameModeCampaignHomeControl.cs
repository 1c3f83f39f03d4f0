namespace Tolvane.QV.Home;

/// <summary>The panel with the next stage of the campaign and the progress in its city.</summary>
public sealed class GameModeCampaignHomeControl : Component
{
    readonly Ribbon lblCityName = new()
    {
        Anchor = new(0.5f, 0),
        Margin = new(0, -138, 0, 0),
        BlocksTouches = true,
    };
    readonly Label lblStage = new("", Style.Number with { Size = 72 }) { IsLiteral = true, ShrinksToFit = true };
    readonly Stars stars = new(size: 48);
    readonly ItemCell reward = new(Icons.Coins, 122);
    readonly ProgressBar imgCityProgress = new() { Grow = 1 };
    readonly IconButton btnMap = new("noto:world-map") { Width = 100, Height = 100 };
    StageId next;

    public static Widget Create()
    {
        var campaign = new GameModeCampaignHomeControl();
        var hasMap = Features.IsUnlocked(Feature.Map);
        if (hasMap)
            campaign.lblCityName.Add(new Tap(campaign.CampaignAction) { ShowsHand = true });
        var play = new PriceButton("home_start")
        {
            Kind = ButtonKind.Primary,
            Width = 444,
            Height = 170,
            TextSize = 72,
            Clicked = campaign.QuickPlayAction,
        };
        play.Prices = Stamina.BattlePrice;
        var captionStyle = Style.Body with { Size = 32 };
        campaign.btnMap.Clicked = campaign.CampaignAction;
        campaign.btnMap.Active = hasMap;
        return new Panel
        {
            Width = 940,
            Height = 404,
            Padding = new(34, 84, 42, 28),
            Anchor = new(0.5f, 1),
            Margin = new(0, 0, 0, 44),
            Components = [campaign, new PurchaseWatcher(_ => campaign.ReloadUI())],
            Children =
            [
                campaign.lblCityName,
                new Column
                {
                    Gap = 22,
                    CrossAlign = null,
                    MainAlign = 0,
                    Children =
                    [
                        new Row
                        {
                            Gap = 24,
                            Height = 170,
                            Children =
                            [
                                new Column
                                {
                                    Width = 190,
                                    Height = 170,
                                    MainAlign = 0,
                                    Children = [new Label("stage", captionStyle), campaign.lblStage, campaign.stars],
                                },
                                play,
                                new Column
                                {
                                    Width = 190,
                                    Height = 170,
                                    MainAlign = 0,
                                    Gap = 4,
                                    Children = [new Label("home_reward", captionStyle), campaign.reward],
                                },
                            ],
                        },
                        new Row
                        {
                            Gap = 22,
                            Height = 100,
                            Children = [campaign.btnMap, campaign.imgCityProgress],
                        },
                    ],
                },
            ],
        };
    }

    protected override void OnCreate()
    {
        Texts.LanguageChanged += ReloadUI;
        AddCleanup(() => Texts.LanguageChanged -= ReloadUI);
    }

    protected override void OnEnable() => ReloadUI();

    void ReloadUI()
    {
        next = StageId.NextToPlay;
        var won = Player.StagesWon - next.CityIndex * StageId.StagesPerCity;
        lblCityName.TitleLabel.Text = Game.GetCityName(next.CityIndex);
        lblStage.Text = next.ToString();
        stars.Filled = GameStageManager.GetInstance().GetGameStage(next.Zone, next.Stage)?.numbStar ?? 0;
        reward.Amount = MPHelper.FormatGameMoney(BattlePayout.GetStageCoins(next));
        imgCityProgress.Label.Text = "home_stages_won";
        imgCityProgress.Label.Values = [won, StageId.StagesPerCity];
        imgCityProgress.Value = (float)won / StageId.StagesPerCity;
        UpdateMapBadge();
    }

    void UpdateMapBadge() => btnMap.BadgeText = ZoneChests.BadgeText;

    /// <summary>Opens the popup to start the next stage.</summary>
    public void QuickPlayAction() => next.OpenBattlePopup();

    /// <summary>
    /// Opens the world map. Before the first win the map is empty, so this opens the popup to start the first stage
    /// instead.
    /// </summary>
    public void CampaignAction()
    {
        if (Player is { zoneID: 1, stageID: 0 })
            QuickPlayAction();
        else
        {
            MainController.GetInstance().ShowPopupCampaignDetail();
            PopupManager.Top!.Closed += UpdateMapBadge;
        }
    }
}
