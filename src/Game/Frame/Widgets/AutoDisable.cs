namespace Tolvane.QV.Frame;

/// <summary>Hides its object a moment after it was shown.</summary>
public sealed class AutoDisable : Component
{
    public double timeDisable { get; init; } = 0.2;

    protected override void OnEnable() => Run(Hide());
    IEnumerator<Wait> Hide()
    {
        yield return Wait.Seconds(timeDisable);
        Node.Active = false;
    }
}

/// <summary>Gives its object back to its pool a moment after it was taken.</summary>
public sealed class AutoDestroy : Component
{
    public string _poolName { get; init; } = "";
    public double _autoDespawnDuration { get; init; } = 0.5;

    protected override void OnEnable() => Run(Despawn());
    IEnumerator<Wait> Despawn()
    {
        yield return Wait.Seconds(_autoDespawnDuration);
        Pools.Get(_poolName).Return(Node);
    }
}
