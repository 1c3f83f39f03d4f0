namespace Tolvane.QV.Battle;

/// <summary>
/// The opening of a battle. Places the heroes on the castle one after another, then the allies, and starts the waves.
/// </summary>
public sealed class BattleOpening(CastleIngameController castle, BattleHud hud) : Component
{
    /// <summary>The node of the wave manager. It is activated when all heroes are in place.</summary>
    public required Node enemyWaveManager { get; init; }

    static BattleMode Mode => BattleMode.Current;

    protected override void OnStart() => Run(LoadHero());

    IEnumerator<Wait> LoadHero()
    {
        var team = Mode.GetSquad();
        var slots = castle.HeroSlots;
        var arrivalTime = Time.GameSeconds + Mode.SecondsToFirstHero;
        Run(BattlePictures.Preload(Mode.ExpectedEnemyIds, team.OfType<Loadout>()));
        for (var index = 0; index < team.Length; index++)
            slots[index].Node.Active = false;
        for (var index = 0; index < team.Length; index++)
        {
            if (team[index] is not { } loadout)
                continue;
            // Load each hero in a separate frame while the scene transition covers the screen. Loading on arrival would
            // interrupt the game.
            slots[index].SetMainHero(loadout);
            yield return Wait.Frame;
        }
        yield return Wait.Until(() => Time.GameSeconds >= arrivalTime);
        for (var index = 0; index < team.Length; index++)
        {
            if (team[index] is not { Hero: var hero })
                continue;
            var slot = slots[index];
            slot.Node.Position = Field.HeroPositions[castle.listMainHero.Count];
            ShowArrival(slot.Node);
            yield return Wait.Seconds(0.5);
            PlaceHero(hero, slot, index);
        }
        PlaceAllies();
        castle.OnHeroesPlaced();
        yield return Wait.Seconds(0.5);
        castle.isFinishLoad = true;
        enemyWaveManager.Active = true;
        Mode.OnBattleStart(castle);
    }

    void PlaceHero(CharacterModel hero, MainHeroIngame slot, int index)
    {
        slot.Node.Active = true;
        SoundManager.PlaySound(SoundManager.Equip_sfx);
        hud.Skills.SetSkill(hero, slot.mainHeroController!);
        hud.Upgrades.listHeroInGame[index].SetHero(hero, slot);
        hud.Upgrades.listWeaponInGame[index].SetHero(hero, slot);
        castle.listMainHero.Add(slot);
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

    static void ShowArrival(Node slot)
    {
        var rays = slot.Parent!.Add(
            new Sprite(Art.Get("effects/level-up-rays"), 2)
            {
                Position = slot.Position + new Vector2(0, 0.8f),
                Scale = default,
            }
        );
        rays.ScaleTo(1, 0.3f).Eased(Ease.OutBack).Then(() => rays.FadeTo(0, 0.7f));
        rays.Destroy(3);
    }
}
