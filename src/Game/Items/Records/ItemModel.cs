namespace Tolvane.QV.Items;

/// <summary>A list of items.</summary>
public sealed class ListItemModel
{
    public List<ItemModel> listItemModel = [];
}

/// <summary>A weapon, armour, an artifact or a material. It is either a design or a copy that the player has.</summary>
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

    /// <summary>The base price of a level. Weapons are upgraded with scrap, and other items with coins.</summary>
    public int lvUpGold;

    /// <summary>The gems that the player must have for an upgrade, per level of the item. They aren't spent.</summary>
    public int lvUpGem;

    /// <summary>The level above which the item's bonuses no longer grow.</summary>
    public int maxLevelUpgrade;
    public int itemRate;
    public GameItemsType gameItemType;
    public float atkRate;

    /// <summary>The maximum of the shots per second that the item adds.</summary>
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

    /// <summary>The price of another copy, in gems.</summary>
    public int gemUnlock;

    /// <summary>
    /// The number that selects the hero's animations with this gun. See <see cref="HeroSkillIConAssetData"/>.
    /// </summary>
    public int gunSkinID;
    public int gunSlotID;
    public WeaponType weaponType;

    /// <summary>The number of shots in the magazine.</summary>
    public int numbBullet;
    public float reloadTime;
    public float pvpRange;

    /// <summary>The fire rate in the arena, as a factor of the rate in other battles.</summary>
    public float pvpRate;
    public List<EvolutionLevel> evolutionList = [];

    /// <summary>
    /// The database row with the level, the evolution and the number of units. For copies, and for items that the
    /// player doesn't have, it is a temporary row that is never saved.
    /// </summary>
    [SQLite.Ignore]
    public ItemsDBModel SavedRow { get; private set; } = new();

    /// <summary>The ID that distinguishes the player's items, which may have the same <see cref="itemID"/>.</summary>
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

    /// <summary>The evolution of the item, from 1. It is displayed as stars.</summary>
    public int evolutionLevel
    {
        get => SavedRow.evolutionLevel;
        set => SavedRow.evolutionLevel = value;
    }

    /// <summary>The number of units in the stack.</summary>
    public int numb
    {
        get => SavedRow.numb;
        set => SavedRow.numb = value;
    }

    /// <summary>1 if a hero or an ally has equipped the item, otherwise 0.</summary>
    public int equip
    {
        get => SavedRow.equip;
        set => SavedRow.equip = value;
    }

    /// <summary>
    /// The scrap that the player saved by buying levels with VIP tokens. Recycling the item doesn't refund it.
    /// </summary>
    public double spared
    {
        get => SavedRow.spared;
        set => SavedRow.spared = value;
    }

    /// <summary>
    /// Returns an unequipped copy of the item. Its level and evolution can be changed without affecting the original.
    /// </summary>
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

    /// <summary>Returns a copy of the item that is one level higher. The original doesn't change.</summary>
    public ItemModel WithNextLevel()
    {
        var next = Copy();
        next.level++;
        return next;
    }

    /// <summary>Returns a copy of the item that stores its level and evolution in the given database row.</summary>
    internal ItemModel WithRow(ItemsDBModel savedRow)
    {
        var copy = (ItemModel)MemberwiseClone();
        copy.SavedRow = savedRow;
        copy.isTest = false;
        copy.bulletModel = bulletModel.Copy();
        copy.evolutionList = evolutionList.ConvertAll(static row => row.Copy());
        return copy;
    }
}
