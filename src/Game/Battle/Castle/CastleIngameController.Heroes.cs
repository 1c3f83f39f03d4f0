namespace Tolvane.QV.Battle;

public sealed partial class CastleIngameController
{
    const int DrawsForLiving = 100;

    /// <summary>Percent that hit points heal of the heroes at most, so that they raise nobody.</summary>
    const double MaxHealPercent = 99;

    /// <summary>Armour that a support skill lends.</summary>
    public float armorBulf;
    Routine? skillBulfEnumerator;

    /// <summary>The places of the line-up's entries, and the allies' by slot from 1.</summary>
    public required MainHeroIngame[] HeroSlots { get; init; }
    public AlliesHeroIngame[] AllySlots { get; init; } = [];
    public readonly List<MainHeroIngame> listMainHero = [];

    /// <summary>Damage a second of all heroes together.</summary>
    public double heroDPS;

    /// <summary>All heroes have come.</summary>
    public void OnHeroesPlaced()
    {
        RecalculateStrength();
        if (curCastleModel.level >= TrapLevel && castleLarva is not null)
            Run(LarvaTrap());
    }

    /// <summary>A hero has grown in the middle of the battle, and the castle with him.</summary>
    public void OnHeroUpgraded()
    {
        if (isFinishLoad)
            RecalculateStrength();
    }

    void RecalculateStrength()
    {
        var heroes = listMainHero.ConvertAll(static holder => holder.mainHeroController!.heroData);
        var more = heroes.Sum(static hero => Math.Truncate(hero.GetHeroBlood())) - maxCastleBlood;
        blood = blood + more;
        maxCastleBlood = maxCastleBlood + more;
        curBlood = curBlood + more;
        castleArmor = heroes.Sum(static hero => (int)hero.GetHeroArmor());
        regainBuff = heroes.Sum(static hero => MathF.Truncate(hero.GetHeroRegain()));
        heroDPS = heroes.Sum(static hero => hero.GetHeroDPS());
        InvalidateHealthText();
    }

    internal IEnumerable<MainHeroIngame> OccupiedHeroSlots =>
        HeroSlots.Where(static holder => holder.Node.ActiveInHierarchy && holder.mainHeroController != null);

    public void AttackAllHero(in Attack blow)
    {
        foreach (var hero in OccupiedHeroSlots)
            hero.mainHeroController!.TakeDamage(blow);
    }

    public void StunAllHero(float time)
    {
        foreach (var hero in OccupiedHeroSlots)
            hero.StunHero(time);
        foreach (var ally in Allies)
            ally.StunHero(time);
    }

    public void BulfFromSkill(SkillModel skill, CharacterModel? hero)
    {
        foreach (var one in OccupiedHeroSlots)
            one.TakeBuffFromSkill(skill, hero);
        if (skill is { skillTypes: SkillType.BulfAll, targetType: SkillTarget.Hero })
            SetBuffForAllies(skill);
    }

    /// <summary>The battle is decided: the heroes cheer, or see stars.</summary>
    public void EndFight(bool won)
    {
        foreach (var hero in OccupiedHeroSlots)
        {
            hero.mainHeroController!.Enabled = false;
            hero.mainHero?.Find<Figure>()?.Play(won && !IsDown(hero) ? "victory" : "stunned", true, 1);
        }
        foreach (var ally in Allies)
            ally.EndFight(won);
    }

    IEnumerable<SupportHeroInGameController> Allies =>
        AllySlots.Select(static holder => holder.heroController).OfType<SupportHeroInGameController>();

    public void SetBuffForAllies(SkillModel skill)
    {
        foreach (var ally in Allies)
            ally.BulfFromMainHeroSkill(skill);
    }

    /// <summary>An ally strengthens everybody and mends the castle by a part of its life.</summary>
    public void SkillBulfActiveFromAllies(SkillModel skill, CharacterModel ally)
    {
        BulfFromSkill(skill, ally);
        HealFromHero(skill.GetCastleRegainBuff());
        foreach (var hero in OccupiedHeroSlots)
            Effects.Show(Effects.Heal, hero.Node.WorldPosition + System.Numerics.Vector2.UnitY);
        SoundManager.PlaySound("heal");
    }

    /// <summary>Strengthens the castle for a while; a new use takes the place of the old one.</summary>
    public void UsedSkillSupport(SkillModel skill, Buff buff)
    {
        var n = skill.level - 1;
        var regain = skill.regainBulf > 0 ? skill.regainBulf + skill.lvUpRegainBulf * n : 0;
        if (skill.regainBulfPercent > 0)
            regain += (float)
                Math.Truncate(buff.damage * (skill.regainBulfPercent + skill.lvUpRegainBulfPecent * n) / 100);
        var armor = skill.armorBulf + skill.lvUpArmorBulf * n;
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

    /// <summary>Where heroes have lives of their own, it heals each of them. Only a full heal raises the dead.</summary>
    public void HealFromHero(float bloodPecent)
    {
        if (!Mode.HeroesHaveHealth)
            HealHP(blood * bloodPecent / 100);
        else
            foreach (var hero in OccupiedHeroSlots)
                hero.RecoverHP(bloodPecent);
    }

    public bool IsAtFullHealth =>
        Mode.HeroesHaveHealth
            ? OccupiedHeroSlots.All(static hero => IsDown(hero) || hero.mainHeroController!.IsAtFullHealth)
            : curBlood >= blood;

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

    /// <summary>A living hero as far as luck finds one; none on an empty castle.</summary>
    public MainHeroIngame? GetRandomMainHero()
    {
        if (listMainHero.Count == 0)
            return null;
        var hero = GameRandom.Pick(listMainHero);
        for (var draws = 0; draws < DrawsForLiving && IsDown(hero); draws++)
            hero = GameRandom.Pick(listMainHero);
        return hero;
    }

    static bool IsDown(MainHeroIngame hero) => hero.mainHeroController is not { curBlood: > 0 };

    /// <summary>Where heroes have lives of their own, whoever strikes the wall hits the one who stands nearest behind it.</summary>
    MainHeroIngameController? FindNearestHero(Node attacker) =>
        OccupiedHeroSlots
            .Where(static hero => !IsDown(hero))
            .MinBy(hero => Math.Abs(hero.Node.WorldPosition.X - attacker.WorldPosition.X))
            ?.mainHeroController;

    /// <summary>The mode decides what becomes of a squad of which nobody stands.</summary>
    public void OnHeroFell(CharacterModel hero)
    {
        if (!IsPlaying)
            return;
        Mode.OnHeroFell(hero);
        if (listMainHero.TrueForAll(IsDown))
            Mode.OnSquadFell();
    }

    /// <summary>Their lives together are the castle's.</summary>
    void SumHeroHealth()
    {
        var left = 0d;
        var all = 0d;
        foreach (var hero in listMainHero)
        {
            left = left + hero.mainHeroController!.curBlood;
            all = all + hero.mainHeroController.startBlood;
        }
        if (left != curBlood || all != blood)
            InvalidateHealthText();
        curBlood = left;
        blood = all;
        maxCastleBlood = all;
    }
}
