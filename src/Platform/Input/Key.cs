namespace Tolvane.QV.Platform;

/// <summary>The keys that the game uses outside text fields.</summary>
public enum Key
{
    /// <summary>The Escape key.</summary>
    Back,
    Enter,
    Space,

    /// <summary>The keys of the battle items follow each other, so the others can be calculated from this one.</summary>
    Q,
    W,
    E,
    R,

    /// <summary>The keys of the number row follow each other, so the others can be calculated from this one.</summary>
    One,
    Two,
    Three,
    Four,
    Five,
    Six,
    Seven,
    Eight,
    Nine,
    Zero,
    Minus,
    Equals,
}
