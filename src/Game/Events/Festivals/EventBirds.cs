namespace Tolvane.QV.Events;

/// <summary>Sends the festival's creatures across a part of the screen, now and then.</summary>
public sealed class EventBirds : Component
{
    const int BigBirdInterval = 5;
    const float Shot = 90;
    const float ShotSeconds = 0.25f;

    static readonly Stored<int> numbBat = Stored.Player("NumbBat");

    /// <summary>The festival whose creatures the player was told about last; the other one comes between it and the next year's.</summary>
    static readonly Stored<string> announcedFestival = Stored.Player("event.told", "");

    readonly float top;
    readonly float bottom;
    readonly bool staysAtSide;

    EventBirds(float top, float bottom, bool stays)
    {
        this.top = top;
        this.bottom = bottom;
        this.staysAtSide = stays;
    }

    /// <param name="top">Between these two they fly.</param>
    /// <param name="stays">At the side where they came in, for a battle where the middle belongs to the enemies.</param>
    public static Widget Create(float top, float bottom, bool stays = false) =>
        new() { Components = [new EventBirds(top, bottom, stays)] };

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
            // Nobody could tap it below a popup.
            if (PopupManager.Top is null && Festival.Active is { } festival)
                SpawnBird(festival);
        }
    }

    public void SpawnBird(Festival festival)
    {
        if (announcedFestival.Value != festival.Hint && !XmasEventDBAssetData.HasCatcher)
            MainController.GetInstance().ShowAlertAutoHide("", announcedFestival.Value = festival.Hint);
        var bird = Node.Add(new BirdSupplyUI(festival, isBigEvent: ++numbBat.Value % BigBirdInterval == 0));
        bird.Fly(GameRandom.Range(top, bottom), staysAtSide);
        if (XmasEventDBAssetData.HasCatcher)
            Run(AutoCatchedDeer(bird));
    }

    /// <summary>Who has bought the catcher needs no finger for them. He stands still while a popup is open or the battle is over.</summary>
    IEnumerator<Wait> AutoCatchedDeer(BirdSupplyUI bird)
    {
        yield return Wait.Seconds(GameRandom.Range(5, 9));
        if (bird.IfAlive() is null || bird.IsClaimed || PopupManager.Top is not null)
            yield break;
        bird.StopMove();
        var from = new Vector2(Screen.DesignWidth / 2, bottom + Screen.DesignHeight / 4);
        var to = bird.Position;
        var shot = Node.Add(
            new Image("shots/light", Shot)
            {
                Anchor = Vector2.Zero,
                Margin = new(-Shot / 2),
                Touchable = false,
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
