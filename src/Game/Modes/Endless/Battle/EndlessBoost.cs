namespace Tolvane.QV.Modes;

/// <summary>
/// Something that makes the endless battle easier for a while: a store of seconds that shrinks only while it is fought.
/// </summary>
public sealed class EndlessBoost(string key, string name, Sign sign)
{
    const int Pack = 705, PackSeconds = 1200;

    public static readonly EndlessBoost
        Tokens = new(GameConstant.X2_TOKEN_SAVE_KEY, "boost_tokens", Signs.EndlessToken),
        Damage = new(GameConstant.X2_DMG_SAVE_KEY, "boost_damage", Sign.Round("game:bouncing-sword", Palette.Red)),
        Critical = new(GameConstant.X100_CRIT_SAVE_KEY, "boost_critical", Sign.Round("game:bullseye", Palette.Fire));
    public static readonly IReadOnlyList<EndlessBoost> All = [Tokens, Damage, Critical];

    readonly Stored<int> seconds = Stored.Player(key).Within(0, int.MaxValue);

    public string Name => name;
    public Sign Sign => sign;
    /// <summary>As it was last written; <see cref="BoostTimer"/> knows what was used since.</summary>
    public int Stock { get => seconds.Value; internal set => seconds.Value = value; }

    public void AddTime(int addTime) => Stock = PlayerDataModel.Held((long)Stock + addTime);
    public static void AddToAll(int addTime) { foreach (var boost in All) boost.AddTime(addTime); }

    public static void Register() => PackServices.Register(new(Pack) { Does = static () => AddToAll(PackSeconds), Sign = "noto:high-voltage" });
}

/// <summary>Uses a boost up in the running battle. What is left is written now and then, not every second.</summary>
public sealed class BoostTimer(EndlessBoost boost) : Component
{
    const int Written = 20;
    float used;

    /// <summary>Whole seconds.</summary>
    public int Left => Math.Max(0, (int)MathF.Ceiling(boost.Stock - used));
    public bool IsActive => Left > 0;

    protected override void OnFrame()
    {
        if (boost.Stock == 0 || GamePlayController.instance is { gameStatus: not GameStatus.Play }) return;
        used += Time.Delta;
        if (used >= Written || used >= boost.Stock) Write();
    }
    protected override void OnDestroy() => Write();

    void Write()
    {
        var whole = (int)used;
        (boost.Stock, used) = (boost.Stock - whole, used - whole);
    }
}
