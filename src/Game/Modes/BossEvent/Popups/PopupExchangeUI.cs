namespace Tolvane.QV.Modes;

/// <summary>The popup in which the player selects the quantity of a prize and buys it with boss points.</summary>
public sealed class PopupExchangeUI : BasePopup
{
    readonly Widget bossExchangeCell = new() { Width = 220, Height = 220 };
    readonly ArrowButton btnPrev = new(right: false);
    readonly ArrowButton btnNext = new();
    readonly Label lblNumbExchange = new("", Style.Number with { Size = 72 }) { Width = 140 };
    readonly Label saleFirstTime = new("boss_siege_half_hint", Style.Soft) { Values = [BossExchange.MaxQuantity] };
    readonly PriceButton btnExchange = new("boss_siege_exchange")
    {
        Kind = ButtonKind.Primary,
        Height = 144,
        Grow = 1,
    };
    readonly PopupFrame frame;
    StarRewardModel curPrizeModel = new();
    int numbExchange;

    public PopupExchangeUI()
    {
        btnPrev.Clicked = PrevAction;
        btnNext.Clicked = NextAction;
        btnExchange.Clicked = ExChangeAction;
        btnPrev.RepeatsWhileHeld = btnNext.RepeatsWhileHeld = true;
        frame = new("", Close)
        {
            Body = new Column
            {
                Gap = 28,
                Children =
                [
                    bossExchangeCell,
                    new Row { Gap = 28, Children = [btnPrev, lblNumbExchange, btnNext] },
                    saleFirstTime,
                ],
            },
            Buttons = [btnExchange],
        };
    }

    protected override Widget Build() => frame;

    /// <summary>Shows a prize with a quantity of 1.</summary>
    public void ShowPopupConfirm(StarRewardModel prize)
    {
        curPrizeModel = prize;
        frame.Ribbon.TitleLabel.Text = BossExchange.GetReward(prize).View?.Name ?? "";
        saleFirstTime.Active = BossExchange.IsFirstExchange;
        Show(1);
    }

    /// <summary>Increases the quantity by 1.</summary>
    public void NextAction() => Show(numbExchange + 1);

    /// <summary>Reduces the quantity by 1.</summary>
    public void PrevAction() => Show(numbExchange - 1);

    void Show(int count)
    {
        numbExchange = Math.Clamp(count, 1, BossExchange.MaxQuantity);
        bossExchangeCell.DestroyChildrenNow();
        bossExchangeCell.Add(new BonusItemUI(BossExchange.GetReward(curPrizeModel, numbExchange).View, 220));
        lblNumbExchange.Text = Numbers.Format(numbExchange);
        btnExchange.Prices =
        [
            new(Icons.BossPoints, MPHelper.FormatGameMoney(BossExchange.GetPrice(curPrizeModel, numbExchange))),
        ];
        btnPrev.IsInteractable = numbExchange > 1;
        btnNext.IsInteractable =
            numbExchange < BossExchange.MaxQuantity
            && BossExchange.GetPrice(curPrizeModel, numbExchange + 1) <= BossPointDBAssetData.GetBossPoint();
    }

    void ExChangeAction()
    {
        if (!IsClosing && BossExchange.Buy(curPrizeModel, numbExchange))
            Close();
    }
}
