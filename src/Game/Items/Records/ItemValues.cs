namespace Tolvane.QV.Items;

public sealed partial class ItemModel
{
    /// <summary>The values of its evolution.</summary>
    internal EvolutionLevel Row => evolutionList[Math.Clamp(evolutionLevel, 1, evolutionList.Count) - 1];

    /// <summary>Carried by a hero or an ally: not to be sold, fused away or recycled.</summary>
    public bool IsCarried => equip == 1;

    /// <summary>Who carries it, or 0.</summary>
    public int heroQuipID => Owned.WearerOf(this)?.charID ?? 0;
    public bool IsTopLevel => level >= Row.maxLevel;

    /// <summary>Scrap for a weapon's step from its level to the next.</summary>
    public double NextPrice => Math.Floor(LevelPrice.Of(lvUpGold, level));
    internal bool IsTopEvolution => evolutionLevel >= evolutionList.Count;

    /// <param name="perks">Those of the side that carries it; the player's when not given.</param>
    public float GetItemDamage(int levelItem, CharacterModel? heroEquip, ReSearchSkillManager? perks = null)
    {
        var value = Favoured(Row.damage + Row._levelUpModel.damage * (levelItem - 1), heroEquip);
        return (perks ?? ReSearchSkillManager.GetInstance()).GetItemReSearchDamage(this, value);
    }

    public float GetItemAtkRate(int levelItem, CharacterModel? heroEquip) =>
        Math.Min(Favoured(Row.atkRate + Row._levelUpModel.atkRate * (levelItem - 1), heroEquip), maxAtkRate);

    public float GetItemCrit(int levelItem) => Math.Min(Row.crit + Row._levelUpModel.crit * (levelItem - 1), 100);

    public float GetItemDamagePecentBulf(int levelItem) => At(levelItem, inreaseDamage, lvUpInCreaseDamage);

    public float GetItemAtkRatePecentBulf(int levelItem) => At(levelItem, atkRateBulfPecent, lvUpAtkRateBulfPecent);

    public float GetItemArmorBulf(int levelItem) => At(levelItem, armorBulf, lvUpArmorBulf);

    public float GetItemArmorBulfPecent(int levelItem) => At(levelItem, armorBulfPecent, lvUpArmorBulfPecent);

    public float GetItemBloodBulf(int levelItem) => At(levelItem, bloodBulf, lvUpBloodBulf);

    public float GetItemBloodBulfPecent(int levelItem) => At(levelItem, bloodBulfPecent, lvUpBloodBulfPecent);

    public float GetItemRegain(int levelItem) => At(levelItem, regainBulf, lvUpRegainBulf);

    public float GetItemCritBulf(int levelItem) => At(levelItem, critBufPecent, lvUpCritBufPecent);

    public float GetItemSlow(int levelItem) => At(levelItem, slow, lvUpSlow);

    public float GetItemStun(int levelItem) => At(levelItem, stun, lvUpStun);

    public float GetItemFailBack(int levelItem) => At(levelItem, fallBack, lvUpFallBack);

    public float GetItemDps(int levelItem) => At(levelItem, dpsDamage, lvUpDpsDamage);

    public float GetItemRange(int levelItem) => At(levelItem, atkRange, lvUpAtkRange);

    public float ReloadSeconds => reloadTime > 0 ? reloadTime : 1;

    /// <summary>The typical number of enemies that a hero's shot hits: those in its blast, or those that it pierces.</summary>
    public float UsualTargets => bulletModel.rangeAoe > 0 ? 1 + 0.6f * bulletModel.rangeAoe : UsualPierced;

    /// <summary>The typical number of enemies that a shot pierces: the first and a third of the others that it could. Allies' shots pierce like their gun's, but never explode.</summary>
    public float UsualPierced => 1 + Math.Max(0, bulletModel.numbTarget - 1) / 3f;

    /// <summary>How many shots a second a hero's skills are worth, measured in usual battles. They strike with his whole damage however slow his gun is, and are most of what he does.</summary>
    public const float UsualSkills = 8;

    /// <summary>Combat power, by which lists sort. Reach isn't in it, since enemies come near enough for everybody.</summary>
    public long GetItemCP() =>
        (long)(
            GetItemDamage(level, null)
            * (
                (1 + At(level, crit, lvUpCrit) / 100 * GetItemCrit(level) / 100)
                    * (GetItemAtkRate(level, null) + GetItemAtkRatePecentBulf(level) / 100)
                    * UsualTargets
                + UsualSkills
            )
        );

    /// <summary>Raised by the passive that the hero has for this class of weapon.</summary>
    float Favoured(float value, CharacterModel? hero) =>
        value + value * ((hero?.GetHeroPassivePercent(this) ?? 0) / 100);

    float At(int levelItem, float value, float growth) => value + growth * (Math.Min(levelItem, maxLevelUpgrade) - 1);
}
