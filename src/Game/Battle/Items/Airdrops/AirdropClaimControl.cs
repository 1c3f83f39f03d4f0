namespace Tolvane.QV.Battle;

/// <summary>
/// The popup that shows the contents of a supply crate. The player takes the basic items for free, or everything for a
/// video or gems.
/// </summary>
public sealed class AirdropClaimControl : BasePopup
{
    const int MaxVideosPerDay = 7;
    const int GemPrice = 50;
    static readonly string[] crates =
    [
        "flyers/crate-1-common-open",
        "flyers/crate-2-rare-open",
        "flyers/crate-3-epic-open",
        "flyers/crate-4-legendary-open",
    ];

    readonly Row basicItems = new() { Gap = Style.DefaultGap };
    readonly Grid extraItems = new() { Columns = 4, Gap = Style.DefaultGap };
    readonly Image crate = new(null, 400)
    {
        Anchor = new(0.5f, 0),
        Margin = new(0, -470, 0, 0),
        BlocksTouches = false,
    };
    readonly PrimaryButton btnClaim = new("airdrop_crate_only") { Grow = 1 };
    readonly VideoButton btnAds = new(AdsSource.Airdrop_Supply_Claim, "airdrop_take_all") { Height = 128, Grow = 1 };
    readonly MoneyButton btnClaimCash = new(GemPrice, textKey: "airdrop_take_all") { Grow = 1 };
    readonly Image videoIcon = new(Icons.Video, 48) { BlocksTouches = false };
    readonly Label extraLabel = new("airdrop_more", Style.Body);
    PopupFrame frame = null!;
    AirdropData? _airdropData;

    public AirdropClaimControl()
    {
        btnClaim.Clicked = ClaimAction;
        btnAds.Watched = ClaimExtraAction;
        btnClaimCash.Clicked = ClaimExtraCashAction;
    }

    public override void OnBack() => ClaimAction();

    protected override void OnQuit() => ClaimAction();

    protected override Widget Build()
    {
        frame = new("airdrop_title")
        {
            Body = new Column
            {
                Gap = 20,
                CrossAlign = null,
                Children =
                [
                    new Label("airdrop_inside", Style.Body),
                    basicItems,
                    new GroupBox
                    {
                        Children =
                        [
                            new Column
                            {
                                Gap = 16,
                                Children = [new Row { Gap = 12, Children = [videoIcon, extraLabel] }, extraItems],
                            },
                        ],
                    },
                ],
            },
            Buttons = [btnClaim, btnAds, btnClaimCash],
        };
        frame.Add(crate);
        // Draw the crate behind the title.
        crate.SiblingIndex = 0;
        return new()
        {
            Anchor = new(0.5f, 0.5f),
            Margin = new(0, 200, 0, 0),
            Children =
            [
                new Rays("#C558FF70")
                {
                    Width = 1900,
                    Height = 1900,
                    Anchor = new(0.5f, 0),
                    Margin = new(0, -1050, 0, -850),
                },
                frame,
            ],
        };
    }

    /// <summary>Fills the popup with the contents of a new crate.</summary>
    public void ShowAirDrop()
    {
        _airdropData = AirDropManager.GetNewAirDropData();
        ShowPrizes(basicItems, _airdropData.listCurItemModel, 196);
        ShowPrizes(extraItems, _airdropData.listExtraItemModel, 168);
        btnAds.Active = PlayerManager.GetInstance().gameStatsDBModel.todayAdsReward <= MaxVideosPerDay;
        btnClaimCash.Active = !btnAds.Active;
        (videoIcon.Icon, extraLabel.Text) = btnAds.Active
            ? (Icons.Video, "airdrop_more")
            : (Icons.Gems, "airdrop_more_gems");
        frame.Ribbon.TitleLabel.Text = $"airdrop_{(int)_airdropData.rareType}";
        crate.Icon = crates[(int)_airdropData.rareType];
    }

    static void ShowPrizes(Widget container, List<BonusItems> prizes, float size)
    {
        container.DestroyChildrenNow();
        foreach (var prize in BonusItemUI.CreateCells(prizes.Select(Reward.From), size, showsNames: true))
            container.Add(prize);
    }

    /// <summary>Gives the player the basic items.</summary>
    public void ClaimAction() => Claim(withExtraItems: false);

    /// <summary>Gives the player all items. Called when the player has watched the video.</summary>
    public void ClaimExtraAction() => Claim(withExtraItems: true);

    /// <summary>Asks for confirmation, then takes the gems and gives the player all items.</summary>
    public void ClaimExtraCashAction()
    {
        if (_airdropData is not null)
            PurchaseConfirmation.AskToSpendGems(
                "airdrop_title",
                GemPrice,
                CurrencySpendSource.AirdropClaimExtra,
                () => Claim(withExtraItems: true)
            );
    }

    /// <summary>
    /// Gives the player the contents of the supply crate and closes the popup. The items that cost a rewarded video or
    /// gems are included only if <paramref name="withExtraItems"/> is true, but this method doesn't take the gems.
    /// Returns false if the player has already received the contents.
    /// </summary>
    bool Claim(bool withExtraItems)
    {
        if (_airdropData is not { } crate)
            return false;
        _airdropData = null;
        AirDropManager.IsCrateDue.Value = false;
        Reward.Give(crate.listCurItemModel.Select(Reward.From), CurrencySource.Airdrop);
        if (withExtraItems)
            Reward.Give(crate.listExtraItemModel.Select(Reward.From), CurrencySource.AirdropADS);
        SoundManager.PlaySound("Collect reward");
        Close();
        return true;
    }
}
