namespace Tolvane.QV.Modes;

/// <summary>
/// Introduces the boss at the beginning of a hunt, with its level, its skills and advice for the player. In the
/// meantime the battle runs at normal speed, even if the player has accelerated it.
/// </summary>
sealed class BossInGameUI : Widget
{
    const double SecondsBeforeOpening = 3;
    const double VisibleSeconds = 8;
    const float TopMargin = 300;
    const float FadeSeconds = 0.3f;

    public BossInGameUI(BossHunterModel boss)
    {
        Anchor = new(0.5f, 0);
        Margin = new(0, TopMargin, 0, 0);
        Width = 780;
        Alpha = 0;
        IsTouchable = false;
        var facts = new Column
        {
            Gap = 14,
            Grow = 1,
            Children =
            [
                new Label(boss.bossName, Style.Large) { ShrinksToFit = true },
                new Stars(boss.curLevel, BossHunterManager.MaxLevel, 40),
            ],
        };
        var header = new Row
        {
            Gap = 24,
            Children = [BossBar.CreateFaceTile(EnemyTemplates.FindFigureName(boss.bossID)!, 150), facts],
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
                        Children = [header, CreateSkills(boss), new Label($"boss_{boss.bossID}_way", Style.Body)],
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
                .. boss.skillList.Select(static skill => new SkillCell(skill.BossIcon, 96)
                {
                    Caption = skill.BossNameKey,
                }),
            ],
        };

    /// <summary>Fades the panel in, and out again after a few seconds.</summary>
    sealed class Appearance(BossInGameUI panel) : Component
    {
        protected override void OnStart() => Run(Show());

        IEnumerator<Wait> Show()
        {
            yield return Wait.Seconds(SecondsBeforeOpening);
            panel.FadeTo(1, FadeSeconds);
            var normalSpeed = ScaleTime(1);
            yield return Wait.Seconds(VisibleSeconds);
            normalSpeed.End();
            panel.FadeTo(0, FadeSeconds).Then(() => panel.Active = false);
        }
    }
}
