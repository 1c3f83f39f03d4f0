namespace Tolvane.QV.Items;

public sealed partial class ItemModel
{
    /// <summary>The values of its evolution.</summary>
    internal EvolutionLevel CurrentEvolution => evolutionList[Math.Clamp(evolutionLevel, 1, evolutionList.Count) - 1];

    /// <summary>Carried by a hero or an ally: not to be sold, fused away or recycled.</summary>
    public bool IsEquipped => equip == 1;

    /// <summary>Who carries it, or 0.</summary>
    public int heroQuipID => Owned.FindWearerRow(this)?.charID ?? 0;
    public bool IsMaxLevel => level >= CurrentEvolution.maxLevel;

    /// <summary>Scrap for a weapon's step from its level to the next.</summary>
    public double NextLevelPrice => Math.Floor(LevelPrice.Calculate(lvUpGold, level));
    internal bool IsMaxEvolution => evolutionLevel >= evolutionList.Count;

    /// <param name="perks">Those of the side that carries it; the player's when not given.</param>
    public float GetItemDamage(int levelItem, CharacterModel? heroEquip, ReSearchSkillManager? perks = null)
    {
        var value = AddPassiveBonus(
            CurrentEvolution.damage + CurrentEvolution._levelUpModel.damage * (levelItem - 1),
            heroEquip
        );
        return (perks ?? ReSearchSkillManager.GetInstance()).GetItemReSearchDamage(this, value);
    }

    public float GetItemAtkRate(int levelItem, CharacterModel? heroEquip) =>
        Math.Min(
            AddPassiveBonus(
                CurrentEvolution.atkRate + CurrentEvolution._levelUpModel.atkRate * (levelItem - 1),
                heroEquip
            ),
            maxAtkRate
        );

    public float GetItemCrit(int levelItem) =>
        Math.Min(CurrentEvolution.crit + CurrentEvolution._levelUpModel.crit * (levelItem - 1), 100);

    public float GetItemDamagePecentBulf(int levelItem) => ScaleByLevel(levelItem, inreaseDamage, lvUpInCreaseDamage);

    public float GetItemAtkRatePecentBulf(int levelItem) =>
        ScaleByLevel(levelItem, atkRateBulfPecent, lvUpAtkRateBulfPecent);

    public float GetItemArmorBulf(int levelItem) => ScaleByLevel(levelItem, armorBulf, lvUpArmorBulf);

    public float GetItemArmorBulfPecent(int levelItem) => ScaleByLevel(levelItem, armorBulfPecent, lvUpArmorBulfPecent);

    public float GetItemBloodBulf(int levelItem) => ScaleByLevel(levelItem, bloodBulf, lvUpBloodBulf);

    public float GetItemBloodBulfPecent(int levelItem) => ScaleByLevel(levelItem, bloodBulfPecent, lvUpBloodBulfPecent);

    public float GetItemRegain(int levelItem) => ScaleByLevel(levelItem, regainBulf, lvUpRegainBulf);

    public float GetItemCritBulf(int levelItem) => ScaleByLevel(levelItem, critBufPecent, lvUpCritBufPecent);

    public float GetItemSlow(int levelItem) => ScaleByLevel(levelItem, slow, lvUpSlow);

    public float GetItemStun(int levelItem) => ScaleByLevel(levelItem, stun, lvUpStun);

    public float GetItemFailBack(int levelItem) => ScaleByLevel(levelItem, fallBack, lvUpFallBack);

    public float GetItemDps(int levelItem) => ScaleByLevel(levelItem, dpsDamage, lvUpDpsDamage);

    public float GetItemRange(int levelItem) => ScaleByLevel(levelItem, atkRange, lvUpAtkRange);

    public float ReloadSeconds => reloadTime > 0 ? reloadTime : 1;

    /// <summary>The typical number of enemies that a hero's shot hits: those in its blast, or those that it pierces.</summary>
    public float TypicalTargets => bulletModel.rangeAoe > 0 ? 1 + 0.6f * bulletModel.rangeAoe : UsualPierced;

    /// <summary>The typical number of enemies that a shot pierces: the first and a third of the others that it could. Allies' shots pierce like their gun's, but never explode.</summary>
    public float UsualPierced => 1 + Math.Max(0, bulletModel.numbTarget - 1) / 3f;

    /// <summary>How many shots a second a hero's skills are worth, measured in usual battles. They strike with his whole damage however slow his gun is, and are most of what he does.</summary>
    public const float UsualSkills = 8;

    /// <summary>Combat power, by which lists sort. Reach isn't in it, since enemies come near enough for everybody.</summary>
    public long GetItemCP() =>
        (long)(
            GetItemDamage(level, null)
            * (
                (1 + ScaleByLevel(level, crit, lvUpCrit) / 100 * GetItemCrit(level) / 100)
                    * (GetItemAtkRate(level, null) + GetItemAtkRatePecentBulf(level) / 100)
                    * TypicalTargets
                + UsualSkills
            )
        );

    /// <summary>Raised by the passive that the hero has for this class of weapon.</summary>
    float AddPassiveBonus(float value, CharacterModel? hero) =>
        value + value * ((hero?.GetHeroPassivePercent(this) ?? 0) / 100);

    float ScaleByLevel(int levelItem, float value, float growth) =>
        value + growth * (Math.Min(levelItem, maxLevelUpgrade) - 1);
}
