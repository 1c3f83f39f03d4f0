namespace Tolvane.QV.Rewards;

/// <summary>
/// The popup that shows rewards. They were given before it opens, so the player can close it at any time.
/// </summary>
public sealed class ClaimBonusItemUI : BasePopup
{
    /// <summary>The minimum number of rewards for which the animation is faster.</summary>
    const int ManyRewards = 4;
    readonly RewardReveal reveal;

    public ClaimBonusItemUI() => reveal = new(Close);

    protected override Color BackdropColor => RewardReveal.BackdropColor;

    protected override Widget Build() => reveal;

    public override void OnBack()
    {
        // The first press of the back button only skips the animation.
        if (!reveal.SkipAnimation())
            Close();
    }

    /// <summary>
    /// Shows rewards one after another, as soon as they are saved. If <paramref name="boxPicture"/> isn't null, a box
    /// with this picture is opened first.
    /// </summary>
    /// <param name="title">The localisation key of the title, or an empty string for the default title.</param>
    /// <param name="cue">
    /// The sound that is played for each reward, or null for silence. Ignored if a box is opened, because boxes have
    /// their own sound.
    /// </param>
    public void Show(
        IReadOnlyList<RewardView> rewards,
        string title = "",
        string? boxPicture = null,
        string? cue = SoundManager.CollectReward
    )
    {
        reveal.Title = title;
        SaveFolder.RunAfterSave(() =>
            Run(reveal.Play(rewards, rewards.Count < ManyRewards ? 1 : 0.5, boxPicture, cue))
        );
    }
}
