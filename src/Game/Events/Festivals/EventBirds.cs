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

    readonly float minY;
    readonly float maxY;
    readonly bool staysAtSide;

    EventBirds(float minY, float maxY, bool staysAtSide)
    {
        this.minY = minY;
        this.maxY = maxY;
        this.staysAtSide = staysAtSide;
    }

    /// <summary>
    /// Creates a widget that regularly sends a bat or a reindeer across the screen while a festival is running. They
    /// fly between <paramref name="minY"/> and <paramref name="maxY"/>, measured in canvas units from the top of the
    /// screen.
    /// </summary>
    /// <param name="staysAtSide">
    /// Whether the creatures stay near the edge of the screen. Use it in battles, to keep the middle free.
    /// </param>
    public static Widget Create(float minY, float maxY, bool staysAtSide = false) =>
        new() { Components = [new EventBirds(minY, maxY, staysAtSide)] };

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
                SpawnCreature(festival);
        }
    }

    /// <summary>
    /// Sends a bat or a reindeer across the screen, depending on the festival. The first one of each festival is
    /// announced with a message.
    /// </summary>
    public void SpawnCreature(Festival festival)
    {
        if (announcedFestival.Value != festival.Hint && !XmasEventDBAssetData.HasCatcher)
            MainController.GetInstance().ShowAlertAutoHide("", announcedFestival.Value = festival.Hint);
        var bird = Node.Add(new BirdSupplyUI(festival, isBigEvent: ++numbBat.Value % BigBirdInterval == 0));
        bird.Fly(GameRandom.Range(minY, maxY), staysAtSide);
        if (XmasEventDBAssetData.HasCatcher)
            Run(AutoCatchedDeer(bird));
    }

    /// <summary>
    /// Catches a creature after a few seconds, for players who bought the catcher pack. In a battle, doesn't catch it
    /// while a popup is open, because the battle is then paused or over.
    /// </summary>
    IEnumerator<Wait> AutoCatchedDeer(BirdSupplyUI bird)
    {
        yield return Wait.Seconds(GameRandom.Range(5, 9));
        if (bird.IfAlive() is null || bird.IsCaught || (staysAtSide && PopupManager.Top is not null))
            yield break;
        bird.StopMove();
        var from = new Vector2(Screen.DesignWidth / 2, maxY + Screen.DesignHeight / 4);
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
