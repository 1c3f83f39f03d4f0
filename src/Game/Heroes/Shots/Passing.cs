namespace Tolvane.QV.Heroes;

/// <summary>Gives its object back to the pool after some game seconds.</summary>
sealed class Passing(string pool, float seconds) : Component
{
    double end;

    protected override void OnEnable() => end = Time.Now + seconds;
    protected override void OnFrame()
    {
        if (Time.Now >= end) Pools.Get(pool).Return(Node);
    }
}
