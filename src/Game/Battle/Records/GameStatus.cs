namespace Tolvane.QV.Battle;

/// <summary>The state of a battle.</summary>
public enum GameStatus
{
    Idle = 1,
    Play,
    Pause,
    GameOver,
    Win,
}
