namespace Tolvane.QV.Items;

public sealed class ListItemModel
{
    public List<ItemModel> listItemModel = [];
}

/// <summary>A weapon, armour, artifact or material: the design, or one copy that the player owns.</summary>
[Within(0)]
public sealed partial class ItemModel
{
    public string name = "";
    public string description = "";
    public int itemID;
    public float damage;
    public float atkRange;
    public float crit;
    public float slow;
    public float stun;
    public float fallBack;
    public float slowDuaration;
    public float dpsDamage;
    public float dpsDamageDuration;
    public int lvUpGold;
    public int lvUpGem;
    public int maxLevelUpgrade;
    public int itemRate;
    public GameItemsType gameItemType;
    public float atkRate;
    public float maxAtkRate;
    public float armorBulf;
    public BulletModel bulletModel = new();
    public float inreaseDamage;
    public float atkRateBulf;
    public float bloodBulf;
    public float regainBulf;
    public float critBufPecent;
    public float lvUpInCreaseDamage;
    public float lvUpCoolDown;
    public float lvUpArmorBulf;
    public float lvUpBloodBulf;
    public float lvUpRegainBulf;
    public float lvUpCritBufPecent;
    public float armorBulfPecent;
    public float lvUpArmorBulfPecent;
    public float bloodBulfPecent;
    public float lvUpBloodBulfPecent;
    public float atkRateBulfPecent;
    public float lvUpAtkRateBulfPecent;
    public float lvUpDamage;
    public float lvUpAtkRange;
    public float lvUpAtkRate;
    public float lvUpCrit;
    public float lvUpSlow;
    public float lvUpStun;
    public float lvUpFallBack;
    public float lvUpDpsDamage;
    public float lvUpDuaration;
    public float lvUpDpsDuration;
    public float lvUpSlowDuration;
    public float lvUpAtkRateBulf;
    public string? spritePath;
    public ItemType itemType;
    public CharacterType characterType;
    public ItemPassiveType itemPassiveType;
    public int craftID;
    public bool isTest;
    public string sprItem = "";
    public string sprIconItem = "";
    public ItemRank itemRank;
    public int gemUnlock;
    public int gunSkinID;
    public int gunSlotID;
    public WeaponType weaponType;
    public int numbBullet;
    public float reloadTime;
    public float pvpRange;

    /// <summary>Shots in the arena for one before the castle.</summary>
    public float pvpRate;
    public List<EvolutionLevel> evolutionList = [];

    /// <summary>What of it is saved. A design, and a copy that nobody owns, has such a row of its own.</summary>
    [SQLite.Ignore]
    public ItemsDBModel SavedRow { get; private set; } = new();
    public int counterID
    {
        get => SavedRow.counterID;
        set => SavedRow.counterID = value;
    }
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
    public int numb
    {
        get => SavedRow.numb;
        set => SavedRow.numb = value;
    }
    public int equip
    {
        get => SavedRow.equip;
        set => SavedRow.equip = value;
    }
    public double spared
    {
        get => SavedRow.spared;
        set => SavedRow.spared = value;
    }

    /// <summary>A further piece of the same kind, which nobody wears.</summary>
    public ItemModel Copy() =>
        WithRow(
            new()
            {
                id = itemID,
                level = level,
                evolutionLevel = evolutionLevel,
                numb = numb,
            }
        );

    /// <summary>What it will be after its next level.</summary>
    public ItemModel WithNextLevel()
    {
        var next = Copy();
        next.level++;
        return next;
    }

    /// <summary>The piece that this row means.</summary>
    internal ItemModel WithRow(ItemsDBModel row)
    {
        var copy = (ItemModel)MemberwiseClone();
        copy.SavedRow = row;
        copy.isTest = false;
        copy.bulletModel = bulletModel.Copy();
        copy.evolutionList = evolutionList.ConvertAll(static row => row.Copy());
        return copy;
    }
}
