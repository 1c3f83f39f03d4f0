namespace Tolvane.QV.Battle;

/// <summary>
/// The opening of a battle. Places the heroes and allies on the castle one after another, then starts the waves.
/// </summary>
public sealed class LineUp(CastleIngameController castle, BattleHud hud) : Component
{
    /// <summary>The node of the wave manager. It is activated when all heroes are in place.</summary>
    public required Node enemyWaveManager { get; init; }

    static BattleMode Mode => BattleMode.Current;

    protected override void OnStart() => Run(LoadHero());

    IEnumerator<Wait> LoadHero()
    {
        var team = Mode.GetTeam();
        var holders = castle.HeroSlots;
        var arrival = Time.GameSeconds + Mode.SecondsToFirstHero;
        Run(BattlePictures.Preload(Mode.ExpectedEnemyIds, team.OfType<Loadout>()));
        for (var entry = 0; entry < team.Length; entry++)
            holders[entry].Node.Active = false;
        for (var entry = 0; entry < team.Length; entry++)
        {
            if (team[entry] is not { } loadout)
                continue;
            // Load each hero in a separate frame while the scene transition covers the screen. Loading on arrival would
            // interrupt the game.
            holders[entry].SetMainHero(loadout);
            yield return Wait.Frame;
        }
        yield return Wait.Until(() => Time.GameSeconds >= arrival);
        for (var entry = 0; entry < team.Length; entry++)
        {
            if (team[entry] is not { Hero: var hero })
                continue;
            var holder = holders[entry];
            holder.Node.Position = Field.HeroPositions[castle.listMainHero.Count];
            ShowArrival(holder.Node);
            yield return Wait.Seconds(0.5);
            PlaceHero(hero, holder, entry);
        }
        PlaceAllies();
        castle.OnHeroesPlaced();
        yield return Wait.Seconds(0.5);
        castle.isFinishLoad = true;
        enemyWaveManager.Active = true;
        Mode.OnBattleStart(castle);
    }

    void PlaceHero(CharacterModel hero, MainHeroIngame holder, int entry)
    {
        holder.Node.Active = true;
        SoundManager.PlaySound(SoundManager.Equip_sfx);
        hud.Skills.SetSkill(hero, holder.mainHeroController!);
        hud.Upgrades.listHeroInGame[entry].SetHero(hero, holder);
        hud.Upgrades.listWeaponInGame[entry].SetHero(hero, holder);
        castle.listMainHero.Add(holder);
        Run(HeroSkillBuffCheck(hero));
    }

    /// <summary>Applies the buffs of a hero's unlocked passive skills, four seconds after the hero's arrival.</summary>
    IEnumerator<Wait> HeroSkillBuffCheck(CharacterModel hero)
    {
        yield return Wait.Seconds(4);
        foreach (var skill in hero.skillList)
            if (skill.Kind == SkillKind.Passive && skill.characterEvolution <= hero.evolutionLevel)
                castle.BulfFromSkill(skill, hero);
    }

    void PlaceAllies()
    {
        var allies = Mode.GetAllies();
        for (var slot = 1; slot <= castle.AllySlots.Length; slot++)
        {
            if (!allies.TryGetValue(slot, out var ally))
                continue;
            ShowArrival(castle.AllySlots[slot - 1].Node);
            castle.AllySlots[slot - 1].SetAlliesHero(ally);
        }
    }

    static void ShowArrival(Node place)
    {
        var rays = place.Parent!.Add(
            new Sprite(Art.Get("effects/level-up-rays"), 2)
            {
                Position = place.Position + new Vector2(0, 0.8f),
                Scale = default,
            }
        );
        rays.ScaleTo(1, 0.3f).Eased(Ease.OutBack).Then(() => rays.FadeTo(0, 0.7f));
        rays.Destroy(3);
    }
}
