namespace Tolvane.QV.Tests;

public sealed class AccountTests : ServiceHost
{
    [Fact]
    public async Task TheDeviceOpensAnAccountAndTheNameIsOnlyItsLabel()
    {
        var first = await LogIn("device-one", "晨星守卫");
        Assert.Equal(("晨星守卫", 1), (first.Text("userName"), first.Number("userNew")));
        var again = await LogIn("device-one", " Luna\n");
        Assert.Equal((first.Text("userId"), "Luna"), (again.Text("userId"), again.Text("userName")));
        Assert.NotEqual(first.Text("userId"), (await LogIn("device-two", "Luna")).Text("userId"));
        var challenged = await Ask(
            "ChallengeDevice",
            ("deviceToken", "device-one"),
            ("deviceName", "johns-pc"),
            ("mac", Sign("device-one"))
        );
        Assert.Equal((first.Text("userId"), "Luna"), (challenged.Text("userId"), challenged.Text("userName")));
    }

    [Theory]
    [InlineData("\u200B\u200D")]
    [InlineData(" \u0301\u0301 ")]
    [InlineData("\u3164\u2800")]
    [InlineData("\u202E\u00AD")]
    [InlineData("\uDB40\uDC41")]
    public async Task ANameThatNobodyCanSeeIsRefused(string name)
    {
        await LogIn("device-one", "Luna");
        Assert.NotEqual(0, (await LogIn("device-one", name)).Status());
        Assert.Equal("Luna", (await LogIn("device-one")).Text("userName"));
    }

    [Fact]
    public async Task NothingIsConfirmedOnceTheFileIsTakenAway()
    {
        var user = await User("device-one");
        File.Delete(DataFile);
        Assert.NotEqual(0, (await Store(user, "CannonDBModel", Packed.Table(new { id = 1 }))).Status());
        Assert.Contains(log, line => line.Contains($"{DataFile} was deleted", StringComparison.Ordinal));
    }

    [Fact]
    public async Task AnAccountIsNewUntilItsPlayerIsStored()
    {
        var user = await User("device-one");
        await Store(user, "ItemsDBModel", Packed.Table(new { counterID = 1 }));
        Assert.Equal(1, (await LogIn("device-one")).Number("userNew"));
        await Store(
            user,
            "PlayerDataModel",
            Packed.Table(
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
            (known.Number("userNew"), known.Number("stage"), known.Text("lastSyn"), known.Text("avatar"))
        );
    }

    [Fact]
    public async Task CopiesComeBackAsTheyWere()
    {
        var mine = await User("device-one");
        var other = await User("device-two");
        var old = Packed.Table(new { id = 1 });
        var newer = Packed.Table(new { id = 2 }, new { id = 3 });
        var none = Packed.Table();
        foreach (var data in new[] { old, newer, none, newer })
        {
            Assert.Equal(0, (await Store(mine, "CannonDBModel", data)).Status());
            Assert.Equal(data, (await Fetch(mine, "CannonDBModel")).Text("keyData"));
        }
        foreach (var never in new[] { await Fetch(mine, "CastleDBModel"), await Fetch(other, "CannonDBModel") })
            Assert.False(never.TryGetProperty("keyData", out _));
    }

    [Fact]
    public async Task AnUploadCountsOnceAllOfItIsThereAndNobodyElseWasFaster()
    {
        var user = await User("device-one");
        var old = Packed.Table();
        var mine = Packed.Text("mine");
        var other = Packed.Text("other");
        await Store(user, "CannonDBModel", old);
        await Send(mine);
        Assert.Equal(99, await End(mine, tables: 3, known: ""));
        Assert.Equal(old, await Cannons());
        Assert.Equal(0, await End(mine, tables: 2, known: ""));
        Assert.Equal(mine, await Cannons());
        // The server refuses the second computer's upload until that computer knows the first one's.
        await Send(other);
        Assert.Equal(99, await End(other, tables: 2, known: ""));
        Assert.Equal(mine, await Cannons());
        Assert.Equal(0, await End(other, tables: 2, known: $" {mine}"));
        Assert.Equal(other, await Cannons());

        async Task Send(string mark)
        {
            foreach (var table in (string[])["LastUpload", "CannonDBModel"])
                Assert.Equal(0, (await Store(user, table, mark, ("upload", mark))).Status());
        }
        async Task<int> End(string mark, int tables, string known) =>
            (await Store(user, "LastUpload", mark, ("upload", mark), ("tables", tables), ("known", known))).Status();
        async Task<string> Cannons() => (await Fetch(user, "CannonDBModel")).Text("keyData");
    }

    [Fact]
    public async Task ABadUploadLeavesTheGoodCopy()
    {
        var user = await User("device-one");
        var good = Packed.Table(new { id = 1 });
        await Store(user, "CannonDBModel", good);
        Assert.Equal(1, (await Store(user, "CannonDBModel", "no packed text")).Status());
        Assert.Equal(1, (await Store(user, "CannonDBModel", "aGVsbG8=")).Status());
        Assert.Equal(1, (await Store(user, "CannonDBModel", good + new string('A', 1 << 20))).Status());
        Assert.Equal(1, (await Store(user, "a\"; drop table Entry", good)).Status());
        Assert.Equal(
            99,
            (
                await Ask(
                    "SetConfigServlet",
                    ("userId", user),
                    ("keyName", "CannonDBModel"),
                    ("keyData", Packed.Table()),
                    ("sessionKey", Reference),
                    ("mac", Sign("somebody", Reference))
                )
            ).Status()
        );
        Assert.Equal(99, (await Store("somebody", "CannonDBModel", good)).Status());
        Assert.Equal(99, (await Fetch("somebody", "CannonDBModel")).Status());
        Assert.Equal(good, (await Fetch(user, "CannonDBModel")).Text("keyData"));
        Assert.Equal(7, log.Count);
        Assert.DoesNotContain(log, line => line.Contains(user) || line.Contains("somebody") || line.Contains("drop"));
    }

    [Theory]
    [InlineData("", "DA39A3EE5E6B4B0D3255BFEF95601890AFD80709")]
    [InlineData("abcdefghijklmnopqrstuvwxyz0123", "54ACD2E56076CA0DFDA4703AA8AB87986EAE0A42", "dev1")]
    [InlineData("abcdefghijklmnopqrstuvwxyz0123", "E5C197CB32A1C1F7A401C4266D2EE14059C81D7F", "u1", Reference)]
    [InlineData(
        "abcdefghijklmnopqrstuvwxyz0123",
        "648C95D2A58D9C70E8E93727BD94333457B112C6",
        "u1",
        "m-1",
        "1001",
        Reference
    )]
    public void GamesInUseSignLikeThis(string key, string signature, params string[] values) =>
        Assert.Equal(signature, new ServerKeys(key, "").Sign(values));
}
