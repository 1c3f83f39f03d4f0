namespace Tolvane.QV.Shop;

/// <summary>
/// What a pack does besides handing over the things that the catalogue lists. The feature that owns it registers it beside its
/// screens, and <see cref="IAPMoneyController"/> sees to the rest:
/// <code>
/// PackServices.Register(new(702) { Brings = static _ => [new(Kind.BossTicket, 10)] });
/// PackServices.Register(new(1100) { Does = static _ => hands[2] = true, Lasts = true });
/// </code>
/// Both get what the player had chosen when he pressed, as his button said: a city, a perk.
/// </summary>
public sealed record PackService(int PackId)
{
    /// <summary>Rewards: asked for when the player presses, and again when the pack is paid. He gets whichever is more.</summary>
    public Func<string, IEnumerable<Reward>> GetRewards { get; init; } = static _ => [];

    /// <summary>
    /// Anything else. It runs when the pack is paid, whichever screen is open by then and perhaps only at the next start: it
    /// changes what is saved, and screens follow.
    /// </summary>
    public Action<string> Apply { get; init; } = static _ => { };

    /// <summary>Its picture in place of that of the best thing in it.</summary>
    public Icon? Icon { get; init; }

    /// <summary>More than a picture, for a window of this height.</summary>
    public Func<float, Widget>? CreateScene { get; init; }

    /// <summary>Bought for ever: it is done again at each start, so that a new game has it too.</summary>
    public bool IsPermanent { get; init; }
}

/// <summary>A line for each pack that is more than its things.</summary>
public static class PackServices
{
    static readonly Dictionary<int, PackService> all = [];
    static readonly PackService none = new(0);

    public static IEnumerable<PackService> All => all.Values;

    public static void Register(PackService service) => all.Add(service.PackId, service);

    public static void Clear() => all.Clear();

    public static PackService Get(int pack) => all.GetValueOrDefault(pack, none);
}
