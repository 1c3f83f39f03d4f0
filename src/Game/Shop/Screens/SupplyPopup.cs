namespace Tolvane.QV.Shop;

/// <summary>The base class of popups that offer more of a resource, for gems, a video or real money.</summary>
public abstract class SupplyPopup(SupplyOffer supply) : BasePopup
{
    readonly Label lblEmpty = new(supply.EmptyText, Style.Body);
    readonly CountDown lblNext = new(supply.NextText, Style.Soft);

    /// <summary>
    /// Whether the player can currently watch a rewarded video to get the resource that this popup sells.
    /// </summary>
    protected abstract bool CanWatchVideo { get; }

    /// <summary>
    /// Called when the player has watched the rewarded video of this popup, before the reward is given.
    /// </summary>
    protected virtual void OnVideoWatched() { }

    /// <summary>
    /// Called when the player has received more of the resource that this popup sells. The popup is already closed.
    /// </summary>
    public Action? ResourceReceived { get; set; }

    protected override void OnEnable() => RunEverySecond(ShowRefill);

    protected override Widget Build()
    {
        var (count, gems, _) = supply.GemOffer;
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
                    lblEmpty,
                    lblNext,
                    CreateOffer(count, new MoneyButton(gems) { Clicked = BuyForGems }),
                    CreateOffer(
                        supply.VideoOffer.Count,
                        new VideoButton(supply.VideoOffer.Source, "ads_title")
                        {
                            Active = CanWatchVideo,
                            Watched = GiveForVideo,
                        }
                    ),
                    CreateOffer(supply.PackOffer.Count, new PackButton(supply.PackOffer.PackId)),
                ],
            },
        };
    }

    /// <summary>Shows whether the player has run out of the resource, and when the next unit arrives.</summary>
    void ShowRefill()
    {
        var refill = supply.Refill;
        refill.Update();
        lblEmpty.Active = refill.IsEmpty;
        lblNext.Active = !refill.IsFull;
        if (lblNext.Active)
            lblNext.SecondsLeft = refill.SecondsLeft;
    }

    /// <summary>
    /// Creates a row with the given amount of the resource that this popup sells, and the button that buys it.
    /// </summary>
    GroupBox CreateOffer(int amount, Button buyButton)
    {
        buyButton.Width = 300;
        buyButton.Height = 112;
        return new()
        {
            Active = buyButton.Active,
            Children =
            [
                new Row
                {
                    Gap = 24,
                    Children =
                    [
                        new BonusItemUI(new Reward(supply.Kind, amount).View, 120),
                        new Label(supply.AmountText, Style.Large)
                        {
                            Values = [amount],
                            Grow = 1,
                            Align = 0,
                        },
                        buyButton,
                    ],
                },
            ],
        };
    }

    void BuyForGems() =>
        PurchaseConfirmation.AskToSpendGems(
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

    /// <summary>
    /// Closes the popup and calls <see cref="ResourceReceived"/>. If the contents of a pack are shown, waits until the
    /// player has closed them, because the next popup would cover them.
    /// </summary>
    void CloseAndNotify()
    {
        Close();
        if (PopupManager.Top is ClaimBonusItemUI contents)
            contents.Closed += ResourceReceived;
        else
            ResourceReceived?.Invoke();
    }
}
