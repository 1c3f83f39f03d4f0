namespace Tolvane.QV.Modes;

/// <summary>
/// Something that makes the endless battle easier for a while: a store of seconds that shrinks only while it is fought.
/// </summary>
public sealed class EndlessBoost(string key, string name, Icon sign)
{
    const int PackId = 705;
    const int PackSeconds = 1200;

    public static readonly EndlessBoost Tokens = new(
        GameConstant.X2_TOKEN_SAVE_KEY,
        "boost_tokens",
        Icons.EndlessToken
    );
    public static readonly EndlessBoost Damage = new(
        GameConstant.X2_DMG_SAVE_KEY,
        "boost_damage",
        Icon.OnPlate("game:bouncing-sword", Palette.Red)
    );
    public static readonly EndlessBoost Critical = new(
        GameConstant.X100_CRIT_SAVE_KEY,
        "boost_critical",
        Icon.OnPlate("game:bullseye", Palette.Fire)
    );
    public static readonly IReadOnlyList<EndlessBoost> All = [Tokens, Damage, Critical];

    readonly Stored<int> seconds = Stored.Player(key).Within(0, int.MaxValue);

    public string Name => name;
    public Icon Icon => sign;

    /// <summary>As it was last written.</summary>
    public int SecondsLeft => seconds.Value;

    public void AddTime(int addTime) => seconds.Value = PlayerDataModel.ClampCount((long)SecondsLeft + addTime);

    /// <summary>Uses it up in the running battle.</summary>
    public BoostTimer CreateTimer() => new(seconds);

    public static void AddToAll(int addTime)
    {
        foreach (var boost in All)
            boost.AddTime(addTime);
    }

    public static void Register() =>
        PackServices.Register(
            new(PackId)
            {
                Apply = static _ => AddToAll(PackSeconds),
                Icon = Icon.OnPlate("game:magic-potion", Palette.Violet),
            }
        );
}
