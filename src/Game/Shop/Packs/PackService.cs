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
    /// A callback that returns the rewards that are not in the catalogue. The argument is the player's choice for the
    /// pack, such as a city, or an empty string. If the rewards change between order and payment, the player gets the
    /// larger amounts.
    /// </summary>
    public Func<string, IEnumerable<Reward>> GetRewards { get; init; } = static _ => [];

    /// <summary>
    /// A callback that applies an effect that is not a reward, for the player's choice, such as a city, or for an empty
    /// string. Called when the pack is paid, which can be after a restart, so change only saved data and not the
    /// screen.
    /// </summary>
    public Action<string> Apply { get; init; } = static _ => { };

    /// <summary>The icon that represents the pack in the shop, or null to show the pack's main reward.</summary>
    public Icon? Icon { get; init; }

    /// <summary>
    /// A callback that creates a picture of the pack with the given height, to be shown instead of the icon. Null if
    /// the pack has no such picture.
    /// </summary>
    public Func<float, Widget>? CreatePicture { get; init; }

    /// <summary>
    /// Whether the player can buy the pack only once and keeps its effect forever. If so, <see cref="Apply"/> is called
    /// again at each start of the game.
    /// </summary>
    public bool IsPermanent { get; init; }
}

/// <summary>The registered effects of packs.</summary>
public static class PackServices
{
    static readonly Dictionary<int, PackService> all = [];
    static readonly PackService none = new(0);

    public static IEnumerable<PackService> All => all.Values;

    /// <summary>
    /// Registers what a pack does when the player buys it. Throws an exception if the pack is already registered.
    /// </summary>
    public static void Register(PackService service) => all.Add(service.PackId, service);

    public static void Clear() => all.Clear();

    /// <summary>
    /// Returns what the purchase of a pack does besides giving its items. Returns an object without any effects if nothing
    /// is registered for the pack.
    /// </summary>
    public static PackService Get(int packId) => all.GetValueOrDefault(packId, none);
}
