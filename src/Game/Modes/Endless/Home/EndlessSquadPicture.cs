namespace Tolvane.QV.Modes;

/// <summary>The picture of the squad and the enemies that walk towards it.</summary>
sealed class EndlessSquadPicture : Widget
{
    const float EnemyScale = 0.86f;
    const float HeroScale = 1.08f;
    const float LeaderScale = 1.23f;
    static readonly (float X, float Bottom)[] enemyPositions =
    [
        (-300, 342),
        (-150, 296),
        (0, 342),
        (150, 296),
        (300, 342),
    ];

    /// <summary>The horizontal positions of the heroes. The first hero is in the middle.</summary>
    static readonly float[] heroPositions = [0, -240, 240, -400];

    public EndlessSquadPicture()
    {
        Width = 1000;
        Height = 560;
    }

    /// <summary>
    /// Shows the player's current squad and the enemies of the kilometre that the player has reached.
    /// </summary>
    public void Show()
    {
        DestroyChildrenNow();
        int[] enemyIds = [.. EndlessLevelManager.GetEnemyIds(EndlessRun.SavedRun.numbKm)];
        for (var i = 0; i < enemyPositions.Length; i++)
        {
            var enemy = new FigureView(EnemyTemplates.FindFigureName(enemyIds[i % enemyIds.Length])!, EnemyScale)
            {
                Anchor = new(0.5f, 1),
                Margin = new(2 * enemyPositions[i].X, 0, 0, enemyPositions[i].Bottom),
            };
            enemy.Figure.Play("walk", true, 0.9f + 0.05f * i);
            Add(enemy);
        }
        var squad = Squad.Members.Take(3).ToArray();
        for (var i = squad.Length - 1; i >= 0; i--)
            Add(
                    new HeroOutGameUI(i == 0 ? LeaderScale : HeroScale)
                    {
                        Anchor = new(0.5f, 1),
                        Margin = new(2 * heroPositions[i], 0, 0, i == 0 ? 0 : 32),
                    }
                )
                .setHeroData(squad[i]);
    }
}
