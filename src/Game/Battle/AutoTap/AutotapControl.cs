namespace Tolvane.QV.Battle;

/// <summary>The auto-tapper: hands that tap on the field by themselves. They spend real seconds from a store, but only while the battle runs.</summary>
public sealed class AutotapControl : Component
{
    public const int Unlimited = 999_999;
    const double StartsAfter = 2;

    static readonly Stored<int> seconds = Stored.Player(GameConstant.AUTO_TAB).Within(0, Unlimited);
    /// <summary>The next battle of this run begins with it.</summary>
    static readonly Stored<bool> wanted = Stored.Run("isAutotab", false);

    public static AutotapControl? instance { get => field.Alive(); private set; }

    readonly AutotapManager hands = new();
    Routine? counting;

    /// <summary>Seconds left.</summary>
    public static int Left => seconds.Value;
    public bool isAutotab { get; private set; }

    protected override void OnCreate() => instance = this;
    protected override void OnStart()
    {
        if (wanted.Value) Delay(StartsAfter, AutoTapAction);
    }

    public void AutoTapAction()
    {
        if (isAutotab) { Stop(); wanted.Value = false; }
        else if (Left > 0) Begin();
        else MainController.ShowPopupIdleBundleAds?.Invoke();
    }

    void Begin()
    {
        (isAutotab, wanted.Value) = (true, true);
        if (hands.Node is null) GamePlayController.instance!.sceneObj!.Add(AutotapManager.Build(hands));
        hands.Node!.Active = true;
        counting = Run(Count());
    }
    void Stop()
    {
        isAutotab = false;
        Stop(counting);
        hands.Node.Active = false;
    }

    IEnumerator<Wait> Count()
    {
        while (Left > 0)
        {
            if (Left < Unlimited) seconds.Value--;
            yield return Wait.Until(static () => Time.Scale > 0 && GamePlayController.instance is { gameStatus: GameStatus.Play });
            yield return Wait.Real(1);
        }
        Stop();
    }

    /// <summary>Adds earned or bought seconds, also while no battle runs.</summary>
    public static void AddTabTime(int more) => seconds.Value = Math.Min(Unlimited, Left + more);
}
