namespace Tolvane.QV.Progression;

/// <summary>
/// A panel with one of the player's perks, for screens of things that the perk improves. It is hidden if the player
/// doesn't have the perk.
/// </summary>
public sealed class ResearchSkilItemUI : Widget
{
    readonly Image imgSkill = new(null, 72) { BlocksTouches = false };
    readonly Label lblName = new("research_line", Style.Body) { ShrinksToFit = true, Align = 0 };
    readonly Label lblDes = new("", Style.Soft) { ShrinksToFit = true, Align = 0 };

    public ResearchSkilItemUI()
    {
        Active = false;
        Add(
            new GroupBox
            {
                Padding = new(24, 12),
                Children =
                [
                    new Row
                    {
                        Gap = 20,
                        Children =
                        [
                            imgSkill,
                            new Column
                            {
                                CrossAlign = 0,
                                Grow = 1,
                                Children = [lblName, lblDes],
                            },
                        ],
                    },
                ],
            }
        );
    }

    /// <summary>
    /// Shows the player's perk of the given type, or hides the panel if the player hasn't learned it.
    /// </summary>
    public void Show(ReSearchSkillType perkType) =>
        Show(ReSearchSkillManager.GetInstance().GetSaveReSearchSkillWithType(perkType));

    public void Show(ReSearchSkillModel? perk)
    {
        Active = perk is not null;
        if (perk is null)
            return;
        imgSkill.Icon = perk.Picture;
        lblName.Values = [Texts.Localize(perk.name), perk.Level];
        lblDes.Text = $"{Texts.Localize(perk.description)}  <color=purple>{perk.BonusText}</color>";
    }
}
