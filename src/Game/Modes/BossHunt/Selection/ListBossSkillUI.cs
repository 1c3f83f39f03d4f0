namespace Tolvane.QV.Modes;

/// <summary>The popup that explains the skills of bosses.</summary>
public sealed class ListBossSkillUI : BasePopup
{
    const float IconSize = 112;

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
                    .. BossHunterManager.GetInstance().skillList.Select(CreateCell),
                ],
            },
        };

    static GroupBox CreateCell(SkillModel skill) =>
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
                        new SkillCell(skill.BossIcon, IconSize),
                        new Column
                        {
                            Gap = 4,
                            CrossAlign = null,
                            Grow = 1,
                            Children =
                            [
                                new Label(skill.BossNameKey, Style.Large with { Size = 38 }) { Align = 0 },
                                new Label(skill.BossDescriptionKey, Style.Soft) { Align = 0 },
                            ],
                        },
                    ],
                },
            ],
        };
}
