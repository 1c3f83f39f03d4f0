using SQLite;

namespace Tolvane.QV.Tests;

public sealed class AccountTests : ServiceHost
{
    [Fact]
    public async Task AccountIsIdentifiedByDeviceNotName()
    {
        var first = await LogIn("device-one", "晨星守卫");
        Assert.Equal(("晨星守卫", 1), (first.GetText("userName"), first.GetNumber("userNew")));
        var again = await LogIn("device-one", " Luna\n");
        Assert.Equal((first.GetText("userId"), "Luna"), (again.GetText("userId"), again.GetText("userName")));
        Assert.NotEqual(first.GetText("userId"), (await LogIn("device-two", "Luna")).GetText("userId"));
        var challenged = await SendRequest(
            "ChallengeDevice",
            ("deviceToken", "device-one"),
            ("deviceName", "johns-pc"),
            ("mac", Sign("device-one"))
        );
        Assert.Equal((first.GetText("userId"), "Luna"), (challenged.GetText("userId"), challenged.GetText("userName")));
    }

    [Theory]
    [InlineData("\u200B\u200D")]
    [InlineData(" \u0301\u0301 ")]
    [InlineData("\u3164\u2800")]
    [InlineData("\u202E\u00AD")]
    [InlineData("\uDB40\uDC41")]
    public async Task InvisibleNameIsRejected(string name)
    {
        await LogIn("device-one", "Luna");
        Assert.NotEqual(0, (await LogIn("device-one", name)).GetStatus());
        Assert.Equal("Luna", (await LogIn("device-one")).GetText("userName"));
    }

    /// <summary>
    /// Fails if a table or column of the server's database is renamed. Undo this, because updated servers would lose its
    /// data. New tables and columns are allowed.
    /// </summary>
    [Theory]
    [InlineData("Account", "Id Device User Name Avatar Seen Boss Coin Gem Research Scrap PaidSeason PaidLeague")]
    [InlineData("Letter", "Account Id Content")]
    [InlineData("Entry", "Account Table Data Written Stage")]
    [InlineData("Score", "Account Type Point Reached")]
    [InlineData("BossDamage", "Account Round Damage TotalDps")]
    [InlineData("Standing", "Account Season Point Win Lose BestLeague")]
    [InlineData("LineUp", "Account Power Team Sent")]
    [InlineData("Match", "Id Account Opponent Made Result")]
    [InlineData("Invitation", "Receiver Referrer Action")]
    public async Task StoredTablesAndColumnsKeepTheirNames(string table, string columns)
    {
        await GetUserId("device-one");
        using var file = new SQLiteConnection(DataFile);
        Assert.Empty(columns.Split(' ').Except(file.GetTableInfo(table).Select(static column => column.Name)));
    }

    [Fact]
    public async Task UploadFailsWhenAccountFileIsDeleted()
    {
        var user = await GetUserId("device-one");
        File.Delete(DataFile);
        Assert.NotEqual(0, (await UploadTable(user, "CannonDBModel", TablePacker.Pack(new { id = 1 }))).GetStatus());
        Assert.EndsWith($"{DataFile} was deleted, so no data can be stored. Restart the server", log[^1]);
    }

    /// <summary>
    /// Adds a gift as described in the server's manual. Games can't read numbers with more than 32 bits.
    /// </summary>
    [Fact]
    public async Task LargeGiftIsReducedToAmountThatGamesCanRead()
    {
        await LogIn("device-one");
        using var file = new SQLiteConnection(DataFile);
        file.Execute("update Account set Coin = Coin + 3000000000");
        Assert.Equal(int.MaxValue, (await GetGifts("device-one")).GetNumber("coin"));
    }

    /// <summary>A stack trace at each start of a game would hide the other lines of the log.</summary>
    [Fact]
    public async Task MistakeInFileOfHostIsLoggedInOneLine()
    {
        var file = WriteHostFile("remote-settings.json", "{\n  \"SaleOff\": }");
        Assert.Equal(99, (await SendRequest("RemoteSettingsServlet")).GetStatus());
        var line = Assert.Single(log);
        Assert.Contains($"{file} is invalid in line 2: ", line);
        Assert.DoesNotContain('\n', line);
    }

    /// <summary>
    /// A comma remains when the host deletes the last value, for example after a special weekend. If the file were
    /// invalid then, games would keep that value.
    /// </summary>
    [Fact]
    public async Task LastValueCanBeDeletedFromRemoteSettings()
    {
        WriteHostFile("remote-settings.json", "{\n  \"SaleOff\": 1,\n}");
        var reply = await SendRequest("RemoteSettingsServlet");
        Assert.Equal((0, "{\"SaleOff\":1}"), (reply.GetStatus(), reply.GetProperty("values").GetRawText()));
    }

    [Fact]
    public async Task AccountIsNewUntilPlayerIsUploaded()
    {
        var user = await GetUserId("device-one");
        await UploadTable(user, "ItemsDBModel", TablePacker.Pack(new { counterID = 1 }));
        Assert.Equal(1, (await LogIn("device-one")).GetNumber("userNew"));
        await UploadTable(
            user,
            "PlayerDataModel",
            TablePacker.Pack(
                new
                {
                    id = 1,
                    stageID = 4,
                    zoneID = 3,
                    mainHero = 7,
                }
            )
        );
        now = now.AddHours(1);
        var known = await LogIn("device-one");
        Assert.Equal(
            (0, 25, "03/15/2024 14:05:09", "7"),
            (known.GetNumber("userNew"), known.GetNumber("stage"), known.GetText("lastSyn"), known.GetText("avatar"))
        );
    }

    [Fact]
    public async Task UploadedTablesAreReturnedUnchanged()
    {
        var mine = await GetUserId("device-one");
        var other = await GetUserId("device-two");
        var old = TablePacker.Pack(new { id = 1 });
        var newer = TablePacker.Pack(new { id = 2 }, new { id = 3 });
        var empty = TablePacker.Pack();
        foreach (var data in new[] { old, newer, empty, newer })
        {
            Assert.Equal(0, (await UploadTable(mine, "CannonDBModel", data)).GetStatus());
            Assert.Equal(data, (await DownloadTable(mine, "CannonDBModel")).GetText("keyData"));
        }
        foreach (
            var never in new[]
            {
                await DownloadTable(mine, "CastleDBModel"),
                await DownloadTable(other, "CannonDBModel"),
            }
        )
            Assert.False(never.TryGetProperty("keyData", out _));
    }

    [Fact]
    public async Task UploadAppliesOnlyWhenCompleteAndUpToDate()
    {
        var user = await GetUserId("device-one");
        var old = TablePacker.Pack();
        var mine = TablePacker.Compress("mine");
        var other = TablePacker.Compress("other");
        await UploadTable(user, "CannonDBModel", old);
        await UploadTables(mine);
        Assert.Equal(99, await FinishUpload(mine, tables: 3, knownUploads: ""));
        Assert.Equal(old, await DownloadCannons());
        Assert.Equal(0, await FinishUpload(mine, tables: 2, knownUploads: ""));
        Assert.Equal(mine, await DownloadCannons());
        // The client repeats the last request if the reply was lost.
        Assert.Equal(0, await FinishUpload(mine, tables: 2, knownUploads: ""));
        Assert.Equal(mine, await DownloadCannons());
        // The server refuses the second computer's upload until that computer knows the first one's.
        await UploadTables(other);
        Assert.Equal(99, await FinishUpload(other, tables: 2, knownUploads: ""));
        Assert.Equal(mine, await DownloadCannons());
        Assert.Equal(0, await FinishUpload(other, tables: 2, knownUploads: $" {mine}"));
        Assert.Equal(other, await DownloadCannons());

        async Task UploadTables(string uploadId)
        {
            foreach (var table in (string[])["LastUpload", "CannonDBModel"])
                Assert.Equal(0, (await UploadTable(user, table, uploadId, ("upload", uploadId))).GetStatus());
        }
        async Task<int> FinishUpload(string uploadId, int tables, string knownUploads) =>
            (
                await UploadTable(
                    user,
                    "LastUpload",
                    uploadId,
                    ("upload", uploadId),
                    ("tables", tables),
                    ("known", knownUploads)
                )
            ).GetStatus();
        async Task<string> DownloadCannons() => (await DownloadTable(user, "CannonDBModel")).GetText("keyData");
    }

    [Fact]
    public async Task InvalidUploadIsRejected()
    {
        var user = await GetUserId("device-one");
        var good = TablePacker.Pack(new { id = 1 });
        await UploadTable(user, "CannonDBModel", good);
        Assert.Equal(1, (await UploadTable(user, "CannonDBModel", "no packed text")).GetStatus());
        Assert.Equal(1, (await UploadTable(user, "CannonDBModel", "aGVsbG8=")).GetStatus());
        Assert.Equal(1, (await UploadTable(user, "CannonDBModel", good + new string('A', 1 << 20))).GetStatus());
        Assert.Equal(1, (await UploadTable(user, "a\"; drop table Entry", good)).GetStatus());
        Assert.Equal(
            99,
            (
                await SendRequest(
                    "SetConfigServlet",
                    ("userId", user),
                    ("keyName", "CannonDBModel"),
                    ("keyData", TablePacker.Pack()),
                    ("sessionKey", Timestamp),
                    ("mac", Sign("somebody", Timestamp))
                )
            ).GetStatus()
        );
        Assert.Equal(99, (await UploadTable("somebody", "CannonDBModel", good)).GetStatus());
        Assert.Equal(99, (await DownloadTable("somebody", "CannonDBModel")).GetStatus());
        Assert.Equal(good, (await DownloadTable(user, "CannonDBModel")).GetText("keyData"));
        Assert.Equal(7, log.Count);
        Assert.DoesNotContain(log, line => line.Contains(user) || line.Contains("somebody") || line.Contains("drop"));
    }

    [Theory]
    [InlineData("", "DA39A3EE5E6B4B0D3255BFEF95601890AFD80709")]
    [InlineData("abcdefghijklmnopqrstuvwxyz0123", "54ACD2E56076CA0DFDA4703AA8AB87986EAE0A42", "dev1")]
    [InlineData("abcdefghijklmnopqrstuvwxyz0123", "E5C197CB32A1C1F7A401C4266D2EE14059C81D7F", "u1", Timestamp)]
    [InlineData(
        "abcdefghijklmnopqrstuvwxyz0123",
        "648C95D2A58D9C70E8E93727BD94333457B112C6",
        "u1",
        "m-1",
        "1001",
        Timestamp
    )]
    public void SignaturesMatchReleasedGames(string key, string signature, params string[] values) =>
        Assert.Equal(signature, new ServerKeys(key, "").Sign(values));
}
