using System.Security.Cryptography;
using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>
/// Encrypts texts that must not be readable on the disk, such as session keys. The encryption key is created on this
/// computer, and only the current user can read it.
/// </summary>
public sealed class Encryption
{
    const int NonceSize = 12;
    const int TagSize = 16;
    readonly byte[] key = LoadKey(SaveFolder.GetPath("secret.key"));

    static Encryption Instance => Singletons.Get<Encryption>();

    /// <summary>Encrypts a text.</summary>
    public static byte[] Encrypt(string text)
    {
        var content = Encoding.UTF8.GetBytes(text);
        var hidden = new byte[NonceSize + TagSize + content.Length];
        RandomNumberGenerator.Fill(hidden.AsSpan(0, NonceSize));
        using var cipher = new AesGcm(Instance.key, TagSize);
        cipher.Encrypt(
            hidden.AsSpan(0, NonceSize),
            content,
            hidden.AsSpan(NonceSize + TagSize),
            hidden.AsSpan(NonceSize, TagSize)
        );
        return hidden;
    }

    /// <summary>
    /// Decrypts a text. Returns null if the data is damaged or was encrypted with the key of another computer or user.
    /// </summary>
    public static string? Decrypt(ReadOnlySpan<byte> hidden)
    {
        if (hidden.Length < NonceSize + TagSize)
            return null;
        var content = new byte[hidden.Length - NonceSize - TagSize];
        using var cipher = new AesGcm(Instance.key, TagSize);
        try
        {
            cipher.Decrypt(
                hidden[..NonceSize],
                hidden[(NonceSize + TagSize)..],
                hidden.Slice(NonceSize, TagSize),
                content
            );
            return Encoding.UTF8.GetString(content);
        }
        catch (AuthenticationTagMismatchException)
        {
            return null;
        }
    }

    /// <summary>Reads the key from its file, or creates a new one.</summary>
    static byte[] LoadKey(string path)
    {
        if (File.Exists(path) && File.ReadAllBytes(path) is { Length: 32 } stored)
            return stored;
        var drawn = RandomNumberGenerator.GetBytes(32);
        try
        {
            AtomicFile.Write(path, drawn, onlyForUser: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.ErrorOnce($"Cannot save the encryption key, so the next start can't read encrypted files: {e.Message}");
        }
        return drawn;
    }
}
