namespace Tolvane.QV.Progression;

/// <summary>The row of a learned perk on the research page. A click on its icon opens the details.</summary>
public sealed class ReSearchCellUI : UpgradeRow
{
    internal readonly ReSearchSkillModel _reSearchSkill;

    public ReSearchCellUI(ReSearchSkillModel perk)
        : base(
            new SkillCell(perk.Picture, PictureSize)
            {
                Clicked = () => PopupManager.Open<PopupDetailPerkUI>().SetReSearchSkill(perk),
            }
        )
    {
        _reSearchSkill = perk;
        Button.Clicked = Button.HoldAction = UpgradeAction;
        Button.GetPriceAndBalance = () => (PerkUpgrade.GetLevelPrice(perk), Player.reSearchPoint);
        ReloadUI();
    }

    public void ReloadUI()
    {
        var perk = _reSearchSkill;
        Show(
            perk.name,
            perk.Level,
            $"{Texts.Localize(perk.description)} {Emphasize(perk.BonusText)}",
            perk.IsMaxLevel ? "" : perk.FormatBonus(perk.percentUpUpgrade)
        );
        PerkPrices.ShowLevelPrice(Button, perk);
        Button.BadgeText = perk == PerkUpgrade.SuggestedPerk ? "!" : "";
    }

    void UpgradeAction()
    {
        var refusal = PerkUpgrade.LevelUp(_reSearchSkill);
        if (refusal == UpgradeRefusal.None)
            Celebrate();
        else
            HeroUpgrade.ShowRefusal(refusal);
    }
}

static class PerkPrices
{
    /// <summary>Sets the text and the price of a button that buys the perk's next level for research points.</summary>
    public static void ShowLevelPrice(PriceButton button, ReSearchSkillModel perk)
    {
        button.Text = perk.IsMaxLevel ? "max_level" : "upgrade";
        button.IsInteractable = !perk.IsMaxLevel;
        button.Prices = perk.IsMaxLevel
            ? []
            : [new(Icons.Research, MPHelper.FormatGameMoney(PerkUpgrade.GetLevelPrice(perk)))];
        button.IsAffordable = Player.reSearchPoint >= PerkUpgrade.GetLevelPrice(perk);
    }
}
