namespace Tolvane.QV.Modes;

/// <summary>The popup that explains the skills of bosses.</summary>
public sealed class ListBossSkillUI : BasePopup
{
    const float Icon = 112;

    protected override Widget Build() =>
        new PopupFrame("boss_skill", Close)
        {
            Body = new Column
            {
                Gap = 16,
                CrossAlign = null,
                Children =
                [
                    new Label("boss_select_skill", Style.Soft),
                    .. BossHunterManager.GetInstance().skillList.Select(Cell),
                ],
            },
        };

    static GroupBox Cell(SkillModel skill) =>
        new()
        {
            Padding = new(20, 14),
            Children =
            [
                new Row
                {
                    Gap = 22,
                    Children =
                    [
                        new SkillCell(skill.BossSign, Icon),
                        new Column
                        {
                            Gap = 4,
                            CrossAlign = null,
                            Grow = 1,
                            Children =
                            [
                                new Label(skill.BossName, Style.Large with { Size = 38 }) { Align = 0 },
                                new Label(skill.BossText, Style.Soft) { Align = 0 },
                            ],
                        },
                    ],
                },
            ],
        };
}
