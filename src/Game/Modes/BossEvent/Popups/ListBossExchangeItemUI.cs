namespace Tolvane.QV.Modes;

/// <summary>The list of prizes for boss points.</summary>
public sealed class ListBossExchangeItemUI : ScrollView
{
    const int Columns = 3;
    const float PictureSize = 124;

    readonly Grid listItemCell = new()
    {
        Columns = Columns,
        Gap = 14,
        StretchesCells = true,
    };
    readonly Action onExchanged;

    /// <summary>Creates the list.</summary>
    /// <param name="onExchanged">Called after the player has closed the popup for an exchange.</param>
    public ListBossExchangeItemUI(Action onExchanged)
    {
        this.onExchanged = onExchanged;
        Content = listItemCell;
        ReloadListItem();
    }

    void ReloadListItem()
    {
        listItemCell.DestroyChildrenNow();
        foreach (var prize in BossExchange.Prizes)
        {
            if (BossExchange.GetReward(prize).View is not { } view)
                continue;
            var price = new PriceButton("", new Price(Icons.BossPoints, MPHelper.FormatGameMoney(prize.bossPoint)))
            {
                IsAffordable = BossExchange.CanAffordFullPrice(prize),
                Clicked = () => ExchangeAction(prize),
            };
            listItemCell.Add(
                new ShopCell(new BonusItemUI(view, PictureSize) { Anchor = new(0.5f, 0.5f) }, view.Name, price)
            );
        }
    }

    void ExchangeAction(StarRewardModel prize)
    {
        if (!BossExchange.CanAffordFullPrice(prize))
        {
            MainController.GetInstance().ShowAlertAutoHide("", "boss_siege_no_points");
            return;
        }
        var popup = PopupManager.Open<PopupExchangeUI>();
        popup.ShowPopupConfirm(prize);
        popup.Closed += () =>
        {
            ReloadListItem();
            onExchanged();
        };
    }
}
