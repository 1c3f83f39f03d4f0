using System.Net;

namespace Tolvane.QV.Server;

/// <summary>Counts what is open, so that no address takes all places.</summary>
/// <param name="ofEach">How many each address may have.</param>
/// <param name="all">How many there are.</param>
sealed class Crowd(int ofEach, int all = int.MaxValue)
{
    readonly Dictionary<string, int> open = [];
    int inside;

    /// <summary>Null when there is no place; whoever gets one gives it back.</summary>
    public IDisposable? Enter(IPAddress? address)
    {
        var origin = Origin.Of(address);
        lock (open)
        {
            var others = open.GetValueOrDefault(origin);
            if (others >= ofEach || inside >= all)
                return null;
            open[origin] = others + 1;
            inside = inside + 1;
            return new Place(this, origin);
        }
    }

    sealed class Place(Crowd crowd, string origin) : IDisposable
    {
        public void Dispose()
        {
            lock (crowd.open)
            {
                crowd.inside--;
                if (--crowd.open[origin] == 0)
                    crowd.open.Remove(origin);
            }
        }
    }
}
