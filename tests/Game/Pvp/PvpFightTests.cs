namespace Tolvane.QV.Tests;

public sealed class PvpFightTests : TestHost
{
    const int Rifle = 8;
    const int Launcher = 14;
    const int FrontCell = 7;
    const int BackCell = 4;

    /// <summary>Creates a hero with round stats. Each hit takes 1/300 of the health of another such hero.</summary>
    static Loadout CreateFighter(
        int hero = 1,
        Action<EvolutionLevel>? changeStats = null,
        Action<ItemModel>? changeGun = null,
        int weapon = Rifle,
        int stars = 1
    )
    {
        var stats = new EvolutionLevel
        {
            damage = 1000,
            blood = 3000,
            atkRate = 5,
        };
        changeStats?.Invoke(stats);
        var who = Game.GetMainHeroWithId(hero)!.Copy();
        who.level = 1;
        who.evolutionLevel = stars;
        who.evolutionList = [.. Enumerable.Repeat(stats, 8)];
        who.listPassive.Clear();
        var held = Game.GetItemWithId(weapon)!.Copy();
        held.level = 1;
        held.evolutionLevel = 1;
        held.evolutionList = [new()];
        held.crit = 0;
        held.armorBulf = 0;
        changeGun?.Invoke(held);
        return new(who, [held], new([]));
    }

    /// <summary>Creates a hero that neither moves nor shoots, but uses its skill.</summary>
    static Loadout CreateIdleFighter(int hero = 1) =>
        CreateFighter(hero, static row => row.atkRate = 0, static gun => gun.pvpRange = 99, stars: 4);

    static PvpTeam CreateTeam(params (int Cell, Loadout Who)[] fighters) => new(fighters, []);

    static PvpTeam CreateDummyTeam(Action<EvolutionLevel>? changeStats = null) =>
        CreateTeam(
            (
                FrontCell,
                CreateFighter(
                    changeStats: changeStats,
                    changeGun: static gun =>
                    {
                        gun.numbBullet = 0;
                        gun.pvpRange = 0;
                    }
                )
            )
        );

    static void Advance(PvpFight fight, double seconds)
    {
        for (var end = fight.CurrentTime + seconds; fight.gameStatus == GameStatus.Play && fight.CurrentTime < end; )
            fight.Advance();
    }

    [Fact]
    public void PvpFightIsSameForSameSeedAndTeams()
    {
        PvpTeam playerTeam = CreateTeam(
            (1, CreateFighter(9, stars: 3)),
            (
                6,
                CreateFighter(
                    2,
                    changeStats: static r =>
                    {
                        r.critRate = 50;
                        r.crit = 100;
                    }
                )
            ),
            (9, CreateFighter(6)),
            (14, CreateFighter(8))
        );
        PvpTeam rivalTeam = CreateTeam(
            (2, CreateFighter(5)),
            (7, CreateFighter(4)),
            (8, CreateFighter(3)),
            (12, CreateFighter(10, weapon: Launcher))
        );
        string PlayAndDescribe(int seed)
        {
            var fight = new PvpFight(playerTeam, rivalTeam, seed).Finish();
            return $"{fight.gameStatus} {fight.CurrentTime} {string.Join(' ', fight.PlayerTeam.Concat(fight.RivalTeam).Select(static one => one.curBlood))}";
        }
        Assert.Equal(PlayAndDescribe(1), PlayAndDescribe(1));
        Assert.NotEqual(PlayAndDescribe(1), PlayAndDescribe(2));
    }

    [Fact]
    public void BothPvpTeamsHaveEqualChances()
    {
        const int Fights = 600;
        var random = new Random(5);
        var won = Enumerable
            .Range(0, Fights)
            .Count(_ =>
            {
                int[] heroes = [.. Enumerable.Range(1, 13)];
                int[] cells = [.. Enumerable.Range(0, PvpArena.Cells)];
                random.Shuffle(heroes);
                random.Shuffle(cells);
                var team = CreateTeam([.. heroes.Take(4).Select((hero, i) => (cells[i], CreateFighter(hero)))]);
                return new PvpFight(team, team, random.Next()).Finish().gameStatus == GameStatus.Win;
            });
        Assert.InRange(won, Fights * 0.42, Fights * 0.58);
    }

    [Theory]
    [InlineData(0, 0, false, 10)]
    [InlineData(10, 0, false, 6.173)]
    [InlineData(0, 50, false, 15)]
    [InlineData(0, 0, true, 2)]
    public void ArmourCriticalHitsAndBlastsChangePvpDamage(float armour, float critical, bool blast, double lost)
    {
        var fight = new PvpFight(
            CreateTeam((FrontCell, CreateFighter())),
            CreateDummyTeam(row => row.armor = armour),
            1
        );
        var hit = new HeroDataModel
        {
            damage = 1000,
            CritRate = critical > 0 ? 100 : 0,
            crit = critical,
        };
        var target = fight.RivalTeam[0];
        target.AttachByHero(hit, blast);
        Assert.Equal(lost, target.startBlood - target.curBlood, 0.01);
    }

    [Fact]
    public void PvpDamageGrowsEveryHalfMinute()
    {
        var fight = new PvpFight(CreateDummyTeam(Armoured), CreateDummyTeam(Armoured), 1);
        foreach (var (at, factor) in new[] { (29, 1), (30, 2), (59, 2), (60, 3) })
        {
            Advance(fight, at - fight.CurrentTime + 0.01);
            Assert.Equal(factor, fight.DamageMultiplier);
        }

        // Without this armour, the bombs would end the fight too early.
        static void Armoured(EvolutionLevel row) => row.armor = 1e6f;
    }

    [Fact]
    public void BombsHitBothTeamsAfterTwentySeconds()
    {
        var fight = new PvpFight(CreateDummyTeam(), CreateDummyTeam(), 1);
        Advance(fight, 19.9);
        Assert.Equal(
            (fight.PlayerTeam[0].startBlood, fight.RivalTeam[0].startBlood),
            (fight.PlayerTeam[0].curBlood, fight.RivalTeam[0].curBlood)
        );
        fight.Finish();
        Assert.InRange(fight.ElapsedSeconds, 21, 120);
    }

    [Fact]
    public void FightersOfOneTeamDoNotOverlap()
    {
        var fight = new PvpFight(
            CreateTeam((4, CreateFighter()), (5, CreateFighter(2)), (8, CreateFighter(3))),
            CreateDummyTeam(static row => row.blood = 1e9f),
            1
        );
        Advance(fight, 6);
        var places = fight.PlayerTeam.Select(static one => one.Position).ToArray();
        Assert.All(
            places,
            one =>
                Assert.All(
                    places.Where(other => other != one),
                    other => Assert.True(Math.Abs(one.X - other.X) > 1.5f || Math.Abs(one.Y - other.Y) > 1.5f)
                )
        );
    }

    [Fact]
    public void KillsBySkillsAreDistinguishedFromShots()
    {
        var fight = new PvpFight(
            CreateTeam((FrontCell, CreateFighter()), (BackCell, CreateFighter())),
            CreateDummyTeam(),
            1
        );
        fight.PlayerTeam[0].AttachByHero(fight.RivalTeam[0].heroDataModel);
        fight.PlayerTeam[0].AttachByHero(new() { damage = 1e12 });
        Assert.True(fight.PlayerTeam[0].WasKilledBySkill);
        fight.RivalTeam[0].heroDataModel.damage = 1e12;
        fight.PlayerTeam[1].AttachByHero(fight.RivalTeam[0].heroDataModel);
        Assert.Equal((true, false), (fight.PlayerTeam[1].IsDead, fight.PlayerTeam[1].WasKilledBySkill));
    }

    [Fact]
    public void FighterStaysInPlaceWhileReloading()
    {
        var fight = new PvpFight(
            CreateTeam(
                (
                    FrontCell,
                    CreateFighter(changeGun: static gun =>
                    {
                        gun.numbBullet = 5;
                        gun.reloadTime = 3;
                        gun.pvpRange = 6;
                    })
                )
            ),
            CreateDummyTeam(static row => row.blood = 1e9f),
            1
        );
        var shooter = fight.PlayerTeam[0];
        var target = fight.RivalTeam[0];
        Advance(fight, 2.5);
        Assert.Equal((5, true), (shooter.curNumbBullet, shooter.ReloadProgress > 0));
        var place = shooter.Position;
        Advance(fight, 3);
        Assert.InRange(shooter.curNumbBullet, 1, 5);
        Assert.Equal(place, shooter.Position);
        Assert.Equal(PvpHeroStatus.Attack, shooter.pvpStatus);
        Assert.Same(target, shooter.targetOpponent);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 2)]
    [InlineData(5, 3)]
    public void JokerClonesLeaveWhenJokerFalls(int stars, int clones)
    {
        var fight = new PvpFight(
            CreateTeam((BackCell, CreateFighter(9, stars: stars, changeGun: static gun => gun.pvpRange = 0))),
            CreateDummyTeam(static row => row.blood = 1e9f),
            1
        );
        var recorder = new FightRecorder();
        fight.Observer = recorder;
        Advance(fight, 9);
        Assert.Equal(clones, recorder.Clones.Count);
        Assert.Single(fight.PlayerTeam);
        fight.PlayerTeam[0].AttachByHero(new() { damage = 1e12 });
        Assert.All(recorder.Clones, static clone => Assert.True(clone.MustBeRemoved));
        Assert.Equal(GameStatus.GameOver, fight.gameStatus);
    }

    /// <summary>
    /// Checks all heroes with a skill in the arena, except the joker, whose clones fight with weapons.
    /// </summary>
    [Theory]
    [InlineData(2), InlineData(3), InlineData(4), InlineData(5)]
    [InlineData(6), InlineData(7), InlineData(8), InlineData(10)]
    public void PvpSkillHurtsOrSlowsOnlyOpponents(int hero)
    {
        var caster = CreateIdleFighter(hero);
        caster.Hero.skillList[0].coolDown = 1;
        // The teammate walks up to the opponent, so that explosions reach both.
        var teammate = CreateFighter(changeGun: static gun => gun.pvpRange = 0);
        var fight = new PvpFight(
            CreateTeam((BackCell, caster), (FrontCell, teammate)),
            CreateTeam((FrontCell, CreateIdleFighter())),
            1
        );
        var opponent = fight.RivalTeam[0];
        // Bombs fall on both teams after 20 seconds.
        while (fight.CurrentTime < 19 && !opponent.IsSlowed && opponent.curBlood == opponent.startBlood)
            fight.Advance();
        Assert.True(fight.CurrentTime < 19);
        // The bombs of the squirrel (2) hit both teams.
        if (hero != 2)
            Assert.All(fight.PlayerTeam, static one => Assert.Equal(one.startBlood, one.curBlood));
    }

    [Fact]
    public void JokerTurnsEachBoxAndDefeatedTargetIntoOneClone()
    {
        var fight = new PvpFight(
            CreateTeam((BackCell, CreateIdleFighter(9))),
            CreateTeam((FrontCell, CreateIdleFighter()), (BackCell, CreateIdleFighter())),
            1
        );
        var recorder = new FightRecorder();
        fight.Observer = recorder;
        // The skill is ready every four seconds.
        Advance(fight, 9);
        var clones = recorder.Clones.Count;
        Assert.True(clones > 0);
        Advance(fight, 4);
        Assert.Equal(clones, recorder.Clones.Count);
        fight.PlayerTeam[0].targetOpponent!.AttachByHero(new() { damage = 1e12 });
        Advance(fight, 5);
        Assert.Equal(clones + 1, recorder.Clones.Count);
    }

    [Theory]
    [InlineData(BulletType.Hitscan), InlineData(BulletType.Projectile)]
    [InlineData(BulletType.Shotgun), InlineData(BulletType.Missile)]
    public void EachKindOfWeaponHitsInPvp(BulletType type)
    {
        var shooter = CreateFighter(changeGun: gun => gun.bulletModel.bulletType = type);
        var fight = new PvpFight(CreateTeam((FrontCell, shooter)), CreateTeam((FrontCell, CreateIdleFighter())), 1);
        Advance(fight, 5);
        Assert.True(fight.RivalTeam[0].curBlood < fight.RivalTeam[0].startBlood);
    }

    [Fact]
    public void PvpHitsCanSlowOrStunShooter()
    {
        var fight = new PvpFight(
            CreateTeam((FrontCell, CreateFighter(changeGun: static gun => gun.numbBullet = 0))),
            CreateDummyTeam(static row => row.blood = 1e9f),
            1
        );
        var recorder = new FightRecorder();
        fight.Observer = recorder;
        int CountShots(HeroDataModel hit)
        {
            fight.PlayerTeam[0].AttachByHero(hit);
            var before = recorder.Shots;
            Advance(fight, 4);
            return recorder.Shots - before;
        }
        CountShots(new());
        var normal = CountShots(new());
        var slowed = CountShots(
            new()
            {
                slow = 50,
                timeSlow = 4,
                percentEffect = 100,
            }
        );
        Assert.InRange(slowed, normal * 0.4, normal * 0.6);
        Assert.Equal(0, CountShots(new() { stun = 5, percentEffect = 100 }));
    }

    [Fact]
    public void PvpFightEndsWhenWholeTeamHasFallen()
    {
        var fight = new PvpFight(CreateTeam((1, CreateFighter()), (2, CreateFighter())), CreateDummyTeam(), 1);
        fight.PlayerTeam[0].AttachByHero(new() { damage = 1e12 });
        Assert.Equal(GameStatus.Play, fight.gameStatus);
        fight.PlayerTeam[1].AttachByHero(new() { damage = 1e12 });
        Assert.Equal(GameStatus.GameOver, fight.gameStatus);
    }

    [Fact]
    public void PetsStrengthenOnlyPlayersTeam()
    {
        PVPItemDBModel[] pets =
        [
            .. Enumerable.Range(1, 5).Select(static id => new PVPItemDBModel { id = id, level = 2 }),
        ];
        var mine = new PvpTeam([(1, CreateFighter(9))], pets);
        var plain = CreateTeam((1, CreateFighter(9)));
        Assert.Equal(
            (1.3, 1.3),
            (Math.Round(mine.Damage / plain.Damage, 6), Math.Round(mine.HitPoints / plain.HitPoints, 6))
        );
        // Pets must not affect the choice of the rival.
        Assert.Equal(plain.MatchmakingStrength, mine.MatchmakingStrength);
        var fight = new PvpFight(mine, plain, 1);
        Assert.Equal((7, 0), (fight.PlayerTeam[0].heroData.armorBuff, fight.RivalTeam[0].heroData.armorBuff));
        Assert.True(fight.PlayerTeam[0].heroData.atkRangeBuff > 0);
        Assert.All(pets, static pet => Assert.True(PvpPets.GetBonus(pet.id, 3) > PvpPets.GetBonus(pet.id, 2)));
        Assert.Equal(2, PvpPets.GetExtraSlots(pets));
    }

    [Fact]
    public void TeamHealthBarIgnoresExcessDamage()
    {
        var fight = new PvpFight(CreateTeam((1, CreateFighter()), (2, CreateFighter())), CreateDummyTeam(), 1);
        var teamPanel = new PvpPlayerUI(Palette.Blue);
        teamPanel.ShowTeamHitPoints(fight.PlayerTeam);
        fight.PlayerTeam[0].AttachByHero(new() { damage = 1e12 });
        teamPanel.UpdateHitPoints();
        Assert.Equal(0.5f, teamPanel.Find<ProgressBar>()!.Value, 3);
    }

    /// <summary>An observer that records the clones and shots in a fight.</summary>
    sealed class FightRecorder : IPvpFightObserver
    {
        public List<HeroPvpInGameControl> Clones { get; } = [];
        public int Shots { get; private set; }

        public void OnFired(HeroPvpInGameControl fighter) => Shots++;

        public void OnCloneAppeared(HeroPvpInGameControl clone) => Clones.Add(clone);
    }
}
