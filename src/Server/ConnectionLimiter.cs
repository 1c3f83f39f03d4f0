using System.Net;

namespace Tolvane.QV.Server;

/// <summary>A limit for the number of open connections, in total and for each address.</summary>
/// <param name="maxPerAddress">The maximum number of connections per address.</param>
/// <param name="maxTotal">The maximum number of all connections.</param>
sealed class ConnectionLimiter(int maxPerAddress, int maxTotal = int.MaxValue)
{
    readonly Dictionary<string, int> openByOrigin = [];
    int openCount;

    /// <summary>
    /// Registers a connection. Dispose the returned object when the connection is closed. Returns null if a limit is
    /// reached.
    /// </summary>
    public IDisposable? TryEnter(IPAddress? address)
    {
        var origin = Origin.FromAddress(address);
        lock (openByOrigin)
        {
            var openConnections = openByOrigin.GetValueOrDefault(origin);
            if (openConnections >= maxPerAddress || openCount >= maxTotal)
                return null;
            openByOrigin[origin] = openConnections + 1;
            openCount++;
            return new Registration(this, origin);
        }
    }

    /// <summary>A registered connection.</summary>
    sealed class Registration(ConnectionLimiter limiter, string origin) : IDisposable
    {
        public void Dispose()
        {
            lock (limiter.openByOrigin)
            {
                limiter.openCount--;
                if (--limiter.openByOrigin[origin] == 0)
                    limiter.openByOrigin.Remove(origin);
            }
        }
    }
}
