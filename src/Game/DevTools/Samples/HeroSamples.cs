namespace Tolvane.QV.DevTools;

/// <summary>Each main hero on the wall, with his skill buttons and enemies to shoot at.</summary>
sealed class HeroSamples : ISamples
{
    /// <summary>Items from this number on are not the player's.</summary>
    const int Lent = 1_000_000;

    /// <summary>When a skill begins.</summary>
    const float Start = 5;

    /// <summary>The skills that show on the field, and the seconds after which they look best.</summary>
    static readonly (int Id, string Name, (int Skill, float Seconds)[] Skills)[] kinds =
    [
        (1, "knight", [(1, 1.1f), (3, 2)]), (2, "squirrel", [(1, 5)]), (3, "red-eyes", [(1, 1.2f)]), (4, "big-daddy", [(1, 1.8f)]),
        (5, "reaper", [(1, 1.2f), (2, 1.6f)]), (6, "x-06", [(1, 1.5f)]), (7, "j-blade", [(1, 1.35f)]), (8, "santa", [(1, 2)]),
        (9, "joker", [(1, 1.5f)]), (10, "rambo", [(1, 1.6f)]), (11, "archer", [(1, 1.2f)]), (12, "crimson-knight", [(1, 1.2f), (3, 1.2f)]),
        (13, "ice-priest", [(1, 2), (2, 1.5f), (3, 2.5f)]),
    ];

    public void Add()
    {
        foreach (var (id, name, skills) in kinds)
        {
            Gallery.Add($"heroes/{name}", () => Wall(id), 6);
            foreach (var (skill, seconds) in skills) Gallery.Add($"heroes/{name}-{skill}", () => Using(id, skill), Start + seconds);
        }
        Gallery.Add("heroes/taps", static () => new Widget
        {
            Children = [new Fill(Palette.Cream), new TouchSkillPanel { Width = Style.PopupWidth, Anchor = new(0.5f, 0.5f) }],
            Components = [new TouchSkillUIControl()],
        });
        Gallery.Add("heroes/squad", static () => Wall(3, 6, 9, 13), 6);
    }

    static Node Using(int hero, int skill)
    {
        var wall = Wall(hero);
        wall.Attach(new After(Start, () =>
        {
            var caster = Scenes.Current.Find<MainHeroIngameController>()!;
            caster.UsedSkill(caster.CurHero!.skillList[skill - 1], new(1, 2.5f), null);
        }));
        return wall;
    }

    static Node Wall(params int[] heroes)
    {
        var buttons = new SkillGroupUI();
        var slots = heroes.Select(static (_, place) => MainHeroIngame.Slot("Hero", Field.HeroPlaces[place])).ToArray();
        return new("heroes")
        {
            Children =
            [
                Backdrop.Field("01-1"), ListEnemyOnRange.Field(), InGameAreaClick.Field(),
                new Node("Walkers") { Components = [new Walkers()] },
                Backdrop.Wall(), .. slots,
                new Canvas { Children = [new Widget { Anchor = new(0.5f, 1), Width = 820, Height = 176, Margin = new(0, 0, 0, 155), Components = [buttons] }] },
            ],
            Components = [new Recruits(heroes, slots, buttons)],
        };
    }

    /// <summary>Lends the player a fully grown hero for each place.</summary>
    sealed class Recruits(int[] heroes, Node[] slots, SkillGroupUI buttons) : Component
    {
        protected override void OnStart()
        {
            for (var i = 0; i < heroes.Length; i++)
            {
                var hero = Hire(heroes[i]);
                slots[i].Need<MainHeroIngame>().SetMainHero(hero);
                buttons.SetSkill(hero, slots[i].Need<MainHeroIngame>().mainHeroController!);
            }
        }
        static CharacterModel Hire(int id)
        {
            var hero = new CharacterModel();
            hero.CopyDataFromOtherChar(Game.GetMainHeroWithId(id)!);
            (hero.level, hero.evolutionLevel) = (20, 4);
            var weapon = new ItemModel();
            weapon.CopyFromOther(Game.GetItemWithId(Weapon(id))!);
            Owned.listAllItemsDB[Lent + id] = new() { _itemModel = weapon };
            Owned.listMainHeroesDB[id] = new() { charID = id, level = 20, evolutionLevel = 4, enlessLevel = 1, itemWeapon = Lent + id };
            return hero;
        }
        static int Weapon(int hero) => hero switch { 1 => 1, 2 => 5, 4 => 2, 10 => 9, 13 => 15, 9 => 4, _ => 6 };
    }

    sealed class Walkers : Component
    {
        protected override void OnStart() => Repeat(0.1, 0.7, Spawn);

        void Spawn()
        {
            var id = Chance.Range(1, 6);
            var enemy = Pools.Get("Enemies").Take(EnemyTemplates.All[id - 1], new(Chance.Range(-3.5f, 3.5f), 9.5f), 0, Node).Need<Enemy>();
            enemy.OnEnemyDieing += Bury;
            var model = new EnemyModel();
            model.CopyByOther(Game.GetEnemyWithID(id)!);
            model.blood *= 25;
            enemy.SetEnemy(model);
        }
        void Bury(Enemy enemy)
        {
            enemy.OnEnemyDieing -= Bury;
            Pools.Get("Enemies").Return(enemy.Node, 2);
        }
    }
}
