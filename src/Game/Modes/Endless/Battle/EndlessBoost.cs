namespace Tolvane.QV.Modes;

/// <summary>A temporary bonus for endless battles. Its remaining time only decreases during a battle.</summary>
/// <param name="saveKey">The key under which the remaining time is saved.</param>
/// <param name="nameKey">The localisation key of the name.</param>
public sealed class EndlessBoost(string saveKey, string nameKey, Icon icon)
{
    const int PackId = 705;
    const int PackSeconds = 1200;

    /// <summary>Doubles the tokens from enemies.</summary>
    public static readonly EndlessBoost Tokens = new(
        GameConstant.X2_TOKEN_SAVE_KEY,
        "boost_tokens",
        Icons.EndlessToken
    );

    /// <summary>Doubles the damage of shots, skills and bombs.</summary>
    public static readonly EndlessBoost Damage = new(
        GameConstant.X2_DMG_SAVE_KEY,
        "boost_damage",
        Icon.OnPlate("game:bouncing-sword", Palette.Red)
    );

    /// <summary>Makes all hits by shots, skills and bombs critical.</summary>
    public static readonly EndlessBoost Critical = new(
        GameConstant.X100_CRIT_SAVE_KEY,
        "boost_critical",
        Icon.OnPlate("game:bullseye", Palette.Fire)
    );

    /// <summary>The icon that stands for all kinds of boosts.</summary>
    public static readonly Icon PackIcon = Icon.OnPlate("game:magic-potion", Palette.Violet);

    /// <summary>All kinds of boosts.</summary>
    public static readonly IReadOnlyList<EndlessBoost> All = [Tokens, Damage, Critical];

    readonly Stored<int> seconds = Stored.ForPlayer(saveKey).Within(0, int.MaxValue);

    /// <summary>The localisation key of the name.</summary>
    public string Name => nameKey;
    public Icon Icon => icon;

    /// <summary>
    /// The remaining time of the boost in seconds, or 0 if it isn't active. During a battle, this value is only updated
    /// every few seconds.
    /// </summary>
    public int SecondsLeft => seconds.Value;

    /// <summary>Extends the remaining time of this boost by the given number of seconds.</summary>
    public void AddTime(int addedSeconds) =>
        seconds.Value = PlayerDataModel.ClampCount((long)SecondsLeft + addedSeconds);

    /// <summary>
    /// Creates a component that reduces the remaining time of this boost. Add it to the scene of a battle, because the
    /// time only passes there.
    /// </summary>
    public BoostTimer CreateTimer() => new(seconds);

    /// <summary>
    /// Adds the given number of seconds to the remaining time of each boost. Boosts that are not active are activated.
    /// </summary>
    public static void ExtendAll(int addedSeconds)
    {
        foreach (var boost in All)
            boost.AddTime(addedSeconds);
    }

    /// <summary>Registers the pack in the shop that extends all boosts for endless battles.</summary>
    public static void Register() =>
        PackServices.Register(new(PackId) { Apply = static _ => ExtendAll(PackSeconds), Icon = PackIcon });
}
