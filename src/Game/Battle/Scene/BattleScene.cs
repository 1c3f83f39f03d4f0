namespace Tolvane.QV.Battle;

/// <summary>The scene of a battle, with the battlefield, the castle and its heroes, and the interface.</summary>
public static class BattleScene
{
    const int InterfaceOrder = 10;

    /// <summary>The range in which birds fly, in interface units from the top of the screen.</summary>
    const float SkyTop = 320,
        SkyBottom = 900;

    /// <summary>
    /// Creates a battle scene with the rules of a battle mode and returns its root node. To start a battle for the
    /// player, call <see cref="BattleMode.Start"/> instead.
    /// </summary>
    public static Node Build(string sceneName, BattleMode mode)
    {
        var hud = new BattleHud(mode.HasAssistance);
        var ground = new Node("Ground") { SortsChildren = true, Components = [new DepthOrder()] };
        var waves = new Node("EnemyWaveManager") { Active = false, Components = [mode.CreateWaveManager(hud)] };
        Node[] heroSlots =
        [
            .. Enumerable.Range(1, 4).Select(static slot => MainHeroIngame.CreateSlot($"Hero {slot}", default)),
        ];
        Node[] allySlots =
        [
            .. Field.AllyPositions.Select(
                static (position, slot) => AlliesHeroIngame.CreateSlot($"Ally {slot + 1}", position)
            ),
        ];
        Node shield = new Sprite(Art.Get("effects/shield-bubble"), 9)
        {
            Position = Field.CastleCentre,
            Alpha = 0.6f,
            Active = false,
        };
        var trap = Backdrop.CreateLavaMoat();
        trap.Active = false;
        var spikes = StrikeBarrierControl.CreateNode();
        var castle = new CastleIngameController(hud.Castle)
        {
            HeroSlots = [.. heroSlots.Select(static slot => slot.GetRequired<MainHeroIngame>())],
            AllySlots = [.. allySlots.Select(static slot => slot.GetRequired<AlliesHeroIngame>())],
            castleShield = shield,
            castleLarva = mode.IsCastleDestructible ? trap : null,
            _strikeBarrierControl = spikes.GetRequired<StrikeBarrierControl>(),
        };
        var field = new Node("Scene")
        {
            Children =
            [
                Backdrop.CreateBackground(mode.BackgroundName),
                trap,
                .. mode.HasCannons ? [spikes, .. CannonFactory.CreateGroundCannons()] : (Node[])[],
                ground,
                new AnimatedRoad.Air(),
                Backdrop.CreateCastleWall(),
                .. mode.HasCannons ? CannonFactory.CreateWallCannons() : [],
                new Node("Castle")
                {
                    Tag = "Castle",
                    Position = Field.CastleCentre,
                    Components =
                    [
                        new BoxCollider(40, 2 * (Field.WallTop - Field.CastleCentre.Y)),
                        castle,
                        new BattleOpening(castle, hud) { enemyWaveManager = waves },
                    ],
                },
                new Node("Allies") { Children = [allySlots[2], allySlots[3], allySlots[0], allySlots[1]] },
                new Node("Heroes") { Children = [.. heroSlots] },
                shield,
                .. CreateBorders(),
                CreateThrowingLine(),
                InGameAreaClick.CreateTouchArea(),
                ListEnemyOnRange.CreateBattlefieldList(),
                waves,
                new Node("Items")
                {
                    Components =
                    [
                        new InGameSkillManager(hud.listItemObj.listSkill),
                        new InGameSupportManager(hud.listItemObj.listBarrier),
                        .. mode.HasAssistance ? [new HelpInGameControl()] : (Component[])[],
                    ],
                },
            ],
        };
        return new(sceneName)
        {
            Components = [new GamePlayController(mode, hud) { sceneObj = field, FieldObjectsParent = ground }],
            Children =
            [
                new Camera { Children = [field] },
                new Canvas("Sky")
                {
                    SortingOrder = InterfaceOrder - 1,
                    Children = mode.HasAssistance ? [EventBirds.Create(SkyTop, SkyBottom, staysAtSide: true)] : [],
                },
                new Canvas("Interface") { SortingOrder = InterfaceOrder, Children = [hud] },
            ],
        };
    }

    /// <summary>
    /// Returns an invisible trigger line across the field. Enemies that throw something only once do so when they cross
    /// it.
    /// </summary>
    static Node CreateThrowingLine() =>
        new("ThrowingLine")
        {
            Tag = "EnemySkill",
            Position = new(0, 0.75f),
            Components = [new BoxCollider(30, 0.1f)],
        };

    /// <summary>Returns invisible triggers around the field, which remove the shots that leave it.</summary>
    static IEnumerable<Node> CreateBorders()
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

/// <summary>
/// A component that sets the drawing order of its node's children. Children that are lower on the field are drawn in
/// front.
/// </summary>
sealed class DepthOrder : Component
{
    protected override void OnLateFrame()
    {
        for (var i = 0; i < Node.ChildNodes.Count; i++)
            Node.ChildNodes[i].DrawOrder = -Node.ChildNodes[i].Position.Y;
    }
}
