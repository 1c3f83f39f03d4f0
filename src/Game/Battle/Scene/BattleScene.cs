namespace Tolvane.QV.Battle;

/// <summary>The field, the castle with its heroes, and the interface over them.</summary>
public static class BattleScene
{
    const int InterfaceOrder = 10;

    /// <summary>Where birds fly, below the upper band.</summary>
    const float SkyTop = 320,
        SkyBottom = 900;

    public static Node Build(string name, BattleMode mode)
    {
        var hud = new BattleHud(mode.HasHelpers);
        var ground = new Node("Ground") { SortsChildren = true, Components = [new DepthOrder()] };
        var waves = new Node("EnemyWaveManager") { Active = false, Components = [mode.CreateWaveManager(hud)] };
        Node[] places =
        [
            .. Enumerable.Range(1, 4).Select(static place => MainHeroIngame.CreateSlot($"Hero {place}", default)),
        ];
        Node[] corners =
        [
            .. Field.AllyPlaces.Select(static (at, place) => AlliesHeroIngame.CreateSlot($"Ally {place + 1}", at)),
        ];
        Node shield = new Sprite(Art.Get("effects/shield-bubble"), 9)
        {
            Position = Field.Castle,
            Alpha = 0.6f,
            Active = false,
        };
        Node trap = new Sprite(Art.Get("defences/lava-moat"), Field.Width)
        {
            Position = new(0, Field.WallTop - 0.2f),
            Active = false,
        };
        var spikes = StrikeBarrierControl.CreateNode();
        var castle = new CastleIngameController(hud.Castle)
        {
            HeroSlots = [.. places.Select(static place => place.GetRequired<MainHeroIngame>())],
            AllySlots = [.. corners.Select(static place => place.GetRequired<AlliesHeroIngame>())],
            castleShield = shield,
            castleLarva = mode.CastleCanFall ? trap : null,
            _strikeBarrierControl = spikes.GetRequired<StrikeBarrierControl>(),
        };
        var field = new Node("Scene")
        {
            Children =
            [
                Backdrop.CreateRoad(mode.RoadName),
                trap,
                .. mode.HasCannons ? [spikes, .. CannonPlaces.CreateGroundCannons()] : (Node[])[],
                ground,
                new AnimatedRoad.Air(),
                Backdrop.CreateWall(),
                .. mode.HasCannons ? CannonPlaces.CreateWallCannons() : [],
                new Node("Castle")
                {
                    Tag = "Castle",
                    Position = Field.Castle,
                    Components =
                    [
                        new BoxCollider(40, 2 * (Field.WallTop - Field.Castle.Y)),
                        castle,
                        new LineUp(castle, hud) { enemyWaveManager = waves },
                    ],
                },
                new Node("Allies") { Children = [corners[2], corners[3], corners[0], corners[1]] },
                new Node("Heroes") { Children = [.. places] },
                shield,
                .. Borders(),
                ThrowingLine(),
                InGameAreaClick.CreateTouchArea(),
                ListEnemyOnRange.CreateFieldRange(),
                waves,
                new Node("Items")
                {
                    Components =
                    [
                        new InGameSkillManager(),
                        new InGameSupportManager(hud.listItemObj.listBarrier),
                        .. mode.HasHelpers ? [new HelpInGameControl()] : (Component[])[],
                    ],
                },
            ],
        };
        return new(name)
        {
            Components = [new GamePlayController(mode, hud) { sceneObj = field, Ground = ground }],
            Children =
            [
                new Camera { Children = [field] },
                new Canvas("Sky")
                {
                    SortingOrder = InterfaceOrder - 1,
                    Children = mode.HasHelpers ? [EventBirds.Create(SkyTop, SkyBottom, stays: true)] : [],
                },
                new Canvas("Interface") { SortingOrder = InterfaceOrder, Children = [hud] },
            ],
        };
    }

    /// <summary>Who has only one shot lets it go when he comes this near.</summary>
    static Node ThrowingLine() =>
        new("ThrowingLine")
        {
            Tag = "EnemySkill",
            Position = new(0, 0.75f),
            Components = [new BoxCollider(30, 0.1f)],
        };

    /// <summary>Shots that leave the field touch these.</summary>
    static IEnumerable<Node> Borders()
    {
        static Node Border(float x, float y, float width, float height) =>
            new("Border")
            {
                Tag = "Boder",
                Position = new(x, y),
                Components = [new BoxCollider(width, height)],
            };
        return [Border(-7, 0, 1, 30), Border(7, 0, 1, 30), Border(0, 11, 30, 1), Border(0, -10, 30, 1)];
    }
}

/// <summary>Whoever stands lower on the field is nearer and drawn later.</summary>
sealed class DepthOrder : Component
{
    protected override void OnLateFrame()
    {
        for (var i = 0; i < Node.All.Count; i++)
            Node.All[i].DrawOrder = -Node.All[i].Position.Y;
    }
}
