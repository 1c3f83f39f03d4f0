namespace Tolvane.QV.Home;

/// <summary>
/// The buttons of the six groups on both sides of the city. Add a new feature to one of these groups, not as another
/// button.
/// </summary>
public sealed class MenuHomeTabControl : Component
{
    const float SlideSeconds = 0.35f;
    const float HiddenOffset = 200;

    /// <summary>Whether the buttons have been shown during this visit of the home screen.</summary>
    static readonly Stored<bool> wasShown = Stored.ForSession("IsLoad", false);

    readonly Column left = CreateSide(
        0,
        new(HomeSection.Gifts, "noto:wrapped-gift", "home_gifts"),
        new(HomeSection.Quests, "noto:scroll", "home_quests"),
        new(HomeSection.Letters, "noto:incoming-envelope", "home_letters")
    );
    readonly Column right = CreateSide(
        1,
        new(HomeSection.Events, "noto:party-popper", "home_events"),
        new(HomeSection.Challenges, "bosses/20-butcher-king", "home_challenges"),
        new(HomeSection.Offers, "noto:label", "home_offers")
    );

    static Column CreateSide(float x, params HomeGroup[] groups) =>
        new()
        {
            Gap = 20,
            HasEqualTextSizes = true,
            Anchor = new(x, 0),
            Margin = new(24, 38, 24, 0),
            Children = Parts.Create<Node>([.. groups]),
        };

    public static Widget Create()
    {
        var menu = new MenuHomeTabControl();
        return new() { Components = [menu], Children = [menu.left, menu.right] };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += Reload;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= Reload);
    }

    protected override void OnEnable()
    {
        DailyQuestManager.GetInstance().UpdateFromCounters();
        RunEverySecond(Reload);
        // Slide in only if the player returns from another tab.
        if (wasShown.Value)
            SlideIn();
        wasShown.Value = true;
    }

    protected override void OnDestroy() => wasShown.Value = false;

    void Reload()
    {
        foreach (var side in (ReadOnlySpan<Column>)[left, right])
        foreach (var group in side.ChildNodes.OfType<HomeGroup>())
            group.Reload();
    }

    void SlideIn() =>
        Tween
            .Custom(
                Node,
                SlideSeconds,
                u =>
                {
                    left.Position = new(HiddenOffset * (u - 1), 0);
                    right.Position = new(HiddenOffset * (1 - u), 0);
                }
            )
            .Eased(Ease.OutCubic)
            .InRealTime();
}
