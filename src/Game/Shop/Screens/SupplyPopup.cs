namespace Tolvane.QV.Shop;

/// <summary>The base class of popups that offer more of a resource, for gems, a video or real money.</summary>
public abstract class SupplyPopup(SupplyOffer supply) : BasePopup
{
    /// <summary>Whether the player can watch a video for the resource now.</summary>
    protected abstract bool HasVideo { get; }

    /// <summary>Called when the player has watched the video, before the resource is given.</summary>
    protected virtual void OnVideoWatched() { }

    /// <summary>Called after the player has got more of the resource and the popup is closed.</summary>
    public Action? Supplied { get; set; }

    protected override Widget Build()
    {
        var (refill, (count, gems, _)) = (supply.Refill, supply.GemOffer);
        refill.Update();
        var countDown = new CountDown(supply.NextText, Style.Soft) { Active = !refill.IsFull };
        if (countDown.Active)
            countDown.SecondsLeft = refill.SecondsLeft;
        return new PopupFrame(supply.Title, Close)
        {
            // The contents of the pack are given by IAPMoneyController, so only close the popup.
            Components =
            [
                new PurchaseWatcher(pack =>
                {
                    if (pack.packID == supply.PackOffer.PackId)
                        CloseAndNotify();
                }),
            ],
            Body = new Column
            {
                Gap = 20,
                CrossAlign = null,
                Children =
                [
                    new Label(supply.EmptyText, Style.Body) { Active = refill.IsEmpty },
                    countDown,
                    CreateOffer(count, new MoneyButton(gems) { Clicked = BuyForGems }),
                    CreateOffer(
                        supply.VideoOffer.Count,
                        new VideoButton(supply.VideoOffer.Source, "ads_title")
                        {
                            Active = HasVideo,
                            Watched = GiveForVideo,
                        }
                    ),
                    CreateOffer(supply.PackOffer.Count, new PackButton(supply.PackOffer.PackId)),
                ],
            },
        };
    }

    /// <summary>Returns a row with an amount of the resource and the button that buys it.</summary>
    GroupBox CreateOffer(int count, Button button)
    {
        button.Width = 300;
        button.Height = 112;
        return new()
        {
            Active = button.Active,
            Children =
            [
                new Row
                {
                    Gap = 24,
                    Children =
                    [
                        new BonusItemUI(new Reward(supply.Kind, count).View, 120),
                        new Label(supply.AmountText, Style.Large)
                        {
                            Values = [count],
                            Grow = 1,
                            Align = 0,
                        },
                        button,
                    ],
                },
            ],
        };
    }

    void BuyForGems() =>
        PurchaseConfirmation.SpendGems(
            supply.Title,
            supply.GemOffer.Gems,
            supply.GemOffer.Use,
            () => Give(supply.GemOffer.Count)
        );

    void GiveForVideo()
    {
        OnVideoWatched();
        Give(supply.VideoOffer.Count);
    }

    bool Give(int count)
    {
        var isGiven = Reward.GiveAndShow([new(supply.Kind, count)], CurrencySource.ExchangeCash);
        CloseAndNotify();
        return isGiven;
    }

    void CloseAndNotify()
    {
        Close();
        Supplied?.Invoke();
    }
}
