namespace Tolvane.QV.Data;

/// <summary>The conditions that unlock a feature, and the way in which the game presents it.</summary>
/// <param name="DefaultStage">The number of stages to win, unless <see cref="RemoteStage"/> is set.</param>
/// <param name="NameKey">The localisation key of the name on the home screen.</param>
/// <param name="Icon">The icon on the home screen.</param>
public sealed record FeatureUnlock(
    Feature Feature,
    int DefaultStage,
    string NameKey = "",
    Introduction Introduction = Introduction.None,
    Icon? Icon = null
)
{
    /// <summary>The localisation key of the text with which the drone presents the feature.</summary>
    public string IntroductionKey { get; init; } = "";

    /// <summary>The number of stars that the player needs in addition to the stages.</summary>
    public int RequiredStars { get; init; }

    /// <summary>The gift that the player receives with the introduction.</summary>
    public BonusItems? Gift { get; init; }

    /// <summary>Returns the number of stages to win from the remote settings. Null if they don't contain one.</summary>
    public Func<RemoteSettingSaveGame, int>? RemoteStage { get; init; }

    /// <summary>
    /// Returns from the remote settings whether the feature is part of the game. Null if they don't contain it.
    /// </summary>
    public Func<RemoteSettingSaveGame, bool>? RemoteSwitch { get; init; }

    /// <summary>The number of stages that the player must win.</summary>
    public int Stage => RemoteStage?.Invoke(RemoteSettingSaveGame.GetInstance()) ?? DefaultStage;

    /// <summary>Whether the feature is part of the game.</summary>
    public bool Exists => RemoteSwitch?.Invoke(RemoteSettingSaveGame.GetInstance()) ?? true;
}
