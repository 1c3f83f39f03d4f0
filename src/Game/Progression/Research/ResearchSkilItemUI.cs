namespace Tolvane.QV.Progression;

/// <summary>One of the player's perks at work, on the screens of what it helps. Without the perk nothing is there.</summary>
public sealed class ResearchSkilItemUI : Widget
{
    readonly Image imgSkill = new(null, 72) { Solid = false };
    readonly Label lblName = new("research_line", Style.Body) { Fits = true, Align = 0 };
    readonly Label lblDes = new("", Style.Soft) { Fits = true, Align = 0 };

    public ResearchSkilItemUI()
    {
        Active = false;
        Add(
            new Well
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
                                Across = 0,
                                Grow = 1,
                                Children = [lblName, lblDes],
                            },
                        ],
                    },
                ],
            }
        );
    }

    public void Show(ReSearchSkillType type) =>
        Show(ReSearchSkillManager.GetInstance().GetSaveReSearchSkillWithType(type));

    public void Show(ReSearchSkillModel? perk)
    {
        Active = perk is not null;
        if (perk is null)
            return;
        imgSkill.Sign = perk.Picture;
        lblName.Values = [Texts.Of(perk.name), perk.Level];
        lblDes.Text = $"{Texts.Of(perk.description)}  <color=purple>{perk.WrittenBonus}</color>";
    }
}
