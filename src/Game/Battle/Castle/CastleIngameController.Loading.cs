namespace Tolvane.QV.Battle;

public sealed partial class CastleIngameController
{
    /// <summary>The places of the line-up's entries, and the allies' by slot from 1.</summary>
    public required MainHeroIngame[] Holders { get; init; }
    public AlliesHeroIngame[] AllyHolders { get; init; } = [];
    public required SkillGroupUI _skillGroupUI { get; init; }
    public HeroIngameCellUI[] listHeroInGame { get; init; } = [];
    public WeaponInGameUI[] listWeaponInGame { get; init; } = [];
    public Node? castleShield, castleLarva;
    public StrikeBarrierControl? _strikeBarrierControl;
    /// <summary>Sends the waves; switched on when the heroes stand.</summary>
    public required Node enemyWaveManager { get; init; }

    public IReadOnlyDictionary<int, Loadout> listSupportHero = new Dictionary<int, Loadout>();
    public readonly List<MainHeroIngame> listMainHero = [];
    /// <summary>Damage a second of all heroes together.</summary>
    public double heroDPS;
    double _totalBlood;
    int _totalArmor;

    /// <summary>The heroes take their places one after another; together they are the castle's strength.</summary>
    IEnumerator<Wait> LoadHero()
    {
        var team = Mode.Team();
        var arrival = Time.Now + Mode.Arrival;
        Run(BattlePictures.Prepare(Mode.Expected, team.OfType<Loadout>()));
        for (var entry = 0; entry < team.Length; entry++) Holders[entry].Node.Active = false;
        for (var entry = 0; entry < team.Length; entry++)
        {
            if (team[entry] is not { } loadout) continue;
            // Behind the cover, and each in a frame of his own: on arrival he would hold the game up.
            Holders[entry].SetMainHero(loadout);
            yield return Wait.Frame;
        }
        yield return Wait.Until(() => Time.Now >= arrival);
        var squad = new List<int>();
        for (var entry = 0; entry < team.Length; entry++)
        {
            if (team[entry] is not { Hero: var hero }) continue;
            var holder = Holders[entry];
            holder.Node.Position = Field.HeroPlaces[squad.Count];
            ShowArrival(holder.Node);
            yield return Wait.Seconds(0.5);
            Place(hero, holder, entry);
            squad.Add(hero.charID);
        }
        PlaceAllies();
        SetStrength();
        yield return Wait.Seconds(0.5);
        isFinishLoad = true;
        enemyWaveManager.Active = true;
        Mode.Begin(this);
    }

    void PlaceAllies()
    {
        for (var slot = 1; slot <= AllyHolders.Length; slot++)
        {
            if (!listSupportHero.TryGetValue(slot, out var ally)) continue;
            ShowArrival(AllyHolders[slot - 1].Node);
            AllyHolders[slot - 1].SetAlliesHero(ally);
        }
    }

    static void ShowArrival(Node place)
    {
        var rays = place.Parent!.Add(new Sprite(Art.Get("effects/level-up-rays"), 2) { Position = place.Position + new System.Numerics.Vector2(0, 0.8f), Scale = default });
        rays.ScaleTo(1, 0.3f).Eased(Ease.OutBack).Then(() => rays.FadeTo(0, 0.7f));
        rays.Destroy(3);
    }

    void Place(CharacterModel hero, MainHeroIngame holder, int entry)
    {
        holder.Node.Active = true;
        var fighter = holder.mainHeroController!;
        var stats = fighter.heroData;
        _totalBlood += Math.Truncate(stats.GetHeroBlood());
        _totalArmor += (int)stats.GetHeroArmor();
        regainBuff += MathF.Truncate(stats.GetHeroRegain());
        heroDPS += stats.GetHeroDamage() * stats.GetHeroAtkRate();
        SoundManager.PlaySound(SoundManager.Equip_sfx);
        _skillGroupUI.SetSkill(hero, fighter);
        listHeroInGame.ElementAtOrDefault(entry)?.SetHero(hero, holder);
        listWeaponInGame.ElementAtOrDefault(entry)?.SetHero(hero, holder);
        listMainHero.Add(holder);
        Run(HeroSkillBuffCheck(hero));
    }

    /// <summary>A hero has grown in the middle of the battle, and the castle with it.</summary>
    public void Reinforce()
    {
        if (!isFinishLoad) return;
        var heroes = listMainHero.ConvertAll(static holder => holder.mainHeroController!.heroData);
        var more = heroes.Sum(static hero => Math.Truncate(hero.GetHeroBlood())) - maxCastleBlood;
        (blood, maxCastleBlood, curBlood) = (blood + more, maxCastleBlood + more, curBlood + more);
        castleArmor = heroes.Sum(static hero => (int)hero.GetHeroArmor());
        heroDPS = heroes.Sum(static hero => hero.GetHeroDamage() * hero.GetHeroAtkRate());
        ShowBlood();
    }

    void SetStrength()
    {
        blood = curBlood = maxCastleBlood = _totalBlood;
        castleArmor = _totalArmor;
        ShowBlood();
        if (curCastleModel.level >= TrapLevel && castleLarva is not null) Run(LarvaTrap());
    }

    /// <summary>What a hero's unlocked passive skills give to everybody on the castle.</summary>
    IEnumerator<Wait> HeroSkillBuffCheck(CharacterModel hero)
    {
        yield return Wait.Seconds(4);
        foreach (var skill in hero.skillList)
            if (skill.Kind == SkillKind.Passive && skill.characterEvolution <= hero.evolutionLevel) BulfFromSkill(skill, hero);
    }
}
