namespace Tolvane.QV.Battle;

public enum GameStatus
{
    Idle = 1,
    Play,
    Pause,
    GameOver,
    Win,
}
