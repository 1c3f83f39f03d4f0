namespace Tolvane.QV.Rewards;

/// <summary>The base class of the gift calendars, with the button that claims today's gift.</summary>
public abstract class GiftPopup : BasePopup
{
    readonly PrimaryButton lblClaim = new("gift_take_day") { Width = 480, Height = 140 };
    readonly Label tomorrow = new("gift_tomorrow", Style.Body);

    /// <summary>The localisation key of the popup's title.</summary>
    protected abstract string TitleKey { get; }
    protected abstract Widget Body { get; }

    /// <summary>Called when the popup opens. Updates the gifts that <see cref="Body" /> shows.</summary>
    protected abstract void UpdateBody();

    /// <summary>
    /// Whether <see cref="Body" /> contains a custom button for claiming today's gift. If so, the default button is
    /// hidden.
    /// </summary>
    protected virtual bool HasCustomClaimButton => false;

    /// <summary>
    /// Called when the player taps the claim button. Override it to let the player choose a gift first.
    /// </summary>
    protected virtual void ClaimAction() => Claim();

    protected override Widget Build()
    {
        lblClaim.Clicked = ClaimAction;
        return new PopupFrame(TitleKey, Close)
        {
            Body = new Column
            {
                Gap = Style.DefaultGap,
                CrossAlign = null,
                Children =
                [
                    Body,
                    new Widget
                    {
                        Height = 140,
                        Active = !HasCustomClaimButton,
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
        var canClaim = DailyGifts.CanClaim;
        lblClaim.Active = canClaim;
        tomorrow.Active = !canClaim;
        lblClaim.Label.Values = [DailyGifts.NextDayNumber];
        UpdateBody();
    }

    /// <summary>
    /// Claims today's gift, closes the popup and shows the rewards. On days with a choice of gear sets,
    /// <paramref name="setIndex"/> is the chosen one.
    /// </summary>
    protected void Claim(int setIndex = 0)
    {
        var rewards = DailyGifts.Claim(setIndex);
        Close();
        MainController.GetInstance().ShowPopupRewards(rewards);
    }
}
