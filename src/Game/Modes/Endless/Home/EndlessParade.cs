namespace Tolvane.QV.Modes;

/// <summary>The picture of the squad and the enemies that walk towards it.</summary>
sealed class EndlessParade : Widget
{
    const float FoeSize = 0.86f;
    const float HeroSize = 1.08f;
    const float LeaderSize = 1.23f;
    static readonly (float X, float Up)[] foes = [(-300, 342), (-150, 296), (0, 342), (150, 296), (300, 342)];

    /// <summary>The horizontal positions of the heroes. The first hero is in the middle.</summary>
    static readonly float[] heroes = [0, -240, 240, -400];

    public EndlessParade()
    {
        Width = 1000;
        Height = 560;
    }

    /// <summary>Shows the current squad and the enemies of the current kilometre.</summary>
    public void Show()
    {
        DestroyChildrenNow();
        int[] cast = [.. EndlessLevelManager.GetEnemyIds(EndlessRun.SavedRun.numbKm)];
        for (var i = 0; i < foes.Length; i++)
        {
            var foe = new FigureView(EnemyTemplates.FindFigureName(cast[i % cast.Length])!, FoeSize)
            {
                Anchor = new(0.5f, 1),
                Margin = new(2 * foes[i].X, 0, 0, foes[i].Up),
            };
            foe.Figure.Play("walk", true, 0.9f + 0.05f * i);
            Add(foe);
        }
        var squad = Squad.Deployed.Take(3).ToArray();
        for (var i = squad.Length - 1; i >= 0; i--)
            Add(
                    new HeroOutGameUI(i == 0 ? LeaderSize : HeroSize)
                    {
                        Anchor = new(0.5f, 1),
                        Margin = new(2 * heroes[i], 0, 0, i == 0 ? 0 : 32),
                    }
                )
                .setHeroData(squad[i]);
    }
}
