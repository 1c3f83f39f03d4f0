using System.Security.Cryptography;

namespace Tolvane.QV.Platform;

/// <summary>What a file held when the game last read or wrote it, to notice when another program has replaced it since.</summary>
sealed class FileFingerprint(string path)
{
    (long Length, DateTime Written) stamp;
    byte[] digest = [];

    (long, DateTime) Stamp =>
        new FileInfo(path) is { Exists: true } file ? (file.Length, file.LastWriteTimeUtc) : default;

    /// <summary>A changed date alone says nothing: some drives round it later.</summary>
    public bool IsReplaced =>
        File.Exists(path) && Stamp != stamp && !SHA256.HashData(File.ReadAllBytes(path)).AsSpan().SequenceEqual(digest);

    public void Update(ReadOnlySpan<byte> content)
    {
        stamp = Stamp;
        digest = SHA256.HashData(content);
    }
}
