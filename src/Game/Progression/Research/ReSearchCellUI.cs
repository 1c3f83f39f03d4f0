namespace Tolvane.QV.Progression;

/// <summary>An owned perk on the research page. Its picture tells all about it.</summary>
public sealed class ReSearchCellUI : UpgradeRow
{
    internal readonly ReSearchSkillModel _reSearchSkill;

    public ReSearchCellUI(ReSearchSkillModel perk)
        : base(
            new SkillCell(perk.Picture, Side)
            {
                Clicked = () => PopupManager.Open<PopupDetailPerkUI>().SetReSearchSkill(perk),
            }
        )
    {
        _reSearchSkill = perk;
        Button.Clicked = Button.Holding = UpgradeAction;
        Button.Cost = () => (PerkUpgrade.RaisePrice(perk), Player.reSearchPoint);
        ReloadUI();
    }

    public void ReloadUI()
    {
        var perk = _reSearchSkill;
        Show(
            perk.name,
            perk.Level,
            $"{Texts.Of(perk.description)} {Strong(perk.WrittenBonus)}",
            perk.IsFull ? "" : perk.Written(perk.percentUpUpgrade)
        );
        PerkPrices.ShowPoints(Button, perk);
    }

    void UpgradeAction()
    {
        var refusal = PerkUpgrade.Raise(_reSearchSkill);
        if (refusal == Refusal.None)
            Celebrate();
        else
            HeroUpgrade.Explain(refusal);
    }
}

static class PerkPrices
{
    /// <summary>What the next level costs in research points.</summary>
    public static void ShowPoints(PriceButton button, ReSearchSkillModel perk)
    {
        button.Text = perk.IsFull ? "max_level" : "upgrade";
        button.Interactable = !perk.IsFull;
        button.Prices = perk.IsFull
            ? []
            : [new(Signs.Research, MPHelper.FormatGameMoney(PerkUpgrade.RaisePrice(perk)))];
        button.Affordable = Player.reSearchPoint >= PerkUpgrade.RaisePrice(perk);
    }
}
