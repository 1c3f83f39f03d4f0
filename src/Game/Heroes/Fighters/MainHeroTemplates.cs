namespace Tolvane.QV.Heroes;

/// <summary>The functions that create the main heroes for a battle.</summary>
public static class MainHeroTemplates
{
    /// <summary>The function that creates each hero's node, by hero ID.</summary>
    public static readonly IReadOnlyDictionary<int, Func<Node>> CreateById = new Dictionary<int, Func<Node>>
    {
        [1] = static () => CreateHero("heroes/01-punker", new MainHeroKnight()),
        [2] = static () => CreateHero("heroes/02-squirrel", new MainHeroSquirrel()),
        [3] = static () => CreateHero("heroes/03-red-eyes", new MainheroRedEyes()),
        [4] = static () => CreateHero("heroes/04-big-daddy", new MainHeroBigDaddy()),
        [5] = static () => CreateHero("heroes/05-reaper", new MainHeroReaper()),
        [6] = static () => CreateHero("heroes/06-x-06", new MainHeroX06()),
        [7] = static () => CreateHero("heroes/07-j-blade", new MainHeroMask()),
        [8] = static () => CreateHero("heroes/08-santa", new MainHeroSanta()),
        [9] = static () => CreateHero("heroes/09-joker", new MainHeroJoker()),
        [10] = static () => CreateHero("heroes/10-jungle-commando", new MainHeroRambo()),
        [11] = static () => CreateHero("heroes/11-archer", new MainHeroArcher()),
        [12] = static () => CreateHero("heroes/12-crimson-knight", new MainHeroCrimsonKnight()),
        [13] = static () => CreateHero("heroes/13-ice-priest", new MainHeroIcePriest()),
    };

    /// <summary>
    /// Creates the node of a hero in battle. <paramref name="figureName"/> is the name of its animated figure, and
    /// <paramref name="controller"/> implements its attacks and skills.
    /// </summary>
    internal static Node CreateHero(string figureName, MainHeroIngameController controller) =>
        new(Path.GetFileName(figureName))
        {
            Tag = "Heroes",
            Layer = "Hero",
            Children =
            [
                new Figure(figureName) { UniformScale = Field.FighterScale },
                new FieldGauge("Health", Style.HealthColor, 1.3f) { Position = new(0, 2.7f), Active = false },
                new Node("Magazine")
                {
                    Position = new(0, -0.3f),
                    Active = false,
                    Components = [new GunReloadControl()],
                },
                CreateStatusIndicator("Stun", Effects.StunStars, 2.4f),
                CreateStatusIndicator("Die", Effects.Smoke, 0.6f),
                CreateStatusIndicator("Protect", Effects.Shield, 1.1f),
            ],
            Components = [new CircleCollider(0.4f), controller],
        };

    /// <summary>
    /// Creates a hidden node that shows <paramref name="effect"/> at the given height above the feet of a hero or ally.
    /// Activate the node while the status lasts, for example while the hero is stunned.
    /// </summary>
    internal static Node CreateStatusIndicator(string nodeName, Template effect, float height) =>
        new(nodeName)
        {
            Position = new(0, height),
            Active = false,
            Children = [effect.Create()],
        };
}
