namespace Tolvane.QV.Progression;

/// <summary>The cannons' page of the upgrade tab: all of them in the order in which they are built.</summary>
public sealed class CannonTabControl : Component
{
    readonly CannonCellUI[] listCannonCellUI =
    [
        .. CannonManager.GetInstance().listCannonModel.Select(static cannon => new CannonCellUI(cannon)),
    ];

    public static void Register() =>
        HomeEntries.Register(
            new(HomePlace.Upgrade, Feature.Cannons) { Ready = static () => CannonUpgrade.GiftWaits ? 1 : 0 }
        );

    public static Widget Template()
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
                        Across = null,
                        Children = [new Label("cannon_in_battle", Style.Soft), .. tab.listCannonCellUI],
                    },
                },
            ],
        };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += ReloadListCannon;
        Until(() => PlayerEvents.Instance.MoneyChanged -= ReloadListCannon);
    }

    protected override void OnEnable() => ReloadListCannon();

    public void ReloadListCannon()
    {
        foreach (var cell in listCannonCellUI)
            cell.ReloadCannon();
    }
}
