namespace Tolvane.QV.Modes;

/// <summary>Offers shortcuts to farther kilometres, with the tokens of the way. None leads back, and the shortest is free.</summary>
public sealed class PopupSkipLevelControl : BasePopup
{
    const int numbLevelSkipNormal = 10;
    const int numbLevelSkipADS = 20;
    const int numbLevelSkipIAP = 50;
    const int FirstOfferKm = 2;
    const int PackId = 706;
    const int BigPrice = 50;
    const int SuperPrice = 300;

    /// <summary>Room on the road for the squad's leader, and the frame around it.</summary>
    const float Start = 250,
        Sky = 16,
        Edge = 21,
        Lip = 27,
        RoadWidth = 750;

    readonly Mask road = new();

    static int CurrentKm => EndlessRun.SavedRun.numbKm;

    /// <summary>A perk makes all of them longer.</summary>
    static int GetTargetKm(int length) => length + ReSearchSkillManager.GetInstance().GetLevelSkip();

    /// <summary>The player can ask for it on this part of the road.</summary>
    public static bool IsOffered => CurrentKm is >= FirstOfferKm and < numbLevelSkipIAP;

    /// <summary>Here the page comes by itself.</summary>
    public static bool OpensAt(int km) => km is FirstOfferKm or 10 or 25 or 35;

    public static void Register() =>
        PackServices.Register(
            new(PackId)
            {
                Apply = static km =>
                    DevuriEndlessManager.SkipToLevel(
                        Math.Max(GetTargetKm(numbLevelSkipIAP), int.TryParse(km, out var shown) ? shown : 0)
                    ),
                Icon = "noto:fast-forward-button",
            }
        );

    /// <summary>The battle goes on at the other end as soon as the page is closed, also when the way was paid with money.</summary>
    protected override Widget Build() =>
        new PopupFrame("skip_title", Close)
        {
            Body = new Platform.Frame("ui/cell-rare") { Padding = new(Edge, Edge, Edge, Lip), Children = [road] },
            Components =
            [
                new PurchaseWatcher(sold =>
                {
                    if (sold.packID == PackId)
                        Close();
                }),
            ],
        };

    public void CheckLevel()
    {
        road.DestroyChildrenNow();
        // The farthest at the upper end of the road.
        var stops = new Column
        {
            CrossAlign = null,
            MainAlign = 0,
            Padding = new(0, Sky, 0, 0),
        };
        if (CurrentKm < numbLevelSkipIAP)
            stops.Add(
                new ShortcutStop(
                    GetTargetKm(numbLevelSkipIAP),
                    isBest: true,
                    CreateGemButton(numbLevelSkipIAP, SuperPrice),
                    new PackButton(PackId, choice: static () => Numbers.Format(GetTargetKm(numbLevelSkipIAP)))
                )
            );
        if (CurrentKm < GetTargetKm(numbLevelSkipADS))
            stops.Add(
                new ShortcutStop(
                    GetTargetKm(numbLevelSkipADS),
                    isBest: false,
                    Player.IsVip ? CreateFreeButton(numbLevelSkipADS) : CreateGemButton(numbLevelSkipADS, BigPrice)
                )
            );
        if (CurrentKm < GetTargetKm(numbLevelSkipNormal))
            stops.Add(
                new ShortcutStop(GetTargetKm(numbLevelSkipNormal), isBest: false, CreateFreeButton(numbLevelSkipNormal))
            );
        road.Height = stops.All.Count * ShortcutStop.StopHeight + Start + Sky;
        road.Add(
            new Image("scene/field-" + EndlessMode.GetRoadName(CurrentKm), RoadWidth)
            {
                Height = null,
                Anchor = new(0.5f, 1),
                BlocksTouches = false,
            }
        );
        road.Add(stops);
        road.Add(CreateLeader());
    }

    static Row CreateLeader()
    {
        var leader = new HeroOutGameUI(1) { Width = 220, Height = Start };
        if (Squad.Deployed.FirstOrDefault() is { } hero)
            leader.setHeroData(hero);
        return new()
        {
            Anchor = new(0.5f, 1),
            Children = [leader, new Label("endless_km", Style.Title) { Values = [CurrentKm] }],
        };
    }

    PrimaryButton CreateFreeButton(int length) => new("skip_free") { Height = 104, Clicked = () => Skip(length) };

    MoneyButton CreateGemButton(int length, int price) =>
        new(price)
        {
            Height = 96,
            Clicked = () =>
                PurchaseConfirmation.SpendGems("skip_title", price, CurrencySpendSource.SkipLevel, () => Skip(length)),
        };

    /// <summary>Always brings something: who is farther by now is paid the tokens of the way.</summary>
    bool Skip(int length)
    {
        Close();
        DevuriEndlessManager.SkipToLevel(GetTargetKm(length));
        return true;
    }
}
