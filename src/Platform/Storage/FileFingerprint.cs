using System.Security.Cryptography;

namespace Tolvane.QV.Platform;

/// <summary>
/// The size, date and hash of a file after the game last read or wrote it. They show whether another program has
/// replaced it since.
/// </summary>
sealed class FileFingerprint(string path)
{
    (long Length, DateTime Written) lastStamp;
    byte[] digest = [];

    (long, DateTime) CurrentStamp =>
        new FileInfo(path) is { Exists: true } file ? (file.Length, file.LastWriteTimeUtc) : default;

    /// <summary>
    /// Whether the content of the file has changed since the game last read or wrote it. False if the file no longer
    /// exists.
    /// </summary>
    public bool HasFileChanged =>
        // A different date alone proves nothing, because some drives round it later.
        File.Exists(path)
        && CurrentStamp != lastStamp
        && !SHA256.HashData(File.ReadAllBytes(path)).AsSpan().SequenceEqual(digest);

    /// <summary>Remembers the content that the game has just read or written.</summary>
    public void Update(ReadOnlySpan<byte> content)
    {
        lastStamp = CurrentStamp;
        digest = SHA256.HashData(content);
    }
}
