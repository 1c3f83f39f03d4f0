namespace Tolvane.QV.Items;

public sealed class ListItemModel
{
    public List<ItemModel> listItemModel = [];
}

/// <summary>A weapon, armour, artifact or material: the design, or one copy that the player owns.</summary>
[Within(0)]
public sealed partial class ItemModel
{
    public string name = "", description = "";
    public int itemID;
    public int evolutionLevel, level;
    public float damage, atkRange, crit, slow, stun, fallBack, slowDuaration, dpsDamage, dpsDamageDuration;
    public int lvUpGold, lvUpGem;
    public int maxLevelUpgrade;
    public int itemRate;
    public GameItemsType gameItemType;
    public float atkRate, maxAtkRate;
    public float armorBulf;
    public BulletModel bulletModel = new();
    public float inreaseDamage, atkRateBulf, bloodBulf, regainBulf, critBufPecent;
    public float lvUpInCreaseDamage, lvUpCoolDown, lvUpArmorBulf, lvUpBloodBulf, lvUpRegainBulf, lvUpCritBufPecent;
    public float armorBulfPecent, lvUpArmorBulfPecent;
    public float bloodBulfPecent, lvUpBloodBulfPecent;
    public float atkRateBulfPecent, lvUpAtkRateBulfPecent;
    public float lvUpDamage, lvUpAtkRange, lvUpAtkRate, lvUpCrit, lvUpSlow, lvUpStun, lvUpFallBack, lvUpDpsDamage;
    public float lvUpDuaration, lvUpDpsDuration, lvUpSlowDuration, lvUpAtkRateBulf;
    public string? spritePath;
    public ItemType itemType;
    public CharacterType characterType;
    public ItemPassiveType itemPassiveType;
    public int craftID;
    public int numb;
    public int equip;
    public int counterID;
    public long itemCP;
    public bool isTest;
    public string sprItem = "", sprIconItem = "";
    public ItemRank itemRank;
    public int gemUnlock;
    public int heroQuipID;
    public int gunSkinID, gunSlotID;
    public WeaponType weaponType;
    public int numbBullet;
    public float reloadTime;
    public float pvpRange;
    public List<EvolutionLevel> evolutionList = [];

    /// <summary>A further piece of the same kind, which nobody wears.</summary>
    public ItemModel Copy()
    {
        var copy = (ItemModel)MemberwiseClone();
        (copy.heroQuipID, copy.itemCP, copy.isTest) = (0, 0, false);
        copy.bulletModel = bulletModel.Copy();
        copy.evolutionList = evolutionList.ConvertAll(static row => row.Copy());
        return copy;
    }
}
