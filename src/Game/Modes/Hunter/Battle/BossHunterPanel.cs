namespace Tolvane.QV.Modes;

/// <summary>What a hunt shows besides other battles: who is hunted, his temper, and the skill that he prepares.</summary>
public sealed class BossHunterPanel : Widget
{
    const float Below = WaveHud.BandHeight + 16;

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
        imgAngryProgress.Text.Text = "boss_anger";
        Add(imgAngryProgress);
        Add(Channel);
        Add(popupBossInfo = new(boss));
    }

    public BossChannelsControl Channel { get; } = new() { Anchor = new(0.5f, 0), Margin = new(0, Below, 0, 0) };

    public void ShowAnger(float progress)
    {
        imgAngryProgress.Active = true;
        imgAngryProgress.Value = progress;
    }

    public void End()
    {
        Channel.Cancel();
        popupBossInfo.Active = false;
    }
}
