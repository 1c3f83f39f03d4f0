namespace Tolvane.QV.Home;

/// <summary>A stage is swept: its crowd falls, and what lay there comes into the light and flies to its place. All of it is the player's before.</summary>
public sealed class PopupRaid : BasePopup
{
    const float Between = 0.25f;
    const float Burning = 0.8f;
    const float Dark = 0.3f;
    const int Crowd = 6;

    /// <summary>On the road, those at the back first.</summary>
    static readonly Vector2[] places =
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
    readonly Dim veil = new() { Color = ClaimStage.Night, Alpha = 0 };
    readonly ClaimStage stage;
    bool hurried;

    public PopupRaid()
    {
        stage = new(Close) { Active = false };
        field.Add(new Tap(() => hurried = true));
    }

    public override bool IsPage => true;

    /// <summary>Whoever wants to leave sees first what he has got.</summary>
    public override void OnBack()
    {
        hurried = true;
        if (!stage.Hurry())
            Close();
    }

    protected override Widget Build() => new() { Children = [field, crowd, veil, stage] };

    public void Show(StagePlace place, IReadOnlyList<RewardView> found)
    {
        field.Picture = "scene/field-" + Backdrop.RoadOf(place.Zone);
        string[] looks =
        [
            .. place
                .Level?.listWaveLevel.SelectMany(static wave => wave.listEnemy)
                .Select(static enemy => EnemyTemplates.LookOf(enemy.enemyID))
                .OfType<string>()
                .Distinct()
                .Take(Crowd)
                ?? [],
        ];
        for (var i = 0; i < Crowd && looks.Length > 0; i++)
            crowd.Add(
                new FigureView(looks[i % looks.Length], 1.5f)
                {
                    Anchor = new(0.5f, 0),
                    Width = 1,
                    Height = 1,
                    Margin = new(places[i].X * 2, places[i].Y, 0, 0),
                }
            );
        SaveFolder.WhenWritten(() => Run(Play(found)));
    }

    IEnumerator<Wait> Play(IReadOnlyList<RewardView> found)
    {
        SoundManager.PlaySound(SoundManager.Raid);
        yield return For(Between);
        foreach (var enemy in crowd.All.OfType<FigureView>().Reverse())
        {
            enemy.Show(Effects.Explosion.Make());
            enemy.Figure.Replay("die", false);
            yield return For(Between);
        }
        yield return For(Burning);
        veil.FadeTo(1, Dark).RealTime();
        stage.Active = true;
        yield return Wait.All(stage.Play(found, 0.5));
    }

    Wait For(float seconds) => Wait.Until(() => hurried, seconds);
}
