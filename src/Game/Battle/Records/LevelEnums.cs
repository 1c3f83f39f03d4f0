namespace Tolvane.QV.Battle;

public enum LevelType
{
    Normal,
    MiniBoss,
    bigBoss,
    LineUp,
    Free,
    Endless,
}

public enum LevelMode
{
    Easy,
    Normal,
    Hard,
}

public enum EnemyType
{
    Knight,
    Archer,
    Magic,
    Boss,
}

public enum DevuriType
{
    Normal,
    Dmg,
    Tank,
    Buff,
    Boss,
}

public enum DevuriSkillType
{
    Buff,
    Attack,
    SpawnEnemy,
    BloodTranfer,
}

/// <summary>The mode of the battle about to start.</summary>
public enum GamePlayType
{
    Campain,
    EndLess,
    Mission,
    CityTax,
    Boss,
    PvP,
}
