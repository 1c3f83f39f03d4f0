namespace Tolvane.QV.Modes;

/// <summary>
/// The additional controls of a boss hunt. They introduce the boss, and show its anger and the skill that it prepares.
/// </summary>
public sealed class BossHunterPanel : Widget
{
    const float ChannelTop = WaveHud.BandHeight + 16;

    readonly ProgressBar imgAngryProgress = new()
    {
        Icon = "noto:angry-face",
        Color = Palette.Red,
        Anchor = Vector2.Zero,
        Width = 222,
        Height = 50,
        Margin = new(44, 40, 0, 0),
        Active = false,
    };
    readonly BossInGameUI popupBossInfo;

    public BossHunterPanel(BossHunterModel boss)
    {
        imgAngryProgress.Label.Text = "boss_anger";
        Add(imgAngryProgress);
        Add(Channel);
        Add(popupBossInfo = new(boss));
    }

    /// <summary>The progress of the skill that the boss prepares.</summary>
    public BossChannelsControl Channel { get; } = new() { Anchor = new(0.5f, 0), Margin = new(0, ChannelTop, 0, 0) };

    /// <summary>
    /// Updates the progress bar for the anger of the boss. <paramref name="angerFraction"/> is from 0 to 1. This has no
    /// effect on the enemies.
    /// </summary>
    public void ShowAnger(float angerFraction)
    {
        imgAngryProgress.Active = true;
        imgAngryProgress.Value = angerFraction;
    }

    /// <summary>
    /// Hides the progress bar of the boss's skill and the panel that introduces the boss. Called at the end of the
    /// battle.
    /// </summary>
    public void HideBossSkills()
    {
        Channel.Cancel();
        popupBossInfo.Active = false;
    }
}
