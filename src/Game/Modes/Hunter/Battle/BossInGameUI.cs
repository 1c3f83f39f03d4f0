namespace Tolvane.QV.Modes;

/// <summary>
/// Introduces the boss at the beginning of a hunt, with its level, its skills and advice for the player. In the
/// meantime the battle runs at normal speed, even if the player has accelerated it.
/// </summary>
sealed class BossInGameUI : Widget
{
    const double After = 3;
    const double Shown = 8;
    const float Top = 300;
    const float Fade = 0.3f;

    public BossInGameUI(BossHunterModel boss)
    {
        Anchor = new(0.5f, 0);
        Margin = new(0, Top, 0, 0);
        Width = 780;
        Alpha = 0;
        Touchable = false;
        var facts = new Column
        {
            Gap = 14,
            Grow = 1,
            Children =
            [
                new Label(boss.bossName, Style.Large) { ShrinksToFit = true },
                new Stars(boss.curLevel, BossHunterManager.Levels, 40),
            ],
        };
        var who = new Row
        {
            Gap = 24,
            Children = [BossBar.CreateFace(EnemyTemplates.FindFigureName(boss.bossID)!, 150), facts],
        };
        Add(
            new Panel
            {
                Children =
                [
                    new Column
                    {
                        Gap = 14,
                        CrossAlign = null,
                        Children = [who, CreateSkills(boss), new Label($"boss_{boss.bossID}_way", Style.Body)],
                    },
                ],
            }
        );
        Components = [new Appearance(this)];
    }

    static Row CreateSkills(BossHunterModel boss) =>
        new()
        {
            Gap = 70,
            CrossAlign = 0,
            Children =
            [
                .. boss.skillList.Select(static skill => new SkillCell(skill.BossSign, 96)
                {
                    Caption = skill.BossName,
                }),
            ],
        };

    /// <summary>Fades the panel in, and out again after a few seconds.</summary>
    sealed class Appearance(BossInGameUI panel) : Component
    {
        protected override void OnStart() => Run(Show());

        IEnumerator<Wait> Show()
        {
            yield return Wait.Seconds(After);
            panel.FadeTo(1, Fade);
            var usual = ScaleTime(1);
            yield return Wait.Seconds(Shown);
            usual.End();
            panel.FadeTo(0, Fade).Then(() => panel.Active = false);
        }
    }
}
