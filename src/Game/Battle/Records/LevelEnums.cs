namespace Tolvane.QV.Battle;

/// <summary>The kinds of stages.</summary>
public enum LevelType
{
    Normal,
    MiniBoss,
    bigBoss,
    LineUp,
    Free,
    Endless,
}

/// <summary>The difficulty of a stage.</summary>
public enum LevelMode
{
    Easy,
    Normal,
    Hard,
}

/// <summary>The classes of enemies.</summary>
public enum EnemyType
{
    Knight,
    Archer,
    Magic,
    Boss,
}

/// <summary>The roles of enemies in a wave.</summary>
public enum DevuriType
{
    Normal,
    Dmg,
    Tank,
    Buff,
    Boss,
}

/// <summary>The kinds of enemy skills.</summary>
public enum DevuriSkillType
{
    Buff,
    Attack,
    SpawnEnemy,
    BloodTranfer,
}

/// <summary>The modes in which a battle can take place.</summary>
public enum GamePlayType
{
    Campain,
    EndLess,
    Mission,
    CityTax,
    Boss,
    PvP,
}
