using System.Text;

namespace Tolvane.QV.Tests;

public sealed class SettingsTests : TestHost
{
    [Fact]
    public void SettingsSurviveRestart()
    {
        Settings.Set("language", "中文");
        Settings.Set("coins", "5");
        Settings.Set("coins", null);
        RestartGame();
        Assert.Equal(("中文", null), (Settings.Find("language"), Settings.Find("coins")));
    }

    [Fact]
    public void DamagedSettingsFileIsBackedUp()
    {
        var path = Path.Combine(Device.DataFolder, "settings.json");
        File.WriteAllText(path, "{ \"coins\": ");
        Assert.Null(Settings.Find("coins"));
        Settings.Set("coins", "2");
        RestartGame();
        Assert.Equal("2", Settings.Find("coins"));
        Assert.Equal(
            "{ \"coins\": ",
            File.ReadAllText(Assert.Single(Directory.GetFiles(Device.DataFolder, "settings.json.damaged-*")))
        );
        Assert.Single(Log.Errors);
    }

    [Theory]
    [InlineData("utf-8")]
    [InlineData("utf-16")]
    public void SettingsEditedByHandAreReadLeniently(string encoding)
    {
        File.WriteAllText(
            Path.Combine(Device.DataFolder, "settings.json"),
            "{ \"server_address\": http://10.0.0.2:5099, \"server_line_port\": 8868,, \"sound\": true, \"name\": \"\\u6668, \\\"x\\\"\", }",
            Encoding.GetEncoding(encoding)
        );
        foreach (var run in (string[])["same", "next"])
        {
            Assert.Equal(
                ("http://10.0.0.2:5099", "8868", "true", "晨, \"x\""),
                (Http.BaseAddress, Settings.Find("server_line_port"), Settings.Find("sound"), Settings.Find("name"))
            );
            Settings.Set("run", run);
            RestartGame();
        }
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void DamagedDeviceIdIsRestoredFromCopy()
    {
        var id = Device.Id;
        var file = Path.Combine(Device.DataFolder, "device-id");
        Settings.Set("server_signing_key", "x");
        RestartGame();
        File.WriteAllText(file, id[..16]);
        Assert.Equal(id, Device.Id);
        Assert.Equal(id, File.ReadAllText(file));
        Assert.Equal(
            id[..16],
            File.ReadAllText(Assert.Single(Directory.GetFiles(Device.DataFolder, "device-id.damaged-*")))
        );
        if (OperatingSystem.IsWindows())
            return;
        foreach (var secret in (string[])[file, file + ".copy", Path.Combine(Device.DataFolder, "settings.json")])
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(secret));
    }

    [Fact]
    public void GameRunsFromMemoryWhenDataFolderIsUnusable()
    {
        var home = Device.DataFolder;
        File.WriteAllText(Path.Combine(home, "file"), "");
        Device.DataFolder = Path.Combine(home, "file", "saves");
        using (var rows = new Database(Path.Combine(Device.DataFolder, "rows.sqlite"), 1, [typeof(GamePropertyDB)]))
        {
            rows.StartSaving();
            rows.Insert(new GamePropertyDB { pKey = "x" });
        }
        Settings.Set("coins", "2");
        Engine.Play(2);
        Assert.Equal("2", Settings.Find("coins"));
        Assert.NotNull(SaveFolder.WriteError);
        Assert.NotNull(Encryption.Decrypt(Encryption.Encrypt("x")));
        RestartGame();
        Device.DataFolder = home;
    }

    [Fact]
    public void TextErrorsAreLoggedWithFileAndLine()
    {
        foreach (
            var (file, text) in new[]
            {
                ("a", "{ \"x\": { \"en\": 1 } }"),
                ("b", "{"),
                ("c", "{ \"good\": { \"en\": \"fine\" } }"),
            }
        )
            File.WriteAllText(Path.Combine(Device.DataFolder, file + ".json"), text);
        try
        {
            Texts.Load(Device.DataFolder);
            Assert.Equal("fine", Texts.Localize("good"));
            Assert.Collection(
                Log.Errors,
                static e => Assert.StartsWith("a.json(1,", e),
                static e => Assert.StartsWith("b.json(1,", e)
            );
        }
        finally
        {
            Texts.Load(Path.Combine(Device.ContentFolder, "texts"));
        }
    }

    /// <summary>A translator hasn't filled in the separators yet.</summary>
    [Fact]
    public void EmptyDecimalSeparatorIsReplaced()
    {
        File.WriteAllText(
            Path.Combine(Device.DataFolder, "a.json"),
            """{ "number_decimals": { "zh": "" }, "x": { "zh": "{0:0.0}" } }"""
        );
        try
        {
            Texts.Load(Device.DataFolder);
            Assert.Equal("1.5", Texts.Localize("x", 1.5));
        }
        finally
        {
            Texts.Load(Path.Combine(Device.ContentFolder, "texts"));
        }
    }

    [Fact]
    public void EncryptedFilesHideContentAndDetectChanges()
    {
        EncryptedFiles.Save("GameData/cache.dat", new List<string> { "secret" });
        RestartGame();
        Assert.Equal(["secret"], EncryptedFiles.Load<List<string>>("GameData/cache.dat", []));
        var bytes = File.ReadAllBytes(Path.Combine(Device.DataFolder, "GameData/cache.dat"));
        Assert.DoesNotContain("secret", System.Text.Encoding.UTF8.GetString(bytes));
        bytes[^1] ^= 1;
        File.WriteAllBytes(Path.Combine(Device.DataFolder, "GameData/cache.dat"), bytes);
        Assert.Empty(EncryptedFiles.Load<List<string>>("GameData/cache.dat", []));
        Assert.Throws<ArgumentException>(() => EncryptedFiles.Exists("../elsewhere"));
    }
}
