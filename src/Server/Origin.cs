using System.Net;

namespace Tolvane.QV.Server;

/// <summary>The household from which a request comes. Limits apply to all its addresses together.</summary>
static class Origin
{
    /// <summary>
    /// The number of bytes of an IPv6 address that are the same for a whole household. Providers assign each household
    /// billions of addresses.
    /// </summary>
    const int HouseholdBytes = 8;

    /// <summary>Returns a text that is the same for all addresses of a household.</summary>
    public static string FromAddress(IPAddress? address) =>
        address switch
        {
            null => "",
            { IsIPv4MappedToIPv6: true } => $"{address.MapToIPv4()}",
            { AddressFamily: System.Net.Sockets.AddressFamily.InterNetworkV6 } => Convert.ToHexString(
                address.GetAddressBytes(),
                0,
                HouseholdBytes
            ),
            _ => $"{address}",
        };
}
