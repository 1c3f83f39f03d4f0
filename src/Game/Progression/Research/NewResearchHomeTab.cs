namespace Tolvane.QV.Progression;

/// <summary>The research page of the upgrade tab. It lists the player's perks and leads to new ones.</summary>
public sealed class NewResearchHomeTab : Component
{
    readonly Column listReSearchCell = new() { Gap = 16, CrossAlign = null };
    readonly ScrollView scroll;
    readonly Label none = new("research_none", Style.Large) { Anchor = new(0.5f, 0.4f), Width = 760 };
    readonly PriceButton btnGetPerkSP = new("research_new")
    {
        Kind = ButtonKind.Primary,
        Height = 160,
        Grow = 1,
        Name = TutorialTargets.Research,
    };

    NewResearchHomeTab() => scroll = new() { Content = listReSearchCell };

    public static void Register() =>
        HomeEntries.Register(
            new(HomeSection.Upgrade, Feature.Research)
            {
                CanAffordUpgrade = static () => PerkUpgrade.CanLearn || PerkUpgrade.SuggestedPerk is not null,
            }
        );

    public static Widget Create()
    {
        var tab = new NewResearchHomeTab();
        tab.btnGetPerkSP.Clicked = static () => PopupManager.Open<PopupGetPerkUI>();
        var all = new EntryButton(
            "game:open-book",
            "research_list",
            static () => PopupManager.Open<PopupReSearchSkill>(),
            onCream: true
        )
        {
            Width = 200,
        };
        all.Label.Values = [PerkUpgrade.PerkCount];
        return new Panel
        {
            Width = 1000,
            Margin = new(0, 0, 0, 48),
            Components = [tab],
            Children =
            [
                new Column
                {
                    Gap = 16,
                    CrossAlign = null,
                    MainAlign = 0,
                    Children =
                    [
                        new Widget { Grow = 1, Children = [tab.scroll, tab.none] },
                        new Row { Gap = 24, Children = [all, tab.btnGetPerkSP] },
                    ],
                },
            ],
        };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += ReloadSkill;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= ReloadSkill);
    }

    protected override void OnEnable()
    {
        ReloadSkill();
        if (Rows.FirstOrDefault(static row => row._reSearchSkill == PerkUpgrade.SuggestedPerk) is { } suggestedRow)
            scroll.ScrollIntoView(suggestedRow);
    }

    IEnumerable<ReSearchCellUI> Rows => listReSearchCell.ChildNodes.OfType<ReSearchCellUI>();

    /// <summary>Updates the list. Rows of upgraded perks are kept, because they may still show an animation.</summary>
    public void ReloadSkill()
    {
        var perks = PerkUpgrade.Learned;
        if (!Rows.Select(static row => row._reSearchSkill).SequenceEqual(perks))
        {
            listReSearchCell.DestroyChildrenNow();
            foreach (var perk in perks)
                listReSearchCell.Add(new ReSearchCellUI(perk));
        }
        foreach (var row in Rows)
            row.ReloadUI();
        none.Active = perks.Count == 0;
        btnGetPerkSP.Text = PerkUpgrade.HasLearnedAll ? "max_skill" : "research_new";
        btnGetPerkSP.IsInteractable = !PerkUpgrade.HasLearnedAll;
        var hasPoints = Player.reSearchPoint >= PerkUpgrade.GetLearnPrice();
        var hasVipTokens = Player.goldenStar >= GameConstant.vipTokenUnlockPerk;
        btnGetPerkSP.Prices =
            PerkUpgrade.HasLearnedAll ? []
            : hasPoints || !hasVipTokens ? [new(Icons.Research, MPHelper.FormatGameMoney(PerkUpgrade.GetLearnPrice()))]
            : [new(Icons.Ticket, Numbers.Format(GameConstant.vipTokenUnlockPerk))];
        btnGetPerkSP.IsAffordable = hasPoints || hasVipTokens;
        btnGetPerkSP.BadgeText = PerkUpgrade.CanLearn ? "!" : "";
    }
}
