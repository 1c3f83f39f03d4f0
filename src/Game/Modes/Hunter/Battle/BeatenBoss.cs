namespace Tolvane.QV.Modes;

/// <summary>The picture of a defeated boss on its knees, with stars around its head.</summary>
sealed class BeatenBoss : WorldView
{
    const float Large = 1.5f;
    const float StarsWidth = 1.5f;
    const float Sway = 5;
    const float Pace = 2.2f;

    /// <summary>
    /// The moment of the falling animation to show, as a share of the time until the boss reaches the ground.
    /// </summary>
    const float Sunk = 0.75f;

    public BeatenBoss(string look)
    {
        Magnification = Large;
        var boss = Show(new Figure(look) { UsesRealTime = true });
        var head = boss.StandingSize.Y * 0.92f;
        boss.FreezeAt("die", boss.GetSecondsToEvent("die", "down") * Sunk);
        boss.Add(new StunStars(StarsWidth) { UsesRealTime = true, Position = new(0, head) });
        boss.Add(new Swaying());
    }

    sealed class Swaying : Component
    {
        protected override void OnFrame() => Node.Rotation = Sway * MathF.Sin((float)Time.RealNow * Pace);
    }
}
