namespace Tolvane.QV.Items;

public sealed partial class ItemModel
{
    /// <summary>
    /// The values that apply to the item with its current number of stars, such as the maximum level.
    /// </summary>
    internal EvolutionLevel CurrentEvolution => evolutionList[Math.Clamp(evolutionLevel, 1, evolutionList.Count) - 1];

    /// <summary>
    /// Whether a hero or an ally wears the item. Equipped items can't be sold, recycled or used up in a fusion.
    /// </summary>
    public bool IsEquipped => equip == 1;

    /// <summary>The ID of the hero or the ally that wears the item, or 0.</summary>
    public int heroQuipID => Owned.FindWearerRow(this)?.charID ?? 0;

    /// <summary>Whether the item has reached the maximum level for its number of stars.</summary>
    public bool IsMaxLevel => level >= CurrentEvolution.maxLevel;

    /// <summary>
    /// The price of the next level in scrap. Only weapons are upgraded with scrap. The value has no meaning at the
    /// maximum level.
    /// </summary>
    public double NextLevelPrice => Math.Floor(LevelPrice.Calculate(lvUpGold, level));
    internal bool IsMaxEvolution => evolutionLevel >= evolutionList.Count;

    /// <summary>Returns the damage that the item adds at the given level, in percent.</summary>
    /// <param name="heroEquip">The wearer, to include the bonus from passives, or null.</param>
    /// <param name="perks">The perks of the wearer's side, or null for those of the player.</param>
    public float GetItemDamage(int levelItem, CharacterModel? heroEquip, ReSearchSkillManager? perks = null)
    {
        var value = AddPassiveBonus(
            CurrentEvolution.damage + CurrentEvolution._levelUpModel.damage * (levelItem - 1),
            heroEquip
        );
        return (perks ?? ReSearchSkillManager.GetInstance()).GetItemReSearchDamage(this, value);
    }

    /// <summary>Returns the shots per second that the item adds at the given level.</summary>
    /// <param name="heroEquip">The wearer, to include the bonus from passives, or null.</param>
    public float GetItemAtkRate(int levelItem, CharacterModel? heroEquip) =>
        Math.Min(
            AddPassiveBonus(
                CurrentEvolution.atkRate + CurrentEvolution._levelUpModel.atkRate * (levelItem - 1),
                heroEquip
            ),
            maxAtkRate
        );

    /// <summary>Returns the extra damage of critical hits that the item adds at the given level, in percent.</summary>
    public float GetItemCrit(int levelItem) =>
        Math.Min(CurrentEvolution.crit + CurrentEvolution._levelUpModel.crit * (levelItem - 1), 100);

    /// <summary>Returns the bonus on damage at the given level, in percent.</summary>
    public float GetItemDamagePecentBulf(int levelItem) => ScaleByLevel(levelItem, inreaseDamage, lvUpInCreaseDamage);

    /// <summary>Returns the bonus on the fire rate at the given level, in percent.</summary>
    public float GetItemAtkRatePecentBulf(int levelItem) =>
        ScaleByLevel(levelItem, atkRateBulfPecent, lvUpAtkRateBulfPecent);

    /// <summary>Returns the points of armour that the item adds at the given level.</summary>
    public float GetItemArmorBulf(int levelItem) => ScaleByLevel(levelItem, armorBulf, lvUpArmorBulf);

    /// <summary>Returns the bonus on armour at the given level, in percent.</summary>
    public float GetItemArmorBulfPecent(int levelItem) => ScaleByLevel(levelItem, armorBulfPecent, lvUpArmorBulfPecent);

    /// <summary>Returns the health that the item adds at the given level.</summary>
    public float GetItemBloodBulf(int levelItem) => ScaleByLevel(levelItem, bloodBulf, lvUpBloodBulf);

    /// <summary>Returns the bonus on health at the given level, in percent.</summary>
    public float GetItemBloodBulfPecent(int levelItem) => ScaleByLevel(levelItem, bloodBulfPecent, lvUpBloodBulfPecent);

    /// <summary>
    /// Returns the health per second that the item restores to the castle at the given level. Large castles heal
    /// proportionally more.
    /// </summary>
    public float GetItemRegain(int levelItem) => ScaleByLevel(levelItem, regainBulf, lvUpRegainBulf);

    /// <summary>Returns the bonus on critical hits at the given level, in percent.</summary>
    public float GetItemCritBulf(int levelItem) => ScaleByLevel(levelItem, critBufPecent, lvUpCritBufPecent);

    /// <summary>Returns how much hits slow enemies at the given level, in percent.</summary>
    public float GetItemSlow(int levelItem) => ScaleByLevel(levelItem, slow, lvUpSlow);

    /// <summary>Returns how long hits stun enemies at the given level, in seconds.</summary>
    public float GetItemStun(int levelItem) => ScaleByLevel(levelItem, stun, lvUpStun);

    /// <summary>Returns how far hits push enemies back at the given level, in hundredths of a world unit.</summary>
    public float GetItemFailBack(int levelItem) => ScaleByLevel(levelItem, fallBack, lvUpFallBack);

    /// <summary>Returns the damage over time at the given level, per second.</summary>
    public float GetItemDps(int levelItem) => ScaleByLevel(levelItem, dpsDamage, lvUpDpsDamage);

    /// <summary>Returns the range that the item adds at the given level.</summary>
    public float GetItemRange(int levelItem) => ScaleByLevel(levelItem, atkRange, lvUpAtkRange);

    /// <summary>The time that the hero needs to reload the weapon, in seconds.</summary>
    public float ReloadSeconds => reloadTime > 0 ? reloadTime : 1;

    /// <summary>
    /// The estimated number of enemies that one shot of a hero hits in a typical battle. It is used to calculate combat
    /// power.
    /// </summary>
    public float TypicalTargetCount => bulletModel.rangeAoe > 0 ? 1 + 0.6f * bulletModel.rangeAoe : TypicalPiercedCount;

    /// <summary>
    /// The estimated number of enemies that one shot pierces in a typical battle, if it doesn't explode. It is used to
    /// calculate combat power.
    /// </summary>
    public float TypicalPiercedCount => 1 + Math.Max(0, bulletModel.numbTarget - 1) / 3f;

    /// <summary>
    /// The value of a hero's skills in shots per second, measured in typical battles. Skills deal the hero's full
    /// damage even if the gun is slow, and they cause most of the total damage.
    /// </summary>
    public const float TypicalSkillShots = 8;

    /// <summary>
    /// Returns the combat power of the item, by which lists are sorted. The range doesn't count, because enemies always
    /// get close enough.
    /// </summary>
    public long GetItemCP() =>
        (long)(
            GetItemDamage(level, null)
            * (
                (1 + ScaleByLevel(level, crit, lvUpCrit) / 100 * GetItemCrit(level) / 100)
                    * (GetItemAtkRate(level, null) + GetItemAtkRatePecentBulf(level) / 100)
                    * TypicalTargetCount
                + TypicalSkillShots
            )
        );

    /// <summary>
    /// Returns a stat of this weapon, such as its damage, with the bonus from the hero's passive abilities.
    /// <paramref name="value"/> is the stat without the bonus. If the hero is null, there is no bonus.
    /// </summary>
    float AddPassiveBonus(float value, CharacterModel? hero) =>
        value + value * ((hero?.GetHeroPassivePercent(this) ?? 0) / 100);

    float ScaleByLevel(int levelItem, float value, float growth) =>
        value + growth * (Math.Min(levelItem, maxLevelUpgrade) - 1);
}
