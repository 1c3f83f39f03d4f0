namespace Tolvane.QV.Data;

/// <summary>
/// The battle that the player has chosen, in which he fights, or from which he comes back. Here stands what those ask who
/// don't fight; the rest of each kind is its class derived from BattleMode.
/// </summary>
public abstract class ChosenBattle
{
    public virtual GamePlayType Type => GamePlayType.Campain;

    /// <summary>The stage's entry in the list of levels, and its waves.</summary>
    public virtual LevelSaveModel? Level => null;
    public virtual LevelModel? LevelDesign => null;

    /// <summary>How hard the bosses of the event are.</summary>
    public virtual int BossTier => 0;

    /// <summary>The hero who is only lent, in a trial.</summary>
    public virtual int TrialHeroId => 0;

    /// <summary>How many heroes must go.</summary>
    public virtual int MinHeroes => 1;

    /// <summary>The level at which a hero goes.</summary>
    public virtual int GetHeroLevel(CharacterModel hero) => hero.level;
}
