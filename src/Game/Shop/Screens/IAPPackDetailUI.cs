namespace Tolvane.QV.Shop;

/// <summary>
/// The popup with the contents of a pack. If several packs are offered together, there is a page for each.
/// </summary>
public sealed class IAPPackDetailUI : BasePopup
{
    const float WindowHeight = 470;
    const float CellSize = 124;
    const float DotSize = 20;
    const float ArrowOffset = 96;
    static readonly Color selectedDotColor = "#5F74D6";
    static readonly Color normalDotColor = "#E0C08C";

    readonly PopupFrame frame;
    readonly Carousel pages = new(792) { Height = WindowHeight };
    readonly Row dots = new() { Gap = 16 };
    readonly Grid contents = new()
    {
        Gap = 16,
        StretchesCells = true,
        HasEqualTextSizes = true,
    };
    readonly Label about = new("", Style.Body);
    readonly Label freeWay = new("", Style.Soft);
    readonly Label noAds = new("pack_no_ads_des", Style.Soft);
    readonly Label fullPrice = new("", Style.Soft);
    readonly PackButton btnBuy = new() { Width = 480, Height = 150 };
    readonly ArrowButton btnPrev;
    readonly ArrowButton btnNext;
    IReadOnlyList<InAppModel> packs = [];

    public IAPPackDetailUI()
    {
        btnPrev = new(right: false)
        {
            Anchor = new(0, 0.5f),
            Margin = new(-ArrowOffset, 0, 0, 0),
            Clicked = () => TurnPage(-1),
        };
        btnNext = new()
        {
            Anchor = new(1, 0.5f),
            Margin = new(0, 0, -ArrowOffset, 0),
            Clicked = () => TurnPage(1),
        };
        pages.Changed = ShowPage;
        frame = new("", Close)
        {
            Components =
            [
                new PurchaseWatcher(pack =>
                {
                    if (packs.Contains(pack))
                        Close();
                }),
            ],
            Body = new Column
            {
                Gap = 22,
                CrossAlign = null,
                Children =
                [
                    new Widget { Children = [pages, btnPrev, btnNext] },
                    dots,
                    contents,
                    about,
                    freeWay,
                    noAds,
                    new Label("shop_pay_once", Style.Soft),
                    new Column { Gap = 6, Children = [fullPrice, btnBuy] },
                ],
            },
        };
    }

    protected override Widget Build() => frame;

    /// <summary>Shows one or more packs.</summary>
    /// <param name="firstIndex">The index of the pack to show first.</param>
    public void SetBonusPackData(IReadOnlyList<InAppModel> offeredPacks, int firstIndex = 0)
    {
        packs = offeredPacks;
        foreach (var pack in packs)
        {
            pages.AddPage(new PackWindow(pack, WindowHeight));
            dots.Add(new ColorBox(normalDotColor, DotSize / 2) { Width = DotSize, Height = DotSize });
        }
        dots.Active = btnPrev.Active = btnNext.Active = packs.Count > 1;
        pages.PageIndex = firstIndex;
        ShowPage(firstIndex);
    }

    /// <summary>
    /// Returns the localisation key of a hint that explains how to get a hero or an ally without paying. Returns an
    /// empty string for other kinds of rewards.
    /// </summary>
    internal static string GetFreeHintKey(BonusItems.BonusItemType? rewardKind) =>
        rewardKind switch
        {
            BonusItems.BonusItemType.MainHero => "hero_free_way",
            BonusItems.BonusItemType.AllyHero => "allies_free_way",
            _ => "",
        };

    void TurnPage(int offset) => pages.GoTo((pages.PageIndex + offset + packs.Count) % packs.Count);

    void ShowPage(int page)
    {
        var pack = packs[page];
        frame.Ribbon.TitleLabel.Text = pack.Title;
        for (var i = 0; i < dots.ChildNodes.Count; i++)
            ((ColorBox)dots.ChildNodes[i]).Color = i == page ? selectedDotColor : normalDotColor;
        contents.DestroyChildrenNow();
        foreach (
            var cell in BonusItemUI.CreateCells(
                pack.Contents.OrderByDescending(reward => reward == pack.MainReward),
                CellSize,
                showsNames: true
            )
        )
            contents.Add(cell);
        contents.Active = contents.ChildNodes.Count > 0;
        // Use rows of three for more than four cells, to leave room for the names.
        contents.Columns = contents.ChildNodes.Count > 4 ? 3 : Math.Max(1, contents.ChildNodes.Count);
        about.Text = pack.description;
        // Players who already have the hero get hero cards, so don't announce a new hero.
        about.Active =
            pack.MainReward is not { Kind: BonusItems.BonusItemType.MainHero } hero
            || Owned.GetMainHeroWithId(hero.Id) is null;
        freeWay.Text = GetFreeHintKey(pack.MainReward?.Kind);
        freeWay.Active = freeWay.Text.Length > 0;
        // The first purchase of any pack removes the ads.
        noAds.Active = Player.removeAds == 0 && pack.description != noAds.Text;
        fullPrice.Active = pack.salePecent > 0;
        fullPrice.Text = IAPMoneyController.Instance().GetTarrifWithID(pack.packID).GetDiscountText(pack.salePecent);
        btnBuy.PackId = pack.packID;
    }
}
