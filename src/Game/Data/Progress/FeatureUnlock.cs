namespace Tolvane.QV.Data;

/// <summary>The conditions that unlock a feature, and the way in which the game introduces it.</summary>
/// <param name="DefaultRequiredStages">The number of stages to win, unless <see cref="GetRemoteRequiredStages"/> is set.</param>
/// <param name="NameKey">The localisation key of the name on the home screen.</param>
/// <param name="Icon">The icon on the home screen.</param>
public sealed record FeatureUnlock(
    Feature Feature,
    int DefaultRequiredStages,
    string NameKey = "",
    Introduction Introduction = Introduction.None,
    Icon? Icon = null
)
{
    /// <summary>The localisation key of the text that introduces the feature to the player.</summary>
    public string IntroductionKey { get; init; } = "";

    /// <summary>
    /// The number of campaign stars that the player needs to unlock the feature, in addition to winning the required
    /// stages.
    /// </summary>
    public int RequiredStars { get; init; }

    /// <summary>
    /// The gift that the player receives when the game introduces the feature, or null if there is none.
    /// </summary>
    public BonusItems? Gift { get; init; }

    /// <summary>
    /// A callback that returns the number of stages to win according to the given remote settings. If it is null,
    /// <see cref="DefaultRequiredStages"/> applies.
    /// </summary>
    public Func<RemoteSettingSaveGame, int>? GetRemoteRequiredStages { get; init; }

    /// <summary>
    /// A callback that returns whether the given remote settings turn the feature on. If it is null, the feature is
    /// always on.
    /// </summary>
    public Func<RemoteSettingSaveGame, bool>? IsRemotelyEnabled { get; init; }

    /// <summary>The number of campaign stages that the player must win to unlock the feature.</summary>
    public int RequiredStages =>
        GetRemoteRequiredStages?.Invoke(RemoteSettingSaveGame.GetInstance()) ?? DefaultRequiredStages;

    /// <summary>Whether the feature is part of the game. The remote settings can turn it off.</summary>
    public bool Exists => IsRemotelyEnabled?.Invoke(RemoteSettingSaveGame.GetInstance()) ?? true;
}
