namespace Tolvane.QV.Data;

/// <summary>
/// The battle that the player has chosen, is fighting or has just left. This class contains only the facts that other
/// subsystems need. The rules are in the derived class <see cref="Battle.BattleMode"/>.
/// </summary>
public abstract class ChosenBattle
{
    /// <summary>The kind of battle.</summary>
    public virtual GamePlayType Type => GamePlayType.Campain;

    /// <summary>The entry of the stage in the list of levels, or null if the battle isn't on a stage.</summary>
    public virtual LevelSaveModel? Level => null;

    /// <summary>
    /// The design of the stage with its waves of enemies, or null if the battle isn't on a stage of the campaign.
    /// </summary>
    public virtual LevelModel? StageDesign => null;

    /// <summary>The difficulty level of a battle in the boss event, starting at 1. In other battles, it is 0.</summary>
    public virtual int BossTier => 0;

    /// <summary>
    /// The ID of the hero that the player tries out in this battle, or 0 if the battle isn't a trial.
    /// </summary>
    public virtual int TrialHeroId => 0;

    /// <summary>The minimum number of heroes that the player must choose for this battle.</summary>
    public virtual int MinHeroes => 1;

    /// <summary>Returns the level at which a hero fights in this battle.</summary>
    public virtual int GetHeroLevel(CharacterModel hero) => hero.level;
}
