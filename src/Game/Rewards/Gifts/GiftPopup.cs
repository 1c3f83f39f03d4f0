namespace Tolvane.QV.Rewards;

/// <summary>A calendar of gifts, with the button that takes today's.</summary>
public abstract class GiftPopup : BasePopup
{
    readonly PrimaryButton lblClaim = new("gift_take_day") { Width = 480, Height = 140 };
    readonly Label tomorrow = new("gift_tomorrow", Style.Body);

    protected abstract string Title { get; }
    protected abstract Widget Body { get; }
    protected abstract void Reload();

    /// <summary>Today's line has a button of its own.</summary>
    protected virtual bool HasOwnButton => false;

    /// <summary>What the button does: some days ask a question first.</summary>
    protected virtual void ClaimAction() => Claim();

    protected override Widget Build()
    {
        lblClaim.Clicked = ClaimAction;
        return new PopupFrame(Title, Close)
        {
            Body = new Column
            {
                Gap = Style.Gap,
                CrossAlign = null,
                Children =
                [
                    Body,
                    new Widget
                    {
                        Height = 140,
                        Active = !HasOwnButton,
                        Children =
                        [
                            new Widget { Anchor = new(0.5f, 0.5f), Children = [lblClaim] },
                            new Column { Gap = 4, Children = [tomorrow] },
                        ],
                    },
                ],
            },
        };
    }

    protected override void OnCreate() => Show();

    void Show()
    {
        var waits = DailyGifts.CanClaim;
        lblClaim.Active = waits;
        tomorrow.Active = !waits;
        lblClaim.Label.Values = [DailyGifts.DayNumber];
        Reload();
    }

    /// <summary>The gift is the player's before it is shown.</summary>
    protected void Claim(int set = 0)
    {
        var given = DailyGifts.Claim(set);
        Close();
        MainController.GetInstance().ShowPopupRewards(given);
    }
}
