namespace Tolvane.QV.Home;

/// <summary>
/// The popup that shows how a stage is swept. Its enemies fall, then the rewards appear. The player already has the
/// rewards when it opens.
/// </summary>
public sealed class PopupRaid : BasePopup
{
    const float BetweenSeconds = 0.25f;
    const float BurnSeconds = 0.8f;
    const float FadeSeconds = 0.3f;
    const int MaxEnemies = 6;

    /// <summary>The positions of the enemies on the road, from back to front.</summary>
    static readonly Vector2[] enemyPositions =
    [
        new(-200, 560),
        new(150, 640),
        new(-60, 800),
        new(240, 900),
        new(-260, 980),
        new(30, 1120),
    ];

    readonly Scenery field = new("scene/field-01-1");
    readonly Widget crowd = new();
    readonly DimOverlay dimOverlay = new()
    {
        Color = RewardReveal.BackdropColor,
        Alpha = 0,
        IsTouchable = false,
    };
    readonly RewardReveal reveal;
    bool isSkipped;

    public PopupRaid()
    {
        reveal = new(Close) { Active = false };
        field.Add(new Tap(() => isSkipped = true));
    }

    public override bool FillsWindow => true;

    /// <summary>
    /// Called when the player presses the back key. Skips the animation or, if the player has already seen all rewards,
    /// closes the popup.
    /// </summary>
    public override void OnBack()
    {
        isSkipped = true;
        if (!reveal.SkipAnimation())
            Close();
    }

    protected override Widget Build() => new() { Children = [field, crowd, dimOverlay, reveal] };

    public void Show(StageId stageId, IReadOnlyList<RewardView> rewards)
    {
        field.PictureKey = "scene/field-" + Backdrop.GetBackgroundName(stageId.Zone);
        string[] figures =
        [
            .. stageId
                .Level?.listWaveLevel.SelectMany(static wave => wave.listEnemy)
                .Select(static enemy => EnemyTemplates.FindFigureName(enemy.enemyID))
                .OfType<string>()
                .Distinct()
                .Take(MaxEnemies)
                ?? [],
        ];
        for (var i = 0; i < MaxEnemies && figures.Length > 0; i++)
            crowd.Add(
                new FigureView(figures[i % figures.Length], 1.5f)
                {
                    Anchor = new(0.5f, 0),
                    Width = 1,
                    Height = 1,
                    Margin = new(enemyPositions[i].X * 2, enemyPositions[i].Y, 0, 0),
                }
            );
        SaveFolder.RunAfterSave(() => Run(Play(rewards)));
    }

    IEnumerator<Wait> Play(IReadOnlyList<RewardView> rewards)
    {
        SoundManager.PlaySound(SoundManager.Raid);
        yield return WaitOrSkip(BetweenSeconds);
        foreach (var enemy in crowd.ChildNodes.OfType<FigureView>().Reverse())
        {
            enemy.Show(Effects.Explosion.Create());
            enemy.Figure.Replay("die", false);
            yield return WaitOrSkip(BetweenSeconds);
        }
        yield return WaitOrSkip(BurnSeconds);
        dimOverlay.FadeTo(1, FadeSeconds).InRealTime();
        reveal.Active = true;
        yield return Wait.For(reveal.Play(rewards, 0.5));
    }

    Wait WaitOrSkip(float seconds) => Wait.Until(() => isSkipped, seconds);
}
