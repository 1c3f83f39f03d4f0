namespace Tolvane.QV.DevTools;

/// <summary>
/// A line at the edge of the screen with the time per frame and the damage done to enemies. A tap opens the developer
/// panel.
/// </summary>
public sealed class DeveloperBar : Component
{
    const int BarOrder = 1500;

    /// <summary>The weight of the latest frame in the average.</summary>
    const double Smoothing = 0.1;

    readonly Label line = new("", Style.Tiny) { IsLiteral = true, Margin = new(12, 4) };
    double averageFrameSeconds;
    double firstHitTime = double.NaN;

    static HeroStatManager HeroStats => HeroStatManager.GetInstance();

    /// <summary>
    /// Adds the bar to the screen. It stays there when the scene changes, but the count of the damage restarts.
    /// </summary>
    public static DeveloperBar Show()
    {
        var bar = new DeveloperBar();
        Scenes.PersistentRoot.Add(
            new Canvas("Developer")
            {
                SortingOrder = BarOrder,
                Children =
                [
                    new Widget
                    {
                        Anchor = new(0, 0),
                        BlocksTouches = true,
                        Components = [bar, new Tap(static () => PopupManager.Open<DeveloperPanel>())],
                        Children = [new ColorBox(Style.BackdropColor, 8), bar.line],
                    },
                ],
            }
        );
        return bar;
    }

    protected override void OnCreate()
    {
        Scenes.Loaded += Restart;
        AddCleanup(() => Scenes.Loaded -= Restart);
    }

    void Restart(string scene)
    {
        HeroStats.totolDamage = 0;
        firstHitTime = double.NaN;
    }

    protected override void OnFrame()
    {
        averageFrameSeconds += (Time.RealDeltaSeconds - averageFrameSeconds) * Smoothing;
        var damage = HeroStats.totolDamage;
        if (damage > 0 && double.IsNaN(firstHitTime))
            firstHitTime = Time.GameSeconds;
        line.Text =
            FormattableString.Invariant(
                $"{averageFrameSeconds * 1000:0.0} ms ({1 / Math.Max(averageFrameSeconds, 0.001):0} fps)"
            )
            + (
                damage > 0
                    ? FormattableString.Invariant($"   {damage:#,0} damage in {Time.GameSeconds - firstHitTime:0} s")
                    : ""
            )
            + (
                Engine.FindAll<MainHeroIngameController>() is { Length: > 0 } heroes
                    ? $"   {MPHelper.FormatGameMoney(heroes.Sum(static hero => hero.GetDPSHero()))}/s expected"
                    : ""
            );
    }
}
