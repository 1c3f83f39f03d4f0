namespace Tolvane.QV.Modes;

/// <summary>Offers shortcuts to farther kilometres, with the tokens of the way. None leads back, and the shortest is free.</summary>
public sealed class PopupSkipLevelControl : BasePopup
{
    const int numbLevelSkipNormal = 10;
    const int numbLevelSkipADS = 20;
    const int numbLevelSkipIAP = 50;
    const int First = 2;
    const int Pack = 706;
    const int BigPrice = 50;
    const int SuperPrice = 300;

    /// <summary>Room on the road for the squad's leader, and the frame around it.</summary>
    const float Start = 250,
        Sky = 16,
        Edge = 21,
        Lip = 27,
        RoadWidth = 750;

    readonly Mask road = new();

    static int Km => EndlessRun.Row.numbKm;

    /// <summary>A perk makes all of them longer.</summary>
    static int Target(int length) => length + ReSearchSkillManager.GetInstance().GetLevelSkip();

    /// <summary>The player can ask for it on this part of the road.</summary>
    public static bool IsOffered => Km is >= First and < numbLevelSkipIAP;

    /// <summary>Here the page comes by itself.</summary>
    public static bool ComesAt(int km) => km is First or 10 or 25 or 35;

    public static void Register() =>
        PackServices.Register(
            new(Pack)
            {
                Does = static km =>
                    DevuriEndlessManager.SkipToLevel(
                        Math.Max(Target(numbLevelSkipIAP), int.TryParse(km, out var shown) ? shown : 0)
                    ),
                Sign = "noto:fast-forward-button",
            }
        );

    /// <summary>The battle goes on at the other end as soon as the page is closed, also when the way was paid with money.</summary>
    protected override Widget Build() =>
        new PopupFrame("skip_title", Close)
        {
            Body = new Platform.Frame("ui/cell-rare") { Padding = new(Edge, Edge, Edge, Lip), Children = [road] },
            Components =
            [
                new PackWatch(sold =>
                {
                    if (sold.packID == Pack)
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
            Across = null,
            Along = 0,
            Padding = new(0, Sky, 0, 0),
        };
        if (Km < numbLevelSkipIAP)
            stops.Add(
                new ShortcutStop(
                    Target(numbLevelSkipIAP),
                    isBest: true,
                    Gems(numbLevelSkipIAP, SuperPrice),
                    new PackButton(Pack, choice: static () => Numbers.Of(Target(numbLevelSkipIAP)))
                )
            );
        if (Km < Target(numbLevelSkipADS))
            stops.Add(
                new ShortcutStop(
                    Target(numbLevelSkipADS),
                    isBest: false,
                    Player.IsVip ? Free(numbLevelSkipADS) : Gems(numbLevelSkipADS, BigPrice)
                )
            );
        if (Km < Target(numbLevelSkipNormal))
            stops.Add(new ShortcutStop(Target(numbLevelSkipNormal), isBest: false, Free(numbLevelSkipNormal)));
        road.Height = stops.All.Count * ShortcutStop.Tall + Start + Sky;
        road.Add(
            new Image("scene/field-" + EndlessMode.RoadAt(Km), RoadWidth)
            {
                Height = null,
                Anchor = new(0.5f, 1),
                Solid = false,
            }
        );
        road.Add(stops);
        road.Add(Leader());
    }

    static Row Leader()
    {
        var leader = new HeroOutGameUI(1) { Width = 220, Height = Start };
        if (Squad.Standing.FirstOrDefault() is { } hero)
            leader.setHeroData(hero);
        return new()
        {
            Anchor = new(0.5f, 1),
            Children = [leader, new Label("endless_km", Style.Title) { Values = [Km] }],
        };
    }

    PrimaryButton Free(int length) => new("skip_free") { Height = 104, Clicked = () => Skip(length) };

    MoneyButton Gems(int length, int price) =>
        new(price)
        {
            Height = 96,
            Clicked = () => GemQuestion.Spend("skip_title", price, CurrencySpendSource.SkipLevel, () => Skip(length)),
        };

    /// <summary>Always brings something: who is farther by now is paid the tokens of the way.</summary>
    bool Skip(int length)
    {
        Close();
        DevuriEndlessManager.SkipToLevel(Target(length));
        return true;
    }
}
