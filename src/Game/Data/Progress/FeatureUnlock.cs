namespace Tolvane.QV.Data;

/// <summary>A line of the table in <see cref="Features"/>.</summary>
/// <param name="DefaultStage">The number of stages won that opens it, unless the operators say otherwise.</param>
/// <param name="Name">A term, for what stands on the home screen.</param>
/// <param name="Icon">Its picture there.</param>
public sealed record FeatureUnlock(
    Feature Feature,
    int DefaultStage,
    string Name = "",
    Introduction Introduction = Introduction.None,
    Icon? Icon = null
)
{
    /// <summary>What the drone says about it: a term.</summary>
    public string IntroductionKey { get; init; } = "";

    /// <summary>Stars needed besides the stage.</summary>
    public int RequiredStars { get; init; }

    /// <summary>What the introduction hands over.</summary>
    public BonusItems? Gift { get; init; }

    /// <summary>The stage that the operators have set.</summary>
    public Func<RemoteSettingSaveGame, int>? RemoteStage { get; init; }

    /// <summary>The operators' switch that takes it out of the game.</summary>
    public Func<RemoteSettingSaveGame, bool>? RemoteSwitch { get; init; }

    public int Stage => RemoteStage?.Invoke(RemoteSettingSaveGame.GetInstance()) ?? DefaultStage;
    public bool Exists => RemoteSwitch?.Invoke(RemoteSettingSaveGame.GetInstance()) ?? true;
}
