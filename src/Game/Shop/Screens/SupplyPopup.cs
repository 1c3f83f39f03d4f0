namespace Tolvane.QV.Shop;

/// <summary>More of what a mode costs: for gems, for a video, or in a pack.</summary>
public abstract class SupplyPopup(Supply supply) : BasePopup
{
    protected abstract bool HasVideo { get; }

    protected virtual void VideoWatched() { }

    /// <summary>More has come, and the popup is closed.</summary>
    public Action? Supplied { get; set; }

    protected override Widget Build()
    {
        var (refill, (count, gems, _)) = (supply.Refill, supply.ForGems);
        refill.Update();
        var next = new CountDown(supply.Next, Style.Soft) { Active = !refill.Full };
        if (next.Active)
            next.Left = refill.Left;
        return new PopupFrame(supply.Title, Close)
        {
            // What is in a pack is given by the till.
            Components =
            [
                new PackWatch(bought =>
                {
                    if (bought.packID == supply.Pack.Number)
                        Leave();
                }),
            ],
            Body = new Column
            {
                Gap = 20,
                Across = null,
                Children =
                [
                    new Label(supply.Empty, Style.Body) { Active = refill.Empty },
                    next,
                    Offer(count, new MoneyButton(gems) { Clicked = BuyForGems }),
                    Offer(
                        supply.ForVideo.Count,
                        new VideoButton(supply.ForVideo.Source, "ads_title")
                        {
                            Active = HasVideo,
                            Watched = TakeForVideo,
                        }
                    ),
                    Offer(supply.Pack.Count, new PackButton(supply.Pack.Number)),
                ],
            },
        };
    }

    /// <summary>A line that goes with its button.</summary>
    Well Offer(int count, Button button)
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
                        new Label(supply.Some, Style.Large)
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
        GemQuestion.Spend(supply.Title, supply.ForGems.Gems, supply.ForGems.Use, () => Give(supply.ForGems.Count));

    void TakeForVideo()
    {
        VideoWatched();
        Give(supply.ForVideo.Count);
    }

    bool Give(int count)
    {
        var given = Reward.GiveAndShow([new(supply.Kind, count)], CurrencySource.ExchangeCash);
        Leave();
        return given;
    }

    void Leave()
    {
        Close();
        Supplied?.Invoke();
    }
}
