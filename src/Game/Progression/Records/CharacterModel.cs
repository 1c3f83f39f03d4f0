namespace Tolvane.QV.Progression;

/// <summary>
/// A hero or an ally. Contains the design data, and the player's progress in a saved row. Heroes fight in the squad,
/// and allies support them from the slots of the castle.
/// </summary>
[Within(0)]
public sealed class CharacterModel
{
    public string name = "";
    public string description = "";
    public int charID;
    public int levelMax;
    public float damage;
    public float atkRate;
    public float crit;
    public float critRate;
    public float blood;
    public float slow;
    public float stun;
    public float armor;
    public float atkRange;
    public float fallBack;
    public float percentEffect;
    public float regain;

    /// <summary>How long a hit slows an enemy, in seconds.</summary>
    public float timeSlow;

    /// <summary>
    /// The number that distinguishes the player's allies, which may have the same <see cref="charID"/>.
    /// </summary>
    public int index;
    public float NormalBulletSpeed = 0.5f;
    public string? sprite;
    public string? spritePath;
    public List<SkillModel> skillList = [];
    public List<EvolutionLevel> evolutionList = [];
    public CharacterPassive Passive = new();
    public List<CharacterPassive> listPassive = [];
    public CharacterType characterTypes;
    public DamageType damageTypes;
    public GameItemsType gameItemType;

    /// <summary>Whether the fighter is an ally.</summary>
    public bool isSupport;

    /// <summary>Whether the hero must reload when the gun's magazine is empty.</summary>
    public bool reloads;
    public ItemRank itemRank;
    public Vector2 scrollPos;

    /// <summary>
    /// The database row with the level, the stars and the skills. For copies, and for heroes that the player doesn't
    /// have, it is a temporary row that is never saved.
    /// </summary>
    [SQLite.Ignore]
    public IHeroRow SavedRow { get; private set; } = new MainHeroesDBModel();
    public int level
    {
        get => SavedRow.level;
        set => SavedRow.level = value;
    }

    /// <summary>The number of stars, from 1.</summary>
    public int evolutionLevel
    {
        get => SavedRow.evolutionLevel;
        set => SavedRow.evolutionLevel = value;
    }

    /// <summary>
    /// Whether the hero shoots arrows, whichever weapon is equipped. Arrows can pierce enemies, but don't explode.
    /// </summary>
    internal bool ShootsArrows => Passive.ActiveType == CharacterPassive.PasiveActiveType.AfterXShootTurn;

    /// <summary>Returns a copy of the hero that stores its level, stars and skills in the given database row.</summary>
    internal CharacterModel WithRow(IHeroRow savedRow)
    {
        var hero = Copy();
        hero.SavedRow = savedRow;
        savedRow.GetListSkill(hero);
        return hero;
    }

    /// <summary>
    /// Returns a copy of the hero whose level, stars and skills can be changed without affecting the original.
    /// </summary>
    public CharacterModel Copy()
    {
        var copy = (CharacterModel)MemberwiseClone();
        copy.SavedRow = new MainHeroesDBModel { level = level, evolutionLevel = evolutionLevel };
        copy.skillList = skillList.ConvertAll(static skill => skill.Copy());
        copy.evolutionList = evolutionList.ConvertAll(static row => row.Copy());
        copy.listPassive = [.. listPassive];
        return copy;
    }

    /// <summary>
    /// Returns the extra damage of this weapon from a passive, in percent. Returns 0 if the passive is for another
    /// class of weapons, or if the item is not a weapon.
    /// </summary>
    public float GetBuffPassive(CharacterPassive passive, ItemModel item) =>
        item.itemType == ItemType.Weapon && passive.AdditionEffect.AppliesTo(item.weaponType)
            ? passive.AdditionEffect.AValue1
            : 0;

    /// <summary>Returns the extra damage of this weapon from the hero's passives, in percent.</summary>
    public float GetHeroPassivePercent(ItemModel item) =>
        listPassive.Select(passive => GetBuffPassive(passive, item)).FirstOrDefault(percent => percent > 0);
}
