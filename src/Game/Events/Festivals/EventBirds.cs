namespace Tolvane.QV.Events;

/// <summary>The component that regularly sends festival creatures across a part of the screen.</summary>
public sealed class EventBirds : Component
{
    const int BigBirdInterval = 5;
    const float ShotSize = 90;
    const float ShotSeconds = 0.25f;

    static readonly Stored<int> numbBat = Stored.ForPlayer("NumbBat");

    /// <summary>
    /// The hint of the festival whose creatures were announced last. The festivals alternate, so each one is announced
    /// again every year.
    /// </summary>
    static readonly Stored<string> announcedFestival = Stored.ForPlayer("event.told", "");

    readonly float top;
    readonly float bottom;
    readonly bool staysAtSide;

    EventBirds(float top, float bottom, bool staysAtSide)
    {
        this.top = top;
        this.bottom = bottom;
        this.staysAtSide = staysAtSide;
    }

    /// <summary>Returns a widget that sends the creatures.</summary>
    /// <param name="top">
    /// The distance between the top of the screen and the area in which they fly, in canvas units.
    /// </param>
    /// <param name="bottom">
    /// The distance between the top of the screen and the end of that area, in canvas units.
    /// </param>
    /// <param name="staysAtSide">
    /// Whether the creatures stay near the edge of the screen. Use it in battles, to keep the middle free.
    /// </param>
    public static Widget Create(float top, float bottom, bool staysAtSide = false) =>
        new() { Components = [new EventBirds(top, bottom, staysAtSide)] };

    protected override void OnEnable() => Run(SpawnRegularly());

    IEnumerator<Wait> SpawnRegularly()
    {
        for (var first = true; ; first = false)
        {
            yield return Wait.Seconds(
                !XmasEventDBAssetData.HasCatcher ? GameRandom.Range(35, 75)
                : first ? GameRandom.Range(5, 15)
                : GameRandom.Range(20, 50)
            );
            if (PopupManager.Top is null && Festival.Active is { } festival)
                SpawnBird(festival);
        }
    }

    /// <summary>
    /// Sends a creature across the screen. The first one of each festival is announced with a message.
    /// </summary>
    public void SpawnBird(Festival festival)
    {
        if (announcedFestival.Value != festival.Hint && !XmasEventDBAssetData.HasCatcher)
            MainController.GetInstance().ShowAlertAutoHide("", announcedFestival.Value = festival.Hint);
        var bird = Node.Add(new BirdSupplyUI(festival, isBigEvent: ++numbBat.Value % BigBirdInterval == 0));
        bird.Fly(GameRandom.Range(top, bottom), staysAtSide);
        if (XmasEventDBAssetData.HasCatcher)
            Run(AutoCatchedDeer(bird));
    }

    /// <summary>
    /// Catches a creature after a few seconds, for players who bought the catcher pack. Doesn't catch it while a popup
    /// is open.
    /// </summary>
    IEnumerator<Wait> AutoCatchedDeer(BirdSupplyUI bird)
    {
        yield return Wait.Seconds(GameRandom.Range(5, 9));
        if (bird.IfAlive() is null || bird.IsClaimed || PopupManager.Top is not null)
            yield break;
        bird.StopMove();
        var from = new Vector2(Screen.DesignWidth / 2, bottom + Screen.DesignHeight / 4);
        var to = bird.Position;
        var shot = Node.Add(
            new Image("shots/light", ShotSize)
            {
                Anchor = Vector2.Zero,
                Margin = new(-ShotSize / 2),
                IsTouchable = false,
                Position = from,
                Rotation = MathF.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI,
            }
        );
        shot.MoveTo(to, ShotSeconds)
            .Eased(Ease.Linear)
            .Then(() =>
            {
                shot.Destroy();
                bird.CollectPrize();
            });
    }
}
