using System.Net;

namespace Tolvane.QV.Server;

/// <summary>Where somebody comes from, as limits count him.</summary>
static class Origin
{
    /// <summary>The part of a new address that a provider gives to one household, which then has billions of its own.</summary>
    const int HouseholdBytes = 8;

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
