namespace Tolvane.QV.Speed;

/// <summary>
/// A benchmark of catching exceptions for each object separately, with as many calls as the fullest screen
/// makes per frame.
/// </summary>
[MemoryDiagnoser]
public class GuardedCalls
{
    const int Objects = 5000;

    class Look
    {
        public int Painted;

        public virtual void Paint() => Painted++;
    }

    sealed class Other : Look
    {
        public override void Paint() => Painted += 2;
    }

    readonly Look[] all = [.. Enumerable.Range(0, Objects).Select(static i => i % 3 == 0 ? new Other() : new Look())];

    [Benchmark(Baseline = true)]
    public void Bare()
    {
        foreach (var look in all)
            look.Paint();
    }

    [Benchmark]
    public void Guarded()
    {
        foreach (var look in all)
            try
            {
                look.Paint();
            }
            catch (Exception e)
            {
                Log.ErrorOnce(e.Message);
            }
    }
}
