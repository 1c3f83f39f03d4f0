using System.Net;

namespace Tolvane.QV.Server;

/// <summary>Counts what is open, so that no address takes all places.</summary>
/// <param name="ofEach">How many each address may have.</param>
/// <param name="all">How many there are.</param>
sealed class ConnectionLimiter(int ofEach, int all = int.MaxValue)
{
    readonly Dictionary<string, int> openByOrigin = [];
    int openCount;

    /// <summary>Null when there is no place; whoever gets one gives it back.</summary>
    public IDisposable? TryEnter(IPAddress? address)
    {
        var origin = Origin.FromAddress(address);
        lock (openByOrigin)
        {
            var others = openByOrigin.GetValueOrDefault(origin);
            if (others >= ofEach || openCount >= all)
                return null;
            openByOrigin[origin] = others + 1;
            openCount = openCount + 1;
            return new Place(this, origin);
        }
    }

    sealed class Place(ConnectionLimiter crowd, string origin) : IDisposable
    {
        public void Dispose()
        {
            lock (crowd.openByOrigin)
            {
                crowd.openCount--;
                if (--crowd.openByOrigin[origin] == 0)
                    crowd.openByOrigin.Remove(origin);
            }
        }
    }
}
