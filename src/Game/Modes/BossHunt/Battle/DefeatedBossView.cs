namespace Tolvane.QV.Modes;

/// <summary>The picture of a defeated boss on its knees, with stars around its head.</summary>
sealed class DefeatedBossView : WorldView
{
    const float FigureScale = 1.5f;
    const float StarsWidth = 1.5f;
    const float SwayDegrees = 5;
    const float SwaySpeed = 2.2f;

    /// <summary>
    /// The moment of the falling animation to show, as a fraction of the time until the boss reaches the ground.
    /// </summary>
    const float FallFraction = 0.75f;

    public DefeatedBossView(string figureName)
    {
        Magnification = FigureScale;
        var boss = Show(new Figure(figureName) { UsesRealTime = true });
        var head = boss.StandingSize.Y * 0.92f;
        boss.FreezeAt("die", boss.GetSecondsToEvent("die", "down") * FallFraction);
        boss.Add(new StunStars(StarsWidth) { UsesRealTime = true, Position = new(0, head) });
        boss.Add(new Swaying());
    }

    sealed class Swaying : Component
    {
        protected override void OnFrame() =>
            Node.Rotation = SwayDegrees * MathF.Sin((float)(Time.RealSeconds * SwaySpeed % Math.Tau));
    }
}
