namespace Tolvane.QV.Data;

/// <summary>A line of the table in <see cref="Opens"/>.</summary>
/// <param name="Usual">The number of stages won that opens it, unless the operators say otherwise.</param>
/// <param name="Name">A term.</param>
/// <param name="Sign">Its picture on the home screen, which announces what comes next. What costs money is not announced.</param>
public sealed record Opening(Feature Feature, int Usual, string Name, Introduction Introduction = Introduction.None, Sign? Sign = null)
{
    /// <summary>What the drone says about it: a term.</summary>
    public string Words { get; init; } = "";
    /// <summary>So many wins later it is introduced: what opens at one stage takes turns.</summary>
    public int WinsLater { get; init; }
    /// <summary>Stars needed besides the stage.</summary>
    public int Stars { get; init; }
    /// <summary>What the introduction hands over.</summary>
    public Reward? Gift { get; init; }
    /// <summary>The stage that the operators have set.</summary>
    public Func<RemoteSettingSaveGame, int>? Remote { get; init; }
    /// <summary>The operators' switch that takes it out of the game.</summary>
    public Func<RemoteSettingSaveGame, bool>? Switch { get; init; }

    public int Stage => Remote?.Invoke(RemoteSettingSaveGame.GetInstance()) ?? Usual;
    public bool Exists => Switch?.Invoke(RemoteSettingSaveGame.GetInstance()) ?? true;
}
