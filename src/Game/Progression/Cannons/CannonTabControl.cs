namespace Tolvane.QV.Progression;

/// <summary>The cannon page of the upgrade tab. Lists all cannons in the order in which they can be unlocked.</summary>
public sealed class CannonTabControl : Component
{
    readonly CannonCellUI[] listCannonCellUI =
    [
        .. CannonManager.GetInstance().listCannonModel.Select(static cannon => new CannonCellUI(cannon)),
    ];

    public static void Register() =>
        HomeEntries.Register(
            new(HomeSection.Upgrade, Feature.Cannons)
            {
                GetClaimableCount = static () => CannonUpgrade.CanUnlockNextForFree ? 1 : 0,
                CanAffordUpgrade = static () => CannonUpgrade.NextToUnlock is { } next && CannonUpgrade.CanUnlock(next),
            }
        );

    public static Widget Create()
    {
        var tab = new CannonTabControl();
        return new Panel
        {
            Width = 1000,
            Margin = new(0, 0, 0, 48),
            Components = [tab],
            Children =
            [
                new ScrollView
                {
                    Content = new Column
                    {
                        Gap = 16,
                        CrossAlign = null,
                        Children = [new Label("cannon_in_battle", Style.Soft), .. tab.listCannonCellUI],
                    },
                },
            ],
        };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += ReloadListCannon;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= ReloadListCannon);
    }

    protected override void OnEnable() => ReloadListCannon();

    public void ReloadListCannon()
    {
        foreach (var cell in listCannonCellUI)
            cell.ReloadCannon();
    }
}
