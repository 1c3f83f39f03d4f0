namespace Tolvane.QV.Data;

public enum CharacterType
{
    Knight,
    Archer,
    Magic,
    Assault,
    Spy,
    Engineer,
    Sniper,
    All,
    Material,
}

public enum DamageType
{
    Physic,
    Magic,
    TrueDamage,
    TeamPercent,
}

/// <summary>Rarity.</summary>
public enum GameItemsType
{
    Common,
    Rare,
    Epic,
    Legendary,
}

public enum ItemRank
{
    C,
    B,
    A,
    S,
    SS,
    SSS,
    X,
    Z,
}

public enum MoneyType
{
    Gem,
    Coin,
    ResearchPoint,
    Scrap,
    Token,
}
