using System.Buffers.Binary;
using SQLite;

namespace Tolvane.QV.Tests;

/// <summary>
/// Saves that are damaged, missing, locked by another program, from another version or impossible to write.
/// </summary>
public sealed class SaveTests : TestHost
{
    static PlayerManager Store => PlayerManager.GetInstance();
    static string File => Path.Combine(Device.DataFolder, "gamedata2.sqlite");
    static string[] SetAside => Directory.GetFiles(Device.DataFolder, "*.damaged-*");

    /// <summary>
    /// Creates the save of a player with one hero, 201 items and <paramref name="won"/> stages, and its backup.
    /// </summary>
    static void PlayedBefore(int won = 12)
    {
        Player.IncreaseMoney(5000, CurrencySource.Other);
        Player.Tutorial = 9;
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        for (var item = 0; item < 200; item++)
            Owned.AddNewItems(Game.GetItemWithId(5)!, 1, 1);
        for (var stage = 0; stage < won; stage++)
            GameStageManager
                .GetInstance()
                .SaveGameStage(
                    new()
                    {
                        zoneID = 1 + stage / 10,
                        stageID = 1 + stage % 10,
                        numbStar = 3,
                    }
                );
        Owned.SavePlayerData();
        Restart();
        // The first change after a start creates the backup.
        PlayerValues.Instance.Set("seen", "1");
        Restart();
    }

    static void Edit(params string[] changes)
    {
        using var save = new SQLiteConnection(File);
        foreach (var change in changes)
            save.Execute(change);
    }

    static void StartAtTheTitle()
    {
        Ringwall.Register();
        Scenes.LoadNow(SplashController.Scene);
        Engine.Play(4);
    }

    static bool Says(string text) =>
        Engine
            .FindAll<Label>()
            .Any(label => label.Text.Contains(Texts.Localize(text), StringComparison.Ordinal) || label.Text == text);

    [Fact]
    public void WhatAnotherProgramHoldsIsReadLaterAndStaysAsItIs()
    {
        PlayedBefore();
        Settings.Set("mine", "1");
        Restart();
        var settings = Path.Combine(Device.DataFolder, "settings.json");
        var before = System.IO.File.ReadAllBytes(File);
        using (new FileStream(File, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        using (new FileStream(settings, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            StartAtTheTitle();
            Assert.True(Says("save_held"));
            Press("save_try_again");
            PressBack();
            Assert.True(Says("save_held"));
        }
        Assert.Equal(before, System.IO.File.ReadAllBytes(File));
        Assert.Empty(SetAside);
        Press("save_try_again");
        Assert.Equal((5300, "1"), (Player.money, Settings.Find("mine")));
        Assert.True(Says("tap_play"));
    }

    [Fact]
    public void ANoticeThatIsNoLongerTrueStaysBehindWithItsScene()
    {
        MainController.GetInstance();
        Settings.Set("coins", "1");
        Engine.Play(0.1);
        var folder = Device.DataFolder;
        var away = Device.DataFolder + "-away";
        Directory.Move(folder, away);
        Settings.Set("coins", "2");
        Engine.Play(2);
        Assert.IsType<AlertController>(PopupManager.Top);
        Directory.Move(away, folder);
        Engine.Play(2);
        Scenes.Register("Next", static () => new("Next"));
        Scenes.LoadNow("Next");
        Engine.Play(2);
        Assert.Null(PopupManager.Top);
    }

    [Fact]
    public void OnlyAButtonBeginsAnewAndTheOldCopyIsKept()
    {
        PlayedBefore();
        System.IO.File.WriteAllText(File, "x");
        StartAtTheTitle();
        PressBack();
        Assert.True(Says("save_lost"));
        Press("save_start_anew");
        for (var start = 0; start < 3; start++)
        {
            Restart();
            PlayerValues.Instance.Set("seen", $"{start}");
        }
        Restart();
        System.IO.File.Copy(Assert.Single(Directory.GetFiles(Device.DataFolder, "*.good-*")), File, overwrite: true);
        Assert.Equal(5300, Player.money);
    }

    [Fact]
    public void WhoseSaveIsGoneIsAskedForTheCopy()
    {
        PlayedBefore();
        System.IO.File.Delete(File);
        // The player closes the game without answering the question.
        for (var start = 0; start < 2; start++)
        {
            StartAtTheTitle();
            Restart();
        }
        StartAtTheTitle();
        Press("save_use_copy");
        Assert.Equal(5300, Player.money);
    }

    [Theory]
    [InlineData("drop table PlayerDataModel")]
    [InlineData("delete from PlayerDataModel")]
    [InlineData("pragma user_version = 99")]
    [InlineData(null)]
    public void ACopyThatBringsNobodyBackIsNotOffered(string? fault)
    {
        PlayedBefore();
        var copy = $"{File}.last-good";
        if (fault is null)
            System.IO.File.WriteAllBytes(copy, System.IO.File.ReadAllBytes(copy)[..9000]);
        else
            using (var save = new SQLiteConnection(copy))
                save.Execute(fault);
        Assert.Null(Store.ds.LastGood.SavedAt);
    }

    [Fact]
    public void WhoTakesTheCopyAfterANewGameKeepsIt()
    {
        PlayedBefore();
        Store.ScheduleReset();
        Restart();
        Assert.Empty(Owned.listAllItemsDB);
        PlayerValues.Instance.Set("seen", "2");
        Restart();
        System.IO.File.WriteAllText(File, "x");
        Store.RestoreLastGood();
        Restart();
        Assert.Equal(5300, Player.money);
    }

    [Theory]
    [InlineData("")]
    [InlineData(
        "this is no save, however long one may look at it, and it has more than a hundred letters so that it could well be one"
    )]
    public void AFileWithoutRowsIsSetAsideAndTheCopyBringsAllBack(string content)
    {
        PlayedBefore();
        System.IO.File.WriteAllText(File, content);
        Assert.True(Store.ds.IsRepaired);
        Assert.Empty(Store.GetListItemsDB());
        Restart();
        Assert.Equal(content, System.IO.File.ReadAllText(Assert.Single(SetAside)));
        Assert.True(Store.ds.IsRepaired);
        Store.RestoreLastGood();
        Assert.Equal(201, Owned.listAllItemsDB.Count);
        Restart();
        Assert.False(Store.ds.IsRepaired);
        Assert.Equal(5300, Player.money);
    }

    [Fact]
    public void ABadPageCostsItsOwnRowsOnly()
    {
        PlayedBefore();
        var bytes = System.IO.File.ReadAllBytes(File);
        int root;
        using (var save = new SQLiteConnection(File))
            root = save.ExecuteScalar<int>("select rootpage from sqlite_master where name = 'ItemsDBModel'");
        Span<byte> Page(int number) => bytes.AsSpan((number - 1) * 1024, 1024);
        var second = BinaryPrimitives.ReadUInt16BigEndian(Page(root)[14..]);
        Page(BinaryPrimitives.ReadInt32BigEndian(Page(root)[second..])).Fill(0x55);
        System.IO.File.WriteAllBytes(File, bytes);
        Assert.True(Store.ds.IsRepaired);
        Assert.Equal((5300, 1), (Player.money, Owned.listMainHeroesDB.Count));
        Assert.InRange(Owned.listAllItemsDB.Count, 120, 200);
        Assert.Contains(201, Owned.listAllItemsDB.Keys);
    }

    [Theory]
    [InlineData("delete from PlayerDataModel", 300, 12, 9)]
    [InlineData("update PlayerDataModel set Tutorial = 0", 5300, 12, 9)]
    [InlineData("update PlayerDataModel set Tutorial = null", 5300, 1, 2)]
    public void AnOwnerIsNeverTakenForANewPlayer(string fault, double coins, int won, int lessons)
    {
        PlayedBefore(won);
        Edit(fault);
        Assert.Equal((lessons, 201, 2), (Player.Tutorial, Owned.listAllItemsDB.Count, Player.mainHero));
        Assert.True(Store.ds.IsRepaired);
        if (coins > 300)
            Assert.Equal(coins, Player.money);
        Restart();
        Assert.Single(SetAside);
        Store.RestoreLastGood();
        Assert.Equal(5300, Player.money);
    }

    [Fact]
    public void AbsurdValuesComeBackIntoTheirRange()
    {
        PlayedBefore();
        Edit(
            "insert into GameStageDBModel (zoneID, stageID, numbStar) values (99999, 6, 3)",
            "update PlayerDataModel set diamond = -5, money = -1e308",
            "update MainHeroesDBModel set level = 99999",
            "update ItemsDBModel set level = 99999",
            "insert into AllyHeroesDBModel (indexHero, charID, level, evolutionLevel) values (1, 2, 9, 8)"
        );
        Assert.Equal((2, 2, 0, 0.0), (Player.zoneID, Player.stageID, Player.diamond, Player.money));
        Assert.Equal(
            Game.GetMainHeroWithId(2)!.evolutionList.Max(static star => star.maxLevel),
            Owned.GetMainHeroWithId(2)!.level
        );
        var mostOfAnyGun = Game.lisItemWeaponModel.listItemModel.Max(static gun =>
            gun.evolutionList.Max(static star => star.maxLevel)
        );
        Assert.All(Owned.listAllItemsDB.Values, item => Assert.Equal(mostOfAnyGun, item.level));
        Assert.Equal(4, Store.GetListAllyHeroes()[1].evolutionLevel);
        Assert.False(Store.ds.IsRepaired);
        Restart();
        // A save with won stages but without a hero must be damaged.
        Edit("delete from MainHeroesDBModel");
        Assert.True(Store.ds.IsRepaired);
        Assert.Single(Owned.listMainHeroesDB);
    }

    [Fact]
    public void TablesOfEarlyVersionsAreRebuilt()
    {
        PlayedBefore();
        Edit(
            "drop table CastleDBModel",
            "create table CastleDBModel (id integer, level integer)",
            "insert into CastleDBModel values (1, 3), (1, 4)",
            "drop table AllyHeroesDBModel",
            "create table AllyHeroesDBModel (charID integer, level integer)",
            "insert into AllyHeroesDBModel values (4, 10), (5, 20)",
            "drop table HeroCardModel",
            "create table HeroCardModel (heroID integer, numbCard integer)",
            "insert into HeroCardModel values (2, 7), (0, 8), (1, 9)",
            "drop table CraftDBModel"
        );
        Assert.Equal(4, Store.ds.connection.Table<CastleDBModel>().Single().level);
        Assert.Equal(
            [(1, 4, 10), (2, 5, 20)],
            Store.GetListAllyHeroes().Select(ally => (ally.Key, ally.Value.charID, ally.Value.level))
        );
        Assert.Equal([9, 7, 8], Store.ds.connection.Table<HeroCardModel>().Select(card => card.numbCard));
        Assert.Null(Store.GetListCraft());
        Assert.False(Store.ds.IsRepaired);
    }

    [Fact]
    public void AStartAloneWritesNothing()
    {
        PlayedBefore();
        var save = System.IO.File.ReadAllBytes(File);
        var copy = System.IO.File.ReadAllBytes($"{File}.last-good");
        Assert.Equal(5300, Player.money);
        Restart();
        Assert.Equal(save, System.IO.File.ReadAllBytes(File));
        Assert.Equal(copy, System.IO.File.ReadAllBytes($"{File}.last-good"));
    }

    [Fact]
    public void ASaveOfANewerVersionStaysAsItIs()
    {
        PlayedBefore();
        Edit("pragma user_version = 99");
        var before = System.IO.File.ReadAllBytes(File);
        Assert.True(Store.ds.connection.IsFromNewerVersion);
        Player.IncreaseMoney(1, CurrencySource.Other);
        Owned.SavePlayerData();
        Engine.Play(1);
        Restart();
        Assert.Equal(before, System.IO.File.ReadAllBytes(File));
    }

    /// <summary>
    /// Fails if the columns or valid ranges of the save have changed. Then increase <see cref="PlayerTables.Version"/>,
    /// so that older games don't overwrite newer saves, and update the expected text.
    /// </summary>
    [Fact]
    public void OlderGamesLeaveWhatTheyWouldCut()
    {
        var columns = PlayerTables
            .All.Select(static type => Store.ds.connection.GetMapping(type))
            .SelectMany(static table => table.Columns.Select(column => $"{table.TableName}.{column.Name}"));
        var ranges = ValidRanges.All.Select(static range =>
            FormattableString.Invariant($"{range.Table} {string.Join(' ', range.Columns)} {range.Most}")
        );
        Assert.Equal(
            "5 9DBF023A",
            $"{PlayerTables.Version} {MPHelper.GenMacSignature(string.Join('\n', columns.Concat(ranges).Order(StringComparer.Ordinal)))[..8]}"
        );
    }

    [Fact]
    public void AFolderThatAnotherGameHasIsLeftAlone()
    {
        PlayedBefore();
        using (new FileStream(Path.Combine(Device.DataFolder, "lock"), FileMode.Open, FileAccess.Write, FileShare.None))
        {
            Assert.True(SaveFolder.IsUsedByOtherGame);
            Player.IncreaseMoney(1, CurrencySource.Other);
            Owned.SavePlayerData();
            Restart();
        }
        Assert.False(SaveFolder.IsUsedByOtherGame);
        Assert.Equal(5300, Player.money);
    }

    [Fact]
    public void AGameThatCannotBeSavedGoesOnAtTheTitle()
    {
        PlayedBefore();
        Directory.CreateDirectory(File + ".new");
        Player.IncreaseMoney(1, CurrencySource.Other);
        Owned.SavePlayerData();
        Engine.Play(1);
        Restart();
        Assert.Equal(5301, Player.money);
        Directory.Delete(File + ".new");
        Restart();
        using var save = new SQLiteConnection(File);
        Assert.Equal(5301, save.ExecuteScalar<int>("select money from PlayerDataModel"));
    }

    [Fact]
    public void WhatTheDiskRefusesIsWrittenLaterAndOnlyThenShown()
    {
        PlayedBefore();
        var shown = false;
        var obstacle = File + ".new";
        Directory.CreateDirectory(obstacle);
        Player.IncreaseMoney(1, CurrencySource.Other);
        Owned.SavePlayerData();
        SaveFolder.RunAfterSave(() => shown = true);
        Engine.Play(0.2);
        Assert.False(shown);
        Engine.Play(1);
        MainController.GetInstance().ShowPopupQuitGame();
        Assert.DoesNotContain(Engine.FindAll<Label>(), static label => label.Text == "quit_question");
        Directory.Delete(obstacle);
        Engine.Play(1);
        Assert.True(shown);
        using var save = new SQLiteConnection(File);
        Assert.Equal(5301, save.ExecuteScalar<int>("select money from PlayerDataModel"));
    }
}
