namespace Tolvane.QV.Data;

/// <summary>A line of the table in <see cref="Opens"/>.</summary>
/// <param name="Usual">The number of stages won that opens it, unless the operators say otherwise.</param>
/// <param name="Name">A term, for what stands on the home screen.</param>
/// <param name="Sign">Its picture there.</param>
public sealed record Opening(
    Feature Feature,
    int Usual,
    string Name = "",
    Introduction Introduction = Introduction.None,
    Sign? Sign = null
)
{
    /// <summary>What the drone says about it: a term.</summary>
    public string Words { get; init; } = "";

    /// <summary>Stars needed besides the stage.</summary>
    public int Stars { get; init; }

    /// <summary>What the introduction hands over.</summary>
    public BonusItems? Gift { get; init; }

    /// <summary>The stage that the operators have set.</summary>
    public Func<RemoteSettingSaveGame, int>? Remote { get; init; }

    /// <summary>The operators' switch that takes it out of the game.</summary>
    public Func<RemoteSettingSaveGame, bool>? Switch { get; init; }

    public int Stage => Remote?.Invoke(RemoteSettingSaveGame.GetInstance()) ?? Usual;
    public bool Exists => Switch?.Invoke(RemoteSettingSaveGame.GetInstance()) ?? true;
}
