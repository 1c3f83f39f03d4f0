namespace Tolvane.QV.Items;

public sealed class ListItemModel
{
    public List<ItemModel> listItemModel = [];
}

/// <summary>A weapon, armour, artifact or material: the design, or one copy that the player owns.</summary>
[Within(0)]
public sealed partial class ItemModel
{
    public string name = "",
        description = "";
    public int itemID;
    public float damage,
        atkRange,
        crit,
        slow,
        stun,
        fallBack,
        slowDuaration,
        dpsDamage,
        dpsDamageDuration;
    public int lvUpGold,
        lvUpGem;
    public int maxLevelUpgrade;
    public int itemRate;
    public GameItemsType gameItemType;
    public float atkRate,
        maxAtkRate;
    public float armorBulf;
    public BulletModel bulletModel = new();
    public float inreaseDamage,
        atkRateBulf,
        bloodBulf,
        regainBulf,
        critBufPecent;
    public float lvUpInCreaseDamage,
        lvUpCoolDown,
        lvUpArmorBulf,
        lvUpBloodBulf,
        lvUpRegainBulf,
        lvUpCritBufPecent;
    public float armorBulfPecent,
        lvUpArmorBulfPecent;
    public float bloodBulfPecent,
        lvUpBloodBulfPecent;
    public float atkRateBulfPecent,
        lvUpAtkRateBulfPecent;
    public float lvUpDamage,
        lvUpAtkRange,
        lvUpAtkRate,
        lvUpCrit,
        lvUpSlow,
        lvUpStun,
        lvUpFallBack,
        lvUpDpsDamage;
    public float lvUpDuaration,
        lvUpDpsDuration,
        lvUpSlowDuration,
        lvUpAtkRateBulf;
    public string? spritePath;
    public ItemType itemType;
    public CharacterType characterType;
    public ItemPassiveType itemPassiveType;
    public int craftID;
    public bool isTest;
    public string sprItem = "",
        sprIconItem = "";
    public ItemRank itemRank;
    public int gemUnlock;
    public int gunSkinID,
        gunSlotID;
    public WeaponType weaponType;
    public int numbBullet;
    public float reloadTime;
    public float pvpRange;

    /// <summary>Shots in the arena for one before the castle.</summary>
    public float pvpRate;
    public List<EvolutionLevel> evolutionList = [];

    /// <summary>What of it is saved. A design, and a copy that nobody owns, has such a row of its own.</summary>
    [SQLite.Ignore]
    public ItemsDBModel Saved { get; private set; } = new();
    public int counterID
    {
        get => Saved.counterID;
        set => Saved.counterID = value;
    }
    public int level
    {
        get => Saved.level;
        set => Saved.level = value;
    }
    public int evolutionLevel
    {
        get => Saved.evolutionLevel;
        set => Saved.evolutionLevel = value;
    }
    public int numb
    {
        get => Saved.numb;
        set => Saved.numb = value;
    }
    public int equip
    {
        get => Saved.equip;
        set => Saved.equip = value;
    }
    public double spared
    {
        get => Saved.spared;
        set => Saved.spared = value;
    }

    /// <summary>A further piece of the same kind, which nobody wears.</summary>
    public ItemModel Copy() =>
        Of(
            new()
            {
                id = itemID,
                level = level,
                evolutionLevel = evolutionLevel,
                numb = numb,
            }
        );

    /// <summary>What it will be after its next level.</summary>
    public ItemModel Raised()
    {
        var next = Copy();
        next.level++;
        return next;
    }

    /// <summary>The piece that this row means.</summary>
    internal ItemModel Of(ItemsDBModel row)
    {
        var copy = (ItemModel)MemberwiseClone();
        (copy.Saved, copy.isTest) = (row, false);
        copy.bulletModel = bulletModel.Copy();
        copy.evolutionList = evolutionList.ConvertAll(static row => row.Copy());
        return copy;
    }
}
