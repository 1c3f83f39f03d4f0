namespace Tolvane.QV.Rewards;

/// <summary>
/// The popup that offers rewards once, or twice for watching a video. VIPs always get them twice. Players who close it
/// have claimed nothing and can return later.
/// </summary>
public sealed class DoubleClaimUI : BasePopup
{
    const float CellSize = 200;
    const float SmallCellSize = 164;
    const int MaxLargeCells = 3;
    const int DoubleFactor = 2;

    readonly PopupFrame frame;
    readonly Row gifts = new() { Gap = 28 };
    readonly Column extraOffers = new() { Gap = 12 };
    readonly Label about = new("", Style.Body) { Active = false };
    readonly PrimaryButton btnClaim = new("quest_chest_take") { Grow = 1 };
    readonly VideoButton btnX2 = new(AdsSource.Daily_Quest, "quest_chest_double") { Height = 128, Grow = 1 };
    readonly PrimaryButton btnVip = new("claim_double") { Grow = 1 };
    Func<int, IReadOnlyList<RewardView>> claim = static _ => [];

    public DoubleClaimUI()
    {
        btnClaim.Clicked = () => Claim(1);
        btnX2.Watched = () => Claim(DoubleFactor);
        btnVip.Clicked = () => Claim(DoubleFactor);
        btnX2.Active = !Player.IsVip;
        btnVip.Active = Player.IsVip;
        btnClaim.Active = !Player.IsVip;
        frame = new("", Close)
        {
            Body = new Column { Gap = 30, Children = [about, gifts, extraOffers] },
            Buttons = [btnX2, btnClaim, btnVip],
        };
    }

    /// <summary>
    /// The label of the button that claims the doubled rewards, as text or as a localisation key. Change it if only
    /// some of the rewards are doubled.
    /// </summary>
    public string DoubleButtonText
    {
        set => btnX2.Text = btnVip.Text = value;
    }

    protected override Widget Build() => frame;

    public override bool DelaysNewDay => true;

    /// <summary>Opens a popup in which the player can claim rewards, and can double them by watching a video.</summary>
    /// <param name="claimRewards">
    /// Called with the factor, 1 or 2. It must give the rewards and return those to show, or return an empty list if
    /// they were already claimed.
    /// </param>
    /// <param name="description">The text above the rewards.</param>
    /// <param name="source">The offer to report for the video.</param>
    public static DoubleClaimUI OfferRewards(
        AdsSource source,
        string title,
        IEnumerable<Reward> rewards,
        Func<int, IReadOnlyList<RewardView>> claimRewards,
        string description = ""
    )
    {
        var popup = PopupManager.Open<DoubleClaimUI>();
        popup.frame.Ribbon.TitleLabel.Text = title;
        popup.about.Text = description;
        popup.about.Active = description != "";
        popup.claim = claimRewards;
        popup.btnX2.Source = source;
        Reward[] all = [.. rewards];
        foreach (
            var cell in BonusItemUI.CreateCells(
                all,
                all.Length > MaxLargeCells ? SmallCellSize : CellSize,
                showsNames: true
            )
        )
            popup.gifts.Add(cell);
        return popup;
    }

    /// <summary>
    /// Adds a button for buying an even larger reward to the popup, with <paramref name="description"/> below it. The
    /// button must start the purchase itself. Clicking it also closes the popup.
    /// </summary>
    public void AddPurchaseButton(Button button, string description)
    {
        button.Height = 104;
        button.Clicked += Close;
        extraOffers.Add(button);
        extraOffers.Add(new Label(description, Style.Soft) { IsLiteral = true });
    }

    void Claim(int factor)
    {
        var rewards = claim(factor);
        Close();
        MainController.GetInstance().ShowPopupRewards(rewards);
    }
}
