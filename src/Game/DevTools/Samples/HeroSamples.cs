namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of each main hero on the castle wall, with skill buttons and enemies.</summary>
sealed class HeroSamples : ISamples
{
    /// <summary>The time in seconds at which a skill starts.</summary>
    const float SkillStart = 5;

    /// <summary>
    /// The heroes with the skills to show, and the time in seconds after the start of each skill at which it is best
    /// visible.
    /// </summary>
    static readonly (int Id, string Name, (int Skill, float Seconds)[] Skills)[] kinds =
    [
        (1, "knight", [(1, 1.1f), (3, 2)]),
        (2, "squirrel", [(1, 5)]),
        (3, "red-eyes", [(1, 1.2f)]),
        (4, "big-daddy", [(1, 1.8f)]),
        (5, "reaper", [(1, 1.2f), (2, 1.6f)]),
        (6, "x-06", [(1, 1.5f)]),
        (7, "j-blade", [(1, 1.35f)]),
        (8, "santa", [(1, 2)]),
        (9, "joker", [(1, 1.5f)]),
        (10, "rambo", [(1, 1.6f)]),
        (11, "archer", [(1, 1.2f)]),
        (12, "crimson-knight", [(1, 1.2f), (3, 1.2f)]),
        (13, "ice-priest", [(1, 2), (2, 1.5f), (3, 2.5f)]),
    ];

    public void AddSamples()
    {
        foreach (var (id, name, skills) in kinds)
        {
            Gallery.Add($"heroes/{name}", () => CreateWall(id), 6);
            foreach (var (skill, seconds) in skills)
                Gallery.Add($"heroes/{name}-{skill}", () => CreateSkillSample(id, skill), SkillStart + seconds);
        }
        Gallery.Add(
            "heroes/taps",
            static () =>
                new Widget
                {
                    Children =
                    [
                        new ColorBox(Palette.Cream),
                        new TouchSkillPanel { Width = Style.PopupWidth, Anchor = new(0.5f, 0.5f) },
                    ],
                    Components = [new TouchSkillUIControl()],
                }
        );
        Gallery.Add("heroes/squad", static () => CreateWall(3, 6, 9, 13), 6);
        Gallery.Add("heroes/two-teams", CreateTwoTeams, 6);
    }

    static Node CreateSkillSample(int hero, int skill)
    {
        var wall = CreateWall(hero);
        wall.Attach(
            new DelayedAction(
                SkillStart,
                () =>
                {
                    var caster = Scenes.Current.Find<MainHeroIngameController>()!;
                    caster.UsedSkill(caster.CurHero!.skillList[skill - 1], new(1, 2.5f), null);
                }
            )
        );
        return wall;
    }

    internal static Node CreateWall(params int[] heroes)
    {
        var buttons = new SkillGroupUI();
        var slots = heroes
            .Select(static (_, slot) => MainHeroIngame.CreateSlot("Hero", Field.HeroPositions[slot]))
            .ToArray();
        return new("heroes")
        {
            Children =
            [
                Backdrop.CreateBackground("01-1"),
                ListEnemyOnRange.CreateBattlefieldList(),
                InGameAreaClick.CreateTouchArea(),
                new Node("Walkers") { Components = [new Walkers()] },
                Backdrop.CreateCastleWall(),
                .. slots,
                new Canvas
                {
                    Children =
                    [
                        new Widget
                        {
                            Anchor = new(0.5f, 1),
                            Width = 1056,
                            Height = 176,
                            Margin = new(0, 0, 0, 155),
                            Components = [buttons],
                        },
                    ],
                },
            ],
            Components = [new Recruits(heroes, slots, buttons)],
        };
    }

    /// <summary>
    /// Returns a scene with two teams of the same heroes. The lower team has low levels and pistols, the upper one high
    /// levels and large guns.
    /// </summary>
    static Node CreateTwoTeams()
    {
        var wall = CreateWall();
        wall.Attach(
            new Recruits([1, 2], CreateTeam(wall, Field.HeroFloor), null)
            {
                Level = 1,
                Stars = 1,
                WeaponId = 1,
            }
        );
        wall.Attach(new Recruits([1, 2], CreateTeam(wall, 1.5f), null) { Level = 40, WeaponId = 9 });
        return wall;
    }

    static Node[] CreateTeam(Node field, float y) =>
        [.. new[] { -2, 2 }.Select(x => field.Add(MainHeroIngame.CreateSlot("Hero", new(x, y))))];

    /// <summary>Fills the given slots with heroes that don't belong to the player.</summary>
    sealed class Recruits(int[] heroes, Node[] slots, SkillGroupUI? buttons) : Component
    {
        public int Level { get; init; } = 20;
        public int Stars { get; init; } = 4;

        /// <summary>
        /// The ID of the weapon that all heroes carry. If it is 0, each hero carries a suitable weapon.
        /// </summary>
        public int WeaponId { get; init; }

        protected override void OnStart()
        {
            for (var i = 0; i < heroes.Length; i++)
            {
                var hero = CreateLoadout(heroes[i]);
                slots[i].GetRequired<MainHeroIngame>().SetMainHero(hero);
                buttons?.SetSkill(hero.Hero, slots[i].GetRequired<MainHeroIngame>().mainHeroController!);
            }
        }

        Loadout CreateLoadout(int id)
        {
            var hero = Game.GetMainHeroWithId(id)!.Copy();
            hero.level = Level;
            hero.evolutionLevel = Stars;
            return new(hero, [Game.GetItemWithId(WeaponId > 0 ? WeaponId : GetDefaultWeaponId(id))!.Copy()], new([]));
        }

        static int GetDefaultWeaponId(int hero) =>
            hero switch
            {
                1 => 1,
                2 => 5,
                4 => 2,
                10 => 9,
                13 => 15,
                9 => 4,
                _ => 6,
            };
    }

    sealed class Walkers : Component
    {
        protected override void OnStart() => Repeat(0.1, 0.7, Spawn);

        void Spawn()
        {
            var id = GameRandom.Range(1, 6);
            var enemy = Pools
                .Get("Enemies")
                .Rent(EnemyTemplates.All[id - 1], new(GameRandom.Range(-3.5f, 3.5f), 9.5f), 0, Node)
                .GetRequired<Enemy>();
            enemy.OnEnemyDieing += ReturnEnemy;
            var model = Game.GetEnemyWithID(id)!.Copy();
            model.blood *= 25;
            enemy.SetEnemy(model);
        }

        void ReturnEnemy(Enemy enemy)
        {
            enemy.OnEnemyDieing -= ReturnEnemy;
            Pools.Get("Enemies").Return(enemy.Node, 2);
        }
    }
}
