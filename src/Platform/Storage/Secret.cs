using System.Security.Cryptography;
using System.Text;

namespace Tolvane.QV.Platform;

/// <summary>Texts that must not lie about in the clear, such as session keys. The key is drawn on this computer and only its user may read it.</summary>
public sealed class Secret
{
    const int NonceSize = 12;
    const int TagSize = 16;
    readonly byte[] key = Key(SaveFolder.GetPath("secret.key"));

    static Secret Instance => Singletons.Get<Secret>();

    public static byte[] Hide(string text)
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

    /// <summary>Null when the text was changed or comes from another computer.</summary>
    public static string? Reveal(ReadOnlySpan<byte> hidden)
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

    static byte[] Key(string path)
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
            Log.ErrorOnce($"The key to this computer's secrets is not kept: {e.Message}");
        }
        return drawn;
    }
}
