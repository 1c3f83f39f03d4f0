namespace Tolvane.QV.Battle;

public sealed partial class CastleIngameController
{
    const int MaxDraws = 100;

    /// <summary>
    /// The maximum percentage by which <see cref="HealHP"/> heals heroes. 100 percent would revive the fallen ones.
    /// </summary>
    const double MaxHealPercent = 99;

    /// <summary>The armour that the active support skill adds.</summary>
    public float armorBulf;
    Routine? skillBulfEnumerator;

    /// <summary>The four hero slots of the castle, in the order of the player's squad. Some may be empty.</summary>
    public required MainHeroIngame[] HeroSlots { get; init; }

    /// <summary>The slots for allies next to the castle. Slot 1 has the index 0.</summary>
    public AlliesHeroIngame[] AllySlots { get; init; } = [];

    /// <summary>The slots of the heroes in this battle, in their order of arrival.</summary>
    public readonly List<MainHeroIngame> listMainHero = [];

    /// <summary>The damage per second of all heroes together.</summary>
    public double heroDPS;

    /// <summary>
    /// Called when all heroes have taken their positions. Calculates the strength of the castle and activates its lava
    /// trap, if its level is high enough to have one.
    /// </summary>
    public void OnHeroesPlaced()
    {
        RecalculateStrength();
        if (curCastleModel.level >= TrapLevel && castleLarva is not null)
            Run(LarvaTrap());
    }

    /// <summary>Called when a hero is upgraded during the battle. Recalculates the strength of the castle.</summary>
    public void OnHeroUpgraded()
    {
        if (isFinishLoad)
            RecalculateStrength();
    }

    /// <summary>
    /// Recalculates the castle's health, armour, regeneration and damage per second from the values of its heroes.
    /// </summary>
    void RecalculateStrength()
    {
        var heroes = listMainHero.ConvertAll(static slot => slot.mainHeroController!.heroData);
        var addedHealth = heroes.Sum(static hero => Math.Truncate(hero.GetHeroBlood())) - maxCastleBlood;
        blood += addedHealth;
        maxCastleBlood += addedHealth;
        curBlood += addedHealth;
        castleArmor = heroes.Sum(static hero => (int)hero.GetHeroArmor());
        regainBuff = heroes.Sum(static hero => MathF.Truncate(hero.GetHeroRegain()));
        heroDPS = heroes.Sum(static hero => hero.GetHeroDPS());
        InvalidateHealthText();
    }

    /// <summary>The slots of all heroes who have arrived on the castle, including defeated ones.</summary>
    internal IEnumerable<MainHeroIngame> OccupiedHeroSlots =>
        HeroSlots.Where(static slot => slot.Node.ActiveInHierarchy && slot.mainHeroController is not null);

    /// <summary>Applies an attack to every hero.</summary>
    public void AttackAllHero(in Attack attack)
    {
        foreach (var hero in OccupiedHeroSlots)
            hero.mainHeroController!.TakeDamage(attack);
    }

    /// <summary>Stuns all heroes and allies.</summary>
    /// <param name="time">The duration in seconds.</param>
    public void StunAllHero(float time)
    {
        foreach (var hero in OccupiedHeroSlots)
            hero.StunHero(time);
        foreach (var ally in Allies)
            ally.StunHero(time);
    }

    /// <summary>
    /// Applies the buff of a skill to the heroes, and also to the allies if it is meant for all heroes.
    /// </summary>
    /// <param name="hero">The hero who has cast the buff, or null.</param>
    public void BulfFromSkill(SkillModel skill, CharacterModel? hero)
    {
        foreach (var slot in OccupiedHeroSlots)
            slot.TakeBuffFromSkill(skill, hero);
        if (skill is { skillTypes: SkillType.BulfAll, targetType: SkillTarget.Hero })
            SetBuffForAllies(skill);
    }

    /// <summary>
    /// Stops all heroes and allies and plays their animations for a victory or a defeat. To end the battle itself, call
    /// <see cref="GamePlayController.Win"/> or <see cref="GamePlayController.Lose"/>.
    /// </summary>
    public void EndFight(bool isVictory)
    {
        foreach (var hero in OccupiedHeroSlots)
        {
            hero.mainHeroController!.Enabled = false;
            hero.mainHero?.Find<Figure>()?.Play(isVictory && !IsDown(hero) ? "victory" : "stunned", true, 1);
        }
        foreach (var ally in Allies)
            ally.EndFight(isVictory);
    }

    IEnumerable<SupportHeroInGameController> Allies =>
        AllySlots.Select(static slot => slot.heroController).OfType<SupportHeroInGameController>();

    /// <summary>Applies the buff of a hero's skill to all allies.</summary>
    public void SetBuffForAllies(SkillModel skill)
    {
        foreach (var ally in Allies)
            ally.BulfFromMainHeroSkill(skill);
    }

    /// <summary>Applies an ally's skill, which buffs the heroes and heals the castle.</summary>
    public void SkillBulfActiveFromAllies(SkillModel skill, CharacterModel ally)
    {
        BulfFromSkill(skill, ally);
        HealFromHero(skill.GetCastleRegainBuff());
        foreach (var hero in OccupiedHeroSlots)
            Effects.Show(Effects.Heal, hero.Node.WorldPosition + System.Numerics.Vector2.UnitY);
        SoundManager.PlaySound("heal");
    }

    /// <summary>
    /// Adds armour and regeneration to the castle for the duration of a skill. Replaces the effect of the previous
    /// skill.
    /// </summary>
    /// <param name="buff">The damage of the skill, on which the regeneration may depend, and its duration.</param>
    public void UsedSkillSupport(SkillModel skill, Buff buff)
    {
        var extraLevels = skill.level - 1;
        var regain = skill.regainBulf > 0 ? skill.regainBulf + skill.lvUpRegainBulf * extraLevels : 0;
        if (skill.regainBulfPercent > 0)
            regain += (float)
                Math.Truncate(buff.damage * (skill.regainBulfPercent + skill.lvUpRegainBulfPecent * extraLevels) / 100);
        var armor = skill.armorBulf + skill.lvUpArmorBulf * extraLevels;
        if (regain <= 0 && armor <= 0)
            return;
        Stop(skillBulfEnumerator);
        skillBulfEnumerator = Run(UsedSkillBulf(armor, regain, buff.duration));
    }

    IEnumerator<Wait> UsedSkillBulf(float armor, float regain, float seconds)
    {
        armorBulf = armor;
        regainBuffSkill = regain;
        yield return Wait.Seconds(seconds);
        armorBulf = 0;
        regainBuffSkill = 0;
    }

    /// <summary>Heals the castle, or each hero if heroes have health. Only 100 percent revives fallen heroes.</summary>
    /// <param name="bloodPecent">The percentage of full health to restore.</param>
    public void HealFromHero(float bloodPecent)
    {
        if (!Mode.HeroesHaveHealth)
            HealHP(blood * bloodPecent / 100);
        else
            foreach (var hero in OccupiedHeroSlots)
                hero.RecoverHP(bloodPecent);
    }

    /// <summary>
    /// Whether the castle has full health. In battles in which each hero has hit points, this is true if all living
    /// heroes have full health.
    /// </summary>
    public bool IsAtFullHealth =>
        Mode.HeroesHaveHealth
            ? OccupiedHeroSlots.All(static hero => IsDown(hero) || hero.mainHeroController!.IsAtFullHealth)
            : curBlood >= blood;

    /// <summary>
    /// Heals the castle by a number of hit points. If heroes have health, each of them recovers the same percentage.
    /// </summary>
    public void HealHP(double hpRecover)
    {
        if (Mode.HeroesHaveHealth)
        {
            if (blood > 0)
                HealFromHero((float)Math.Min(MaxHealPercent, hpRecover / blood * 100));
            return;
        }
        curBlood = Math.Min(blood, curBlood + hpRecover);
        InvalidateHealthText();
    }

    /// <summary>
    /// Returns the slot of a random living hero, or null if there are no heroes. Returns a fallen hero if all have
    /// fallen.
    /// </summary>
    public MainHeroIngame? GetRandomMainHero()
    {
        if (listMainHero.Count == 0)
            return null;
        var hero = GameRandom.Pick(listMainHero);
        for (var draws = 0; draws < MaxDraws && IsDown(hero); draws++)
            hero = GameRandom.Pick(listMainHero);
        return hero;
    }

    static bool IsDown(MainHeroIngame hero) => hero.mainHeroController is not { curBlood: > 0 };

    /// <summary>
    /// Returns the living hero who is horizontally closest to the attacker, or null if all heroes have been defeated.
    /// </summary>
    MainHeroIngameController? FindNearestHero(Node attacker) =>
        OccupiedHeroSlots
            .Where(static hero => !IsDown(hero))
            .MinBy(hero => Math.Abs(hero.Node.WorldPosition.X - attacker.WorldPosition.X))
            ?.mainHeroController;

    /// <summary>
    /// Called when a hero has been defeated. Notifies the battle mode of this, and also of the defeat of the squad if
    /// no hero is left.
    /// </summary>
    public void OnHeroDefeated(CharacterModel hero)
    {
        if (!IsPlaying)
            return;
        Mode.OnHeroDefeated(hero);
        if (listMainHero.TrueForAll(IsDown))
            Mode.OnSquadDefeated();
    }

    /// <summary>
    /// Sets the current and the full health of the castle to the totals of its heroes. Called every frame in modes in
    /// which each hero has hit points.
    /// </summary>
    void UpdateHealthFromHeroes()
    {
        var currentHealth = 0d;
        var fullHealth = 0d;
        foreach (var hero in listMainHero)
        {
            currentHealth += hero.mainHeroController!.curBlood;
            fullHealth += hero.mainHeroController.startBlood;
        }
        if (currentHealth != curBlood || fullHealth != blood)
            InvalidateHealthText();
        curBlood = currentHealth;
        blood = fullHealth;
        maxCastleBlood = fullHealth;
    }
}
