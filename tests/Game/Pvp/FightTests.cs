namespace Tolvane.QV.Tests;

public sealed class FightTests : TestHost
{
    const int Rifle = 8;
    const int Launcher = 14;
    const int Front = 7;
    const int Back = 4;

    /// <summary>Creates a hero with round stats. Each hit takes 1/300 of the health of another such hero.</summary>
    static Loadout Fighter(
        int hero = 1,
        Action<EvolutionLevel>? row = null,
        Action<ItemModel>? gun = null,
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
        row?.Invoke(stats);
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
        gun?.Invoke(held);
        return new(who, [held], new([]));
    }

    static PvpTeam Team(params (int Cell, Loadout Who)[] fighters) => new(fighters, []);

    static PvpTeam Dummy(Action<EvolutionLevel>? row = null) =>
        Team(
            (
                Front,
                Fighter(
                    row: row,
                    gun: static gun =>
                    {
                        gun.numbBullet = 0;
                        gun.pvpRange = 0;
                    }
                )
            )
        );

    static void Play(PvpFight fight, double seconds)
    {
        for (var end = fight.Now + seconds; fight.Now < end; )
            fight.Advance();
    }

    [Fact]
    public void TheSameSeedAndTeamsGiveTheSameFight()
    {
        PvpTeam mine = Team(
            (1, Fighter(9, stars: 3)),
            (
                6,
                Fighter(
                    2,
                    row: static r =>
                    {
                        r.critRate = 50;
                        r.crit = 100;
                    }
                )
            ),
            (9, Fighter(6)),
            (14, Fighter(8))
        );
        PvpTeam his = Team((2, Fighter(5)), (7, Fighter(4)), (8, Fighter(3)), (12, Fighter(10, weapon: Launcher)));
        string Tale(int seed)
        {
            var fight = new PvpFight(mine, his, seed).Finish();
            return $"{fight.gameStatus} {fight.Now} {string.Join(' ', fight.PlayerTeam.Concat(fight.RivalTeam).Select(static one => one.curBlood))}";
        }
        Assert.Equal(Tale(1), Tale(1));
        Assert.NotEqual(Tale(1), Tale(2));
    }

    [Fact]
    public void NeitherSideIsFavoured()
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
                var team = Team([.. heroes.Take(4).Select((hero, i) => (cells[i], Fighter(hero)))]);
                return new PvpFight(team, team, random.Next()).Finish().gameStatus == GameStatus.Win;
            });
        Assert.InRange(won, Fights * 0.42, Fights * 0.58);
    }

    [Theory]
    [InlineData(0, 0, false, 10)]
    [InlineData(10, 0, false, 6.173)]
    [InlineData(0, 50, false, 15)]
    [InlineData(0, 0, true, 2)]
    public void ArmourCountsTwiceAndABlastAFifth(float armour, float critical, bool blast, double lost)
    {
        var fight = new PvpFight(Team((Front, Fighter())), Dummy(row => row.armor = armour), 1);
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
    public void HitsGrowEveryHalfMinute()
    {
        var fight = new PvpFight(Dummy(Armoured), Dummy(Armoured), 1);
        foreach (var (at, factor) in new[] { (29, 1), (30, 2), (59, 2), (60, 3) })
        {
            Play(fight, at - fight.Now + 0.01);
            Assert.Equal(factor, fight.TimeFactor);
        }

        // Without this armour, the bombs would end the fight too early.
        static void Armoured(EvolutionLevel row) => row.armor = 1e6f;
    }

    [Fact]
    public void BombsFallOnEverybodyEveryTwentySecondsUntilAFightEnds()
    {
        var fight = new PvpFight(Dummy(), Dummy(), 1);
        Play(fight, 19.9);
        Assert.Equal(
            (fight.PlayerTeam[0].startBlood, fight.RivalTeam[0].startBlood),
            (fight.PlayerTeam[0].curBlood, fight.RivalTeam[0].curBlood)
        );
        fight.Finish();
        Assert.InRange(fight.ElapsedSeconds, 21, 120);
    }

    [Fact]
    public void NobodyStaysInAFriendsPicture()
    {
        var fight = new PvpFight(
            Team((4, Fighter()), (5, Fighter(2)), (8, Fighter(3))),
            Dummy(static row => row.blood = 1e9f),
            1
        );
        Play(fight, 6);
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
    public void ASkillThatFellsSomebodyIsToldFromAShot()
    {
        var fight = new PvpFight(Team((Front, Fighter()), (Back, Fighter())), Dummy(), 1);
        fight.PlayerTeam[0].AttachByHero(fight.RivalTeam[0].heroDataModel);
        fight.PlayerTeam[0].AttachByHero(new() { damage = 1e12 });
        Assert.True(fight.PlayerTeam[0].WasKilledBySkill);
        fight.RivalTeam[0].heroDataModel.damage = 1e12;
        fight.PlayerTeam[1].AttachByHero(fight.RivalTeam[0].heroDataModel);
        Assert.Equal((true, false), (fight.PlayerTeam[1].IsDead, fight.PlayerTeam[1].WasKilledBySkill));
    }

    [Fact]
    public void AnEmptyMagazineIsReloadedWhereTheShooterStands()
    {
        var fight = new PvpFight(
            Team(
                (
                    Front,
                    Fighter(gun: static gun =>
                    {
                        gun.numbBullet = 5;
                        gun.reloadTime = 3;
                        gun.pvpRange = 6;
                    })
                )
            ),
            Dummy(static row => row.blood = 1e9f),
            1
        );
        var shooter = fight.PlayerTeam[0];
        var target = fight.RivalTeam[0];
        Play(fight, 2.5);
        Assert.Equal((5, true), (shooter.curNumbBullet, shooter.ReloadProgress > 0));
        var place = shooter.Position;
        Play(fight, 3);
        Assert.InRange(shooter.curNumbBullet, 1, 5);
        Assert.Equal(place, shooter.Position);
        Assert.Equal(PvpHeroStatus.Attack, shooter.pvpStatus);
        Assert.Same(target, shooter.targetOpponent);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 2)]
    [InlineData(5, 3)]
    public void ClonesComeOutOfBoxesAndGoWithTheirJoker(int stars, int clones)
    {
        var fight = new PvpFight(
            Team((Back, Fighter(9, stars: stars, gun: static gun => gun.pvpRange = 0))),
            Dummy(static row => row.blood = 1e9f),
            1
        );
        var watcher = new Counter();
        fight.Observer = watcher;
        Play(fight, 9);
        Assert.Equal(clones, watcher.Clones.Count);
        Assert.Single(fight.PlayerTeam);
        fight.PlayerTeam[0].AttachByHero(new() { damage = 1e12 });
        Assert.All(watcher.Clones, static clone => Assert.True(clone.HasLeftField));
        Assert.Equal(GameStatus.GameOver, fight.gameStatus);
    }

    [Fact]
    public void OnlyThePlayersHeroesAreHelpedByPets()
    {
        PVPItemDBModel[] pets =
        [
            .. Enumerable.Range(1, 5).Select(static id => new PVPItemDBModel { id = id, level = 2 }),
        ];
        var mine = new PvpTeam([(1, Fighter(9))], pets);
        var plain = Team((1, Fighter(9)));
        Assert.Equal((1.3, 1.3), (Math.Round(mine.Damage / plain.Damage, 6), Math.Round(mine.Blood / plain.Blood, 6)));
        // Pets must not affect the choice of the rival.
        Assert.Equal(plain.MatchmakingStrength, mine.MatchmakingStrength);
        var fight = new PvpFight(mine, plain, 1);
        Assert.Equal((7, 0), (fight.PlayerTeam[0].heroData.armorBuff, fight.RivalTeam[0].heroData.armorBuff));
        Assert.Equal(2, PvpPets.GetExtraPlaces(pets));
    }

    [Fact]
    public void ABlowTakesATeamNoMoreLifeThanItsHeroHadLeft()
    {
        var fight = new PvpFight(Team((1, Fighter()), (2, Fighter())), Dummy(), 1);
        var plate = new PvpPlayerUI(Palette.Blue);
        plate.TrackTeam(fight.PlayerTeam);
        fight.PlayerTeam[0].AttachByHero(new() { damage = 1e12 });
        plate.ShowBlood();
        Assert.Equal(0.5f, plate.Find<ProgressBar>()!.Value, 3);
    }

    /// <summary>Records the clones that appear in a fight.</summary>
    sealed class Counter : IPvpFightObserver
    {
        public List<HeroPvpInGameControl> Clones { get; } = [];

        public void OnClone(HeroPvpInGameControl clone) => Clones.Add(clone);
    }
}
