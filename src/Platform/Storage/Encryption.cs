using System.Security.Cryptography;
using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>
/// Encrypts text that must not be readable on the disk, such as session keys. The encryption key is created on this
/// computer, and only the current user can read it.
/// </summary>
public sealed class Encryption
{
    const int NonceSize = 12;
    const int TagSize = 16;
    readonly byte[] key = LoadKey(SaveFolder.GetPath("secret.key"));

    static Encryption Instance => Singletons.Get<Encryption>();

    /// <summary>Encrypts text, so that only the same user can decrypt it on the same computer.</summary>
    public static byte[] Encrypt(string text)
    {
        var content = Encoding.UTF8.GetBytes(text);
        var encrypted = new byte[NonceSize + TagSize + content.Length];
        RandomNumberGenerator.Fill(encrypted.AsSpan(0, NonceSize));
        using var cipher = new AesGcm(Instance.key, TagSize);
        cipher.Encrypt(
            encrypted.AsSpan(0, NonceSize),
            content,
            encrypted.AsSpan(NonceSize + TagSize),
            encrypted.AsSpan(NonceSize, TagSize)
        );
        return encrypted;
    }

    /// <summary>
    /// Decrypts text that <see cref="Encrypt"/> has encrypted. Returns null if the data is damaged or was encrypted on
    /// another computer or by another user.
    /// </summary>
    public static string? Decrypt(ReadOnlySpan<byte> encrypted)
    {
        if (encrypted.Length < NonceSize + TagSize)
            return null;
        var content = new byte[encrypted.Length - NonceSize - TagSize];
        using var cipher = new AesGcm(Instance.key, TagSize);
        try
        {
            cipher.Decrypt(
                encrypted[..NonceSize],
                encrypted[(NonceSize + TagSize)..],
                encrypted.Slice(NonceSize, TagSize),
                content
            );
            return Encoding.UTF8.GetString(content);
        }
        catch (AuthenticationTagMismatchException)
        {
            return null;
        }
    }

    /// <summary>
    /// Returns the encryption key in the file at <paramref name="path"/>. If there is no valid key, creates a new one
    /// and saves it there.
    /// </summary>
    static byte[] LoadKey(string path)
    {
        if (File.Exists(path) && File.ReadAllBytes(path) is { Length: 32 } stored)
            return stored;
        var newKey = RandomNumberGenerator.GetBytes(32);
        try
        {
            AtomicFile.Write(path, newKey, onlyForUser: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.ErrorOnce($"Cannot save the encryption key, so the next start can't read encrypted files: {e.Message}");
        }
        return newKey;
    }
}
