namespace Tolvane.QV.Shop;

/// <summary>Everything in a pack, and its neighbours to leaf through.</summary>
public sealed class IAPPackDetailUI : BasePopup
{
    const float WindowHeight = 470;
    const float Cell = 124;
    const float Dot = 20;
    const float Beside = 96;
    const int Columns = 5;
    static readonly Color chosen = "#5F74D6";
    static readonly Color other = "#E0C08C";

    readonly PopupFrame frame;
    readonly Pages pages = new(792) { Height = WindowHeight };
    readonly Row dots = new() { Gap = 16 };
    readonly Grid contents = new()
    {
        Gap = 16,
        Fills = true,
        IsEven = true,
    };
    readonly Label about = new("", Style.Body);
    readonly Label free = new("", Style.Soft);
    readonly Label full = new("", Style.Soft);
    readonly PackButton btnBuy = new() { Width = 480, Height = 150 };
    readonly ArrowButton btnPrev;
    readonly ArrowButton btnNext;
    IReadOnlyList<InAppModel> packs = [];

    public IAPPackDetailUI()
    {
        btnPrev = new(right: false)
        {
            Anchor = new(0, 0.5f),
            Margin = new(-Beside, 0, 0, 0),
            Clicked = () => Turn(-1),
        };
        btnNext = new()
        {
            Anchor = new(1, 0.5f),
            Margin = new(0, 0, -Beside, 0),
            Clicked = () => Turn(1),
        };
        pages.Changed = ShowPage;
        frame = new("", Close)
        {
            Components =
            [
                new PackWatch(pack =>
                {
                    if (packs.Contains(pack))
                        Close();
                }),
            ],
            Body = new Column
            {
                Gap = 22,
                Across = null,
                Children =
                [
                    new Widget { Children = [pages, btnPrev, btnNext] },
                    dots,
                    contents,
                    about,
                    free,
                    new Label("shop_pay_once", Style.Soft),
                    new Column { Gap = 6, Children = [full, btnBuy] },
                ],
            },
        };
    }

    protected override Widget Build() => frame;

    public void SetBonusPackData(IReadOnlyList<InAppModel> shown, int first = 0)
    {
        packs = shown;
        foreach (var pack in packs)
        {
            pages.AddPage(new PackWindow(pack, WindowHeight));
            dots.Add(new Fill(other, Dot / 2) { Width = Dot, Height = Dot });
        }
        dots.Active = btnPrev.Active = btnNext.Active = packs.Count > 1;
        pages.Page = first;
        ShowPage(first);
    }

    /// <summary>How somebody joins without money.</summary>
    internal static string FreeWay(BonusItems.BonusItemType? kind) =>
        kind switch
        {
            BonusItems.BonusItemType.MainHero => "hero_free_way",
            BonusItems.BonusItemType.AllyHero => "allies_free_way",
            _ => "",
        };

    void Turn(int way) => pages.GoTo((pages.Page + way + packs.Count) % packs.Count);

    void ShowPage(int page)
    {
        var pack = packs[page];
        frame.Ribbon.Title.Text = pack.Title;
        for (var i = 0; i < dots.All.Count; i++)
            ((Fill)dots.All[i]).Color = i == page ? chosen : other;
        contents.DestroyChildrenNow();
        foreach (
            var cell in BonusItemUI.Cells(
                pack.Contents.OrderByDescending(reward => reward == pack.Main),
                Cell,
                named: true
            )
        )
            contents.Add(cell);
        contents.Active = contents.All.Count > 0;
        contents.Columns = Math.Clamp(contents.All.Count, 1, Columns);
        about.Text = pack.description;
        free.Text = FreeWay(pack.Main?.Kind);
        free.Active = free.Text.Length > 0;
        full.Active = pack.salePecent > 0;
        full.Text = IAPMoneyController.Instance().GetTarrifWithID(pack.packID).Reduction(pack.salePecent);
        btnBuy.Pack = pack.packID;
    }
}
