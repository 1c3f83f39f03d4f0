using System.Net;

namespace Tolvane.QV.Server;

/// <summary>A limit for the number of open connections, in total and for each address.</summary>
/// <param name="ofEach">The maximum number of connections per address.</param>
/// <param name="all">The maximum number of all connections.</param>
sealed class ConnectionLimiter(int ofEach, int all = int.MaxValue)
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
            var others = openByOrigin.GetValueOrDefault(origin);
            if (others >= ofEach || openCount >= all)
                return null;
            openByOrigin[origin] = others + 1;
            openCount = openCount + 1;
            return new Registration(this, origin);
        }
    }

    /// <summary>A registered connection.</summary>
    sealed class Registration(ConnectionLimiter crowd, string origin) : IDisposable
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
