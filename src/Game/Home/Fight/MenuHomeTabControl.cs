namespace Tolvane.QV.Home;

/// <summary>The six groups at both sides of the city. What comes later goes into one of them; no entry is added beside them.</summary>
public sealed class MenuHomeTabControl : Component
{
    const float Slide = 0.35f;
    const float Hidden = 200;

    static readonly Stored<bool> seen = Stored.Run("IsLoad", false);

    readonly Column left = Side(
        0,
        new(HomePlace.Gifts, "noto:wrapped-gift", "home_gifts"),
        new(HomePlace.Quests, "noto:scroll", "home_quests"),
        new(HomePlace.Letters, "noto:incoming-envelope", "home_letters")
    );
    readonly Column right = Side(
        1,
        new(HomePlace.Events, "noto:party-popper", "home_events"),
        new(HomePlace.Challenges, "bosses/20-butcher-king", "home_challenges"),
        new(HomePlace.Offers, "noto:label", "home_offers")
    );

    static Column Side(float x, params HomeGroup[] groups) =>
        new()
        {
            Gap = 20,
            IsEven = true,
            Anchor = new(x, 0),
            Margin = new(24, 38, 24, 0),
            Children = Parts.Create<Node>([.. groups]),
        };

    public static Widget Template()
    {
        var menu = new MenuHomeTabControl();
        return new() { Components = [menu], Children = [menu.left, menu.right] };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += Reload;
        Until(() => PlayerEvents.Instance.MoneyChanged -= Reload);
    }

    protected override void OnEnable()
    {
        DailyQuestManager.GetInstance().CopyCounters();
        EachSecond(Reload);
        // It moves only for who comes back to it.
        if (seen.Value)
            SlideIn();
        seen.Value = true;
    }

    protected override void OnDestroy() => seen.Value = false;

    void Reload()
    {
        foreach (var side in (ReadOnlySpan<Column>)[left, right])
        foreach (var group in side.All.OfType<HomeGroup>())
            group.Reload();
    }

    void SlideIn() =>
        Tween
            .Custom(
                Node,
                Slide,
                u =>
                {
                    left.Position = new(Hidden * (u - 1), 0);
                    right.Position = new(Hidden * (1 - u), 0);
                }
            )
            .Eased(Ease.OutCubic)
            .RealTime();
}
