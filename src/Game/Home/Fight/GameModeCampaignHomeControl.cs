namespace Tolvane.QV.Home;

/// <summary>The city and stage that the player fights next, and how far the city is won.</summary>
public sealed class GameModeCampaignHomeControl : Component
{
    readonly Ribbon lblCityName = new() { Anchor = new(0.5f, 0), Margin = new(0, -86, 0, 0), Solid = true };
    readonly Label lblStage = new("", Style.Number) { Literal = true };
    readonly Stars stars = new(size: 54);
    readonly ItemCell reward = new(Signs.Coins, 124) { Rarity = Rarity.Legendary };
    readonly ProgressBar imgCityProgress = new() { Margin = new(28, 0, 92, 0) };
    StagePlace next;

    public static Widget Template()
    {
        var campaign = new GameModeCampaignHomeControl();
        campaign.lblCityName.Add(new Tap(campaign.CampaignAction));
        var play = new PriceButton("home_start") { Kind = ButtonKind.Primary, Width = 444, Height = 170, LetterSize = 72, Clicked = campaign.QuickPlayAction };
        if (RemoteSettingSaveGame.GetInstance().staminaEnable) play.Prices = [new(Signs.Energy, "5")];
        return new Panel
        {
            Width = 940, Height = 404, Anchor = new(0.5f, 1), Margin = new(0, 0, 0, 44), Components = [campaign],
            Children =
            [
                campaign.lblCityName,
                new Column
                {
                    Gap = 24, Across = null, Along = 1,
                    Children =
                    [
                        new Row
                        {
                            Gap = 24,
                            Children =
                            [
                                new Column { Width = 190, Children = [new Label("stage", Style.Body), campaign.lblStage, campaign.stars] },
                                play,
                                new Column { Width = 190, Gap = 8, Children = [new Label("home_reward", Style.Body with { Size = 32 }), campaign.reward] },
                            ],
                        },
                        new Widget { Children = [campaign.imgCityProgress, new Image("noto:trophy", 78) { Anchor = new(1, 0.5f), Margin = new(0, 0, 24, 0), Solid = false }] },
                    ],
                },
            ],
        };
    }

    protected override void OnCreate()
    {
        Texts.Changed += ReloadUI;
        Until(() => Texts.Changed -= ReloadUI);
    }
    protected override void OnEnable() => ReloadUI();
    void ReloadUI()
    {
        next = StagePlace.Next;
        var won = next.Number - next.City * StagePlace.StagesOfCity;
        lblCityName.Title.Text = Game.GetCityName(next.City);
        lblStage.Text = next.ToString();
        stars.Full = GameStageManager.GetInstance().GetGameStage(next.Zone, next.Stage)?.numbStar ?? 0;
        reward.Amount = MPHelper.FormatNumber(next.Coins);
        imgCityProgress.Text.Text = $"{next.Number} / {(next.City + 1) * StagePlace.StagesOfCity}";
        imgCityProgress.Value = (float)won / StagePlace.StagesOfCity;
    }

    public void QuickPlayAction() => next.Prepare();
    /// <summary>There is nothing to see on the map before the first stage.</summary>
    public void CampaignAction()
    {
        if (Player is { zoneID: 1, stageID: 0 }) QuickPlayAction();
        else MainController.GetInstance().ShowPopupCampaignDetail();
    }
}
