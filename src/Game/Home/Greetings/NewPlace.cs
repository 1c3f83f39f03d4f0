namespace Tolvane.QV.Home;

/// <summary>
/// The repair drone presents what has opened: all but its button is dark, a few words say what it is for, and a gift is
/// handed over. A tap on the button opens it, and one anywhere else ends the presentation.
/// </summary>
public sealed class NewPlace : Component
{
    const int Above = 110;
    const float Top = 760;

    readonly Widget target;
    readonly Highlight highlight;

    NewPlace(Widget target)
    {
        this.target = target;
        highlight = new(ringed: true, Close);
    }

    /// <summary>One a visit, in the order in which they opened.</summary>
    static Opening? Next =>
        Opens
            .All.Where(static opening =>
                opening.Introduction == Introduction.Drone
                && Opens.IsOpen(opening.Feature)
                && !SeenFeatures.IsIntroduced(opening.Feature)
                && ButtonOf(opening.Feature) is not null
            )
            .MinBy(static opening => opening.Stage);

    /// <summary>A won battle has told the player of the city's taxes, so they come before other places.</summary>
    static bool TaxWaits =>
        Opens.IsOpen(Feature.CityTax)
        && !SeenFeatures.IsIntroduced(Feature.CityTax)
        && ButtonOf(Feature.CityTax) is not null;

    public static void Register()
    {
        Greetings.Register(
            GreetingRank.CityTax,
            static () => TaxWaits,
            static () => Present(Opens.Of(Feature.CityTax))
        );
        Greetings.Register(GreetingRank.Introduction, static () => Next is not null, static () => Introduce(Next!));
    }

    /// <summary>An empty workshop would say little, so the lesson that brings the first recipe presents it.</summary>
    static void Introduce(Opening opening)
    {
        SeenFeatures.Introduce(opening.Feature);
        if (opening.Feature == Feature.Workshop && TutorialCraftControl.IsDue)
            Lesson.Begin(new TutorialCraftControl());
        else
            Present(opening);
    }

    static Widget? ButtonOf(Feature feature) =>
        HomeEntries.Of(feature) is not { IsOpen: true, Place: var place }
            ? null
            : Stage.Find<GameTabbar>()?.ButtonOf(place)
                ?? (Widget?)Array.Find(Stage.FindAll<HomeGroup>(), group => group.Home == place);

    /// <summary>The first thing in a group opens the group.</summary>
    string NameOf(Opening opening) =>
        target is HomeGroup group && HomeEntries.At(group.Home).Count == 1 ? group.Title : opening.Name;

    public static void Present(Opening opening)
    {
        if (ButtonOf(opening.Feature) is not { } button)
            return;
        var gifts = HandOver(opening);
        var presentation = new NewPlace(button);
        Scenes.Current.Add(
            new Canvas("NewPlace")
            {
                SortingOrder = Above,
                Children =
                [
                    new Widget
                    {
                        Components = [presentation],
                        Children = [presentation.highlight, presentation.Panel(opening, gifts)],
                    },
                ],
            }
        );
    }

    /// <summary>Who opens a tab before it is presented finds its gift there.</summary>
    public static void Welcome(Tabbar tab)
    {
        if (
            Opens.All.FirstOrDefault(opening =>
                opening.Gift is not null
                && !SeenFeatures.IsIntroduced(opening.Feature)
                && HomeEntries.Of(opening.Feature) is { IsOpen: true } entry
                && HomeController.TabOf(entry.Place) == tab
            ) is
            { } opening
        )
            MainController.GetInstance().ShowPopupRewards(HandOver(opening), "intro_gift");
    }

    /// <summary>The gift is the player's before it is shown.</summary>
    static IReadOnlyList<RewardView> HandOver(Opening opening)
    {
        SeenFeatures.Introduce(opening.Feature);
        return opening.Gift is { } gift ? Reward.Give([Reward.Of(gift)], CurrencySource.Other) : [];
    }

    Panel Panel(Opening opening, IReadOnlyList<RewardView> gifts)
    {
        var words = new Column
        {
            Gap = 16,
            Across = 0,
            Margin = new(280, 0, 0, 0),
            Children =
            [
                new Label("intro_title", new(52, Palette.TitleGold, true))
                {
                    Values = [Texts.Of(NameOf(opening))],
                    Fits = true,
                    Align = 0,
                },
                new Label(opening.Words, Style.Body with { Size = 38 }) { Align = 0 },
            ],
        };
        if (gifts.Count > 0)
            words.Add(
                new Row
                {
                    Gap = 20,
                    Children =
                    [
                        new Label("intro_gift", Style.Soft with { Size = 34 }),
                        .. gifts.Select(static gift => new BonusItemUI(gift, 116)),
                    ],
                }
            );
        return new()
        {
            Anchor = new(0.5f, 0),
            Margin = new(0, Top, 0, 0),
            Width = 1000,
            Components = [new Tap(Close)],
            Children =
            [
                words,
                new FigureView("pets/01-repair-drone", 3)
                {
                    Anchor = new(0, 0.5f),
                    Width = 260,
                    Height = 330,
                },
            ],
        };
    }

    protected override void OnFrame()
    {
        if (Input.Take(Key.Back) || !target.ActiveInHierarchy || !GreetingQueue.IsQuiet)
            Close();
        else
            highlight.Show(target);
    }

    void Close() => Node.Parent!.Destroy();
}
