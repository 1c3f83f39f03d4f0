namespace Tolvane.QV.Progression;

/// <summary>A hero as designed, and as a copy with level and evolution, as owned.</summary>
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
    public float timeSlow;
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
    public bool isSupport;

    /// <summary>He empties his gun's magazine and must reload it. Others never do.</summary>
    public bool reloads;
    public ItemRank itemRank;
    public Vector2 scrollPos;

    /// <summary>What of him is saved. A design, and a copy that nobody owns, has such a row of its own.</summary>
    [SQLite.Ignore]
    public IHeroRow SavedRow { get; private set; } = new MainHeroesDBModel();
    public int level
    {
        get => SavedRow.level;
        set => SavedRow.level = value;
    }
    public int evolutionLevel
    {
        get => SavedRow.evolutionLevel;
        set => SavedRow.evolutionLevel = value;
    }

    /// <summary>The one whom this row means.</summary>
    internal CharacterModel WithRow(IHeroRow row)
    {
        var hero = Copy();
        hero.SavedRow = row;
        row.GetListSkill(hero);
        return hero;
    }

    /// <summary>One who can grow without the other.</summary>
    public CharacterModel Copy()
    {
        var copy = (CharacterModel)MemberwiseClone();
        copy.SavedRow = new MainHeroesDBModel { level = level, evolutionLevel = evolutionLevel };
        copy.skillList = skillList.ConvertAll(static skill => skill.Copy());
        copy.evolutionList = evolutionList.ConvertAll(static row => row.Copy());
        copy.listPassive = [.. listPassive];
        return copy;
    }

    public float GetBuffPassive(CharacterPassive passive, ItemModel item) =>
        passive.AdditionEffect.AppliesTo(item.weaponType) ? passive.AdditionEffect.AValue1 : 0;

    public float GetHeroPassivePercent(ItemModel item) =>
        listPassive.Select(passive => GetBuffPassive(passive, item)).FirstOrDefault(percent => percent > 0);
}
