namespace Tolvane.QV.Shop;

/// <summary>
/// The effects of a pack, in addition to the rewards in the catalogue. Register them in the feature to which the pack
/// belongs:
/// <code>
/// PackServices.Register(new(702) { GetRewards = static _ => [new(Kind.BossTicket, 10)] });
/// PackServices.Register(new(1100) { Apply = static _ => hands.Value = 2, IsPermanent = true });
/// </code>
/// The argument of both functions is the choice that the player made for the pack, such as a city. It is empty if there
/// is none.
/// </summary>
public sealed record PackService(int PackId)
{
    /// <summary>
    /// Returns additional rewards. Called when the player buys the pack, and again when it is paid, so that the player
    /// gets the larger amounts.
    /// </summary>
    public Func<string, IEnumerable<Reward>> GetRewards { get; init; } = static _ => [];

    /// <summary>
    /// Applies an effect that is not a reward. Called when the pack is paid, which can be after a restart, so change
    /// only saved data and not the screen.
    /// </summary>
    public Action<string> Apply { get; init; } = static _ => { };

    /// <summary>The icon of the pack, or null to show its main reward.</summary>
    public Icon? Icon { get; init; }

    /// <summary>Returns a picture that is more than an icon, for the given height. Null if there is none.</summary>
    public Func<float, Widget>? CreateScene { get; init; }

    /// <summary>
    /// Whether the player buys the pack forever. If so, <see cref="Apply"/> is called at each start, so that it also
    /// has an effect in a new game.
    /// </summary>
    public bool IsPermanent { get; init; }
}

/// <summary>The registered effects of packs.</summary>
public static class PackServices
{
    static readonly Dictionary<int, PackService> all = [];
    static readonly PackService none = new(0);

    public static IEnumerable<PackService> All => all.Values;

    /// <summary>Registers the effects of a pack. Each pack can be registered only once.</summary>
    public static void Register(PackService service) => all.Add(service.PackId, service);

    public static void Clear() => all.Clear();

    /// <summary>Returns the effects of a pack. They are empty if none are registered.</summary>
    public static PackService Get(int packId) => all.GetValueOrDefault(packId, none);
}
