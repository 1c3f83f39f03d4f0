namespace Tolvane.QV.Rewards;

/// <summary>Shows what the player has been given. It gives nothing itself, so it may end at any moment.</summary>
public sealed class ClaimBonusItemUI : BasePopup
{
    /// <summary>Many rewards come faster.</summary>
    const int Many = 4;
    readonly RewardReveal stage;

    public ClaimBonusItemUI() => stage = new(Close);

    protected override Color BackdropColor => RewardReveal.BackdropColor;

    protected override Widget Build() => stage;

    /// <summary>Whoever wants to leave sees first what he has got.</summary>
    public override void OnBack()
    {
        if (!stage.SkipAnimation())
            Close();
    }

    /// <param name="chest">The picture of a box that is opened first.</param>
    /// <param name="cue">The sound of each reward that comes out of no box.</param>
    public void Show(
        IReadOnlyList<RewardView> rewards,
        string title = "",
        string? chest = null,
        string? cue = SoundManager.CollectReward
    )
    {
        stage.Title = title;
        SaveFolder.RunAfterSave(() => Run(stage.Play(rewards, rewards.Count < Many ? 1 : 0.5, chest, cue)));
    }
}
