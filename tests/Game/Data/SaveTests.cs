using System.Buffers.Binary;
using SQLite;

namespace Tolvane.QV.Tests;

/// <summary>
/// Saves that are damaged, missing, locked by another program, from another version or impossible to write.
/// </summary>
public sealed class SaveTests : TestHost
{
    static PlayerManager Manager => PlayerManager.GetInstance();
    static string SavePath => Path.Combine(Device.DataFolder, "gamedata2.sqlite");
    static string[] DamagedFiles => Directory.GetFiles(Device.DataFolder, "*.damaged-*");

    /// <summary>
    /// Creates the save of a player with one hero, 201 items and <paramref name="won"/> stages, and its backup.
    /// </summary>
    static void CreatePlayedSave(int won = 12)
    {
        Player.IncreaseMoney(5000, CurrencySource.Other);
        Player.Tutorial = 9;
        (Player.zoneID, Player.stageID) = (1 + won / 10, won % 10);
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
        RestartGame();
        // The first change after a start creates the backup.
        PlayerValues.Instance.Set("seen", "1");
        RestartGame();
    }

    static void ExecuteSql(params string[] changes)
    {
        using var save = new SQLiteConnection(SavePath);
        foreach (var change in changes)
            save.Execute(change);
    }

    static void OpenTitleScreen()
    {
        Ringwall.Register();
        Scenes.LoadNow(SplashController.Scene);
        Engine.Play(4);
    }

    static bool IsTextShown(string text) =>
        Engine
            .FindAll<Label>()
            .Any(label => label.Text.Contains(Texts.Localize(text), StringComparison.Ordinal) || label.Text == text);

    [Fact]
    public void LockedSaveIsReadLaterAndNotChanged()
    {
        CreatePlayedSave();
        Settings.Set("mine", "1");
        RestartGame();
        var settingsPath = Path.Combine(Device.DataFolder, "settings.json");
        var before = System.IO.File.ReadAllBytes(SavePath);
        using (new FileStream(SavePath, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        using (new FileStream(settingsPath, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            OpenTitleScreen();
            Assert.True(IsTextShown("save_held"));
            PressButton("save_try_again");
            PressBack();
            Assert.True(IsTextShown("save_held"));
        }
        Assert.Equal(before, System.IO.File.ReadAllBytes(SavePath));
        Assert.Empty(DamagedFiles);
        PressButton("save_try_again");
        Assert.Equal((5300, "1"), (Player.money, Settings.Find("mine")));
        Assert.True(IsTextShown("tap_play"));
    }

    /// <summary>
    /// The save folder may belong to another user. The save, its folder or a folder above may also be a link to a drive
    /// that isn't connected.
    /// </summary>
    [Theory]
    [InlineData("home/saves", true)]
    [InlineData("home/saves", false)]
    [InlineData("home/saves/gamedata2.sqlite", false)]
    [InlineData("home", false)]
    public void NoNewGameStartsWhenSaveCannotBeOpened(string name, bool isLinkToItself)
    {
        // On Windows, only administrators can create links.
        if (OperatingSystem.IsWindows())
            return;
        var path = Path.Combine(Device.DataFolder, name);
        var movedPath = Path.Combine(Device.DataFolder, "away");
        Device.DataFolder = Path.Combine(Device.DataFolder, "home", "saves");
        CreatePlayedSave();
        Directory.Move(path, movedPath);
        // Not even an administrator can open a link to itself.
        System.IO.File.CreateSymbolicLink(path, isLinkToItself ? path : path + "-missing");
        OpenTitleScreen();
        Assert.True(IsTextShown("save_held"));
        System.IO.File.Delete(path);
        Directory.Move(movedPath, path);
        PressButton("save_try_again");
        Assert.Equal(5300, Player.money);
    }

    [Fact]
    public void SaveFolderIsCreatedAsSoonAsPossible()
    {
        // No folder can be created below a file.
        var parent = Path.Combine(Device.DataFolder, "parent");
        System.IO.File.WriteAllText(parent, "");
        Device.DataFolder = Path.Combine(parent, "saves");
        Settings.Set("mine", "1");
        Engine.Play(2);
        System.IO.File.Delete(parent);
        Engine.Play(2);
        Assert.True(System.IO.File.Exists(Path.Combine(Device.DataFolder, "settings.json")));
    }

    [Fact]
    public void SaveErrorAlertClosesWithSceneAfterRecovery()
    {
        MainController.GetInstance();
        Settings.Set("coins", "1");
        Engine.Play(0.1);
        var folder = Device.DataFolder;
        var movedFolder = Device.DataFolder + "-away";
        Directory.Move(folder, movedFolder);
        Settings.Set("coins", "2");
        Engine.Play(2);
        Assert.IsType<AlertController>(PopupManager.Top);
        Directory.Move(movedFolder, folder);
        Engine.Play(2);
        Scenes.Register("Next", static () => new("Next"));
        Scenes.LoadNow("Next");
        Engine.Play(2);
        Assert.Null(PopupManager.Top);
    }

    [Fact]
    public void DamagedSaveIsReplacedOnlyByButtonAndBackupIsKept()
    {
        CreatePlayedSave();
        System.IO.File.WriteAllText(SavePath, "x");
        OpenTitleScreen();
        PressBack();
        Assert.True(IsTextShown("save_lost"));
        PressButton("save_start_anew");
        for (var start = 0; start < 3; start++)
        {
            RestartGame();
            PlayerValues.Instance.Set("seen", $"{start}");
        }
        RestartGame();
        System.IO.File.Copy(
            Assert.Single(Directory.GetFiles(Device.DataFolder, "*.good-*")),
            SavePath,
            overwrite: true
        );
        Assert.Equal(5300, Player.money);
    }

    [Fact]
    public void MissingSaveCanBeRestoredFromBackup()
    {
        CreatePlayedSave();
        System.IO.File.Delete(SavePath);
        // The player closes the game without answering the question.
        for (var start = 0; start < 2; start++)
        {
            OpenTitleScreen();
            RestartGame();
        }
        OpenTitleScreen();
        PressButton("save_use_copy");
        Assert.Equal(5300, Player.money);
    }

    [Fact]
    public void CloudSaveDoesNotReplaceNewGameWithoutQuestionAfterSaveIsLost()
    {
        CreatePlayedSave();
        System.IO.File.Delete(SavePath);
        OpenTitleScreen();
        PressButton("save_start_anew");
        SynDataController.Open(new(IsNew: false, StageId.Last.Number));
        Engine.Play(1);
        Assert.True(IsTextShown("account_alert"));
    }

    [Theory]
    [InlineData("drop table PlayerDataModel")]
    [InlineData("delete from PlayerDataModel")]
    [InlineData("pragma user_version = 99")]
    [InlineData(null)]
    public void UnusableBackupIsNotOffered(string? damage)
    {
        CreatePlayedSave();
        var backup = $"{SavePath}.last-good";
        if (damage is null)
            System.IO.File.WriteAllBytes(backup, System.IO.File.ReadAllBytes(backup)[..9000]);
        else
            using (var save = new SQLiteConnection(backup))
                save.Execute(damage);
        Assert.Null(Manager.ds.LastBackup.SavedAt);
    }

    [Fact]
    public void RestoredBackupIsKeptAfterEarlierReset()
    {
        CreatePlayedSave();
        Manager.ScheduleReset();
        RestartGame();
        Assert.Empty(Owned.listAllItemsDB);
        PlayerValues.Instance.Set("seen", "2");
        RestartGame();
        System.IO.File.WriteAllText(SavePath, "x");
        Manager.RestoreBackup();
        RestartGame();
        Assert.Equal(5300, Player.money);
    }

    [Theory]
    [InlineData("last-good")]
    [InlineData("given-up-*")]
    public void SaveFromBeforeResetCanBePutBack(string backup)
    {
        CreatePlayedSave();
        Manager.ScheduleReset();
        RestartGame();
        Assert.Equal(300, Player.money);
        PlayerValues.Instance.Set("seen", "2");
        RestartGame();
        System.IO.File.Copy(
            Assert.Single(Directory.GetFiles(Device.DataFolder, $"*.{backup}")),
            SavePath,
            overwrite: true
        );
        Assert.Equal(5300, Player.money);
    }

    /// <summary>Earlier versions scheduled a reset in their only backup of the save.</summary>
    [Fact]
    public void BackupFromBeforeResetInEarlierVersionCanBePutBack()
    {
        CreatePlayedSave();
        Manager.ds.connection.InsertOrReplace(new GamePropertyDB { pKey = "start_over" });
        RestartGame();
        Assert.Equal(5300, Player.money);
        RestartGame();
        Assert.Equal(5300, Player.money);
    }

    [Fact]
    public void SaveFromBeforeResetIsKeptDespiteFullDisk()
    {
        CreatePlayedSave();
        var backup = $"{SavePath}.{AutoSavedFile.AppendTimestamp("given-up")}";
        Directory.CreateDirectory(backup + ".new");
        Manager.ScheduleReset();
        RestartGame();
        Assert.Equal(300, Player.money);
        // After the first battle, the new game returns to the title screen.
        RestartGame();
        Assert.Equal(300, Player.money);
        Directory.Delete(backup + ".new");
        RestartGame();
        System.IO.File.Copy(backup, SavePath, overwrite: true);
        Assert.Equal(5300, Player.money);
    }

    [Theory]
    [InlineData("")]
    [InlineData(
        "this is no save, however long one may look at it, and it has more than a hundred letters so that it could well be one"
    )]
    public void UnreadableSaveIsSetAsideAndRestoredFromBackup(string content)
    {
        CreatePlayedSave();
        System.IO.File.WriteAllText(SavePath, content);
        Assert.True(Manager.ds.IsRepaired);
        Assert.Empty(Manager.GetListItemsDB());
        RestartGame();
        Assert.Equal(content, System.IO.File.ReadAllText(Assert.Single(DamagedFiles)));
        Assert.True(Manager.ds.IsRepaired);
        Manager.RestoreBackup();
        Assert.Equal(201, Owned.listAllItemsDB.Count);
        RestartGame();
        Assert.False(Manager.ds.IsRepaired);
        Assert.Equal(5300, Player.money);
    }

    [Fact]
    public void DamagedPageLosesOnlyItsOwnRows()
    {
        CreatePlayedSave();
        var bytes = System.IO.File.ReadAllBytes(SavePath);
        int root;
        using (var save = new SQLiteConnection(SavePath))
            root = save.ExecuteScalar<int>("select rootpage from sqlite_master where name = 'ItemsDBModel'");
        Span<byte> Page(int number) => bytes.AsSpan((number - 1) * 1024, 1024);
        var second = BinaryPrimitives.ReadUInt16BigEndian(Page(root)[14..]);
        Page(BinaryPrimitives.ReadInt32BigEndian(Page(root)[second..])).Fill(0x55);
        System.IO.File.WriteAllBytes(SavePath, bytes);
        Assert.True(Manager.ds.IsRepaired);
        Assert.Equal((5300, 1), (Player.money, Owned.listMainHeroesDB.Count));
        Assert.InRange(Owned.listAllItemsDB.Count, 120, 200);
        Assert.Contains(201, Owned.listAllItemsDB.Keys);
    }

    /// <summary>If the disk loses a part of the file, rows can consist of null values.</summary>
    [Fact]
    public void DamagedRowWithoutKeyIsSkipped()
    {
        CreatePlayedSave();
        ExecuteSql(
            "create table Damaged as select * from GamePropertyDB",
            "drop table GamePropertyDB",
            "alter table Damaged rename to GamePropertyDB",
            "insert into GamePropertyDB values (null, null)"
        );
        Assert.Equal((5300, "1"), (Player.money, PlayerValues.Instance.Find("seen")));
    }

    [Theory]
    [InlineData("delete from PlayerDataModel", 300, 12, 9)]
    [InlineData("update PlayerDataModel set Tutorial = 0", 5300, 12, 9)]
    [InlineData("update PlayerDataModel set Tutorial = null", 5300, 1, 2)]
    public void DamagedPlayerRowIsRepairedFromOtherTables(string damage, double coins, int won, int tutorialStep)
    {
        CreatePlayedSave(won);
        ExecuteSql(damage);
        Assert.Equal((tutorialStep, 201, 2), (Player.Tutorial, Owned.listAllItemsDB.Count, Player.mainHero));
        Assert.True(Manager.ds.IsRepaired);
        if (coins > 300)
            Assert.Equal(coins, Player.money);
        RestartGame();
        Assert.Single(DamagedFiles);
        Manager.RestoreBackup();
        Assert.Equal(5300, Player.money);
    }

    [Fact]
    public void InvalidValuesInSaveAreCorrected()
    {
        CreatePlayedSave();
        ExecuteSql(
            "insert into GameStageDBModel (zoneID, stageID, numbStar) values (99999, 6, 3)",
            "update PlayerDataModel set diamond = -5, money = -1e308",
            "update MainHeroesDBModel set level = 99999",
            "update ItemsDBModel set level = 99999",
            "insert into AllyHeroesDBModel (indexHero, charID, level, evolutionLevel) values (1, 2, 9, 8)"
        );
        Assert.Equal((2, 2, 100, 0.0), (Player.zoneID, Player.stageID, Player.diamond, Player.money));
        Assert.Equal(
            Game.GetMainHeroWithId(2)!.evolutionList.Max(static star => star.maxLevel),
            Owned.GetMainHeroWithId(2)!.level
        );
        var maxWeaponLevel = Game.lisItemWeaponModel.listItemModel.Max(static gun =>
            gun.evolutionList.Max(static star => star.maxLevel)
        );
        Assert.All(Owned.listAllItemsDB.Values, item => Assert.Equal(maxWeaponLevel, item.level));
        Assert.Equal(4, Manager.GetListAllyHeroes()[1].evolutionLevel);
        Assert.False(Manager.ds.IsRepaired);
        RestartGame();
        // Won stages without a hero mean that the save is damaged.
        ExecuteSql("delete from MainHeroesDBModel");
        Assert.True(Manager.ds.IsRepaired);
        Assert.Single(Owned.listMainHeroesDB);
    }

    [Fact]
    public void TablesFromEarlyVersionsAreMigrated()
    {
        CreatePlayedSave();
        ExecuteSql(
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
        Assert.Equal(4, Manager.ds.connection.Table<CastleDBModel>().Single().level);
        Assert.Equal(
            [(1, 4, 10), (2, 5, 20)],
            Manager.GetListAllyHeroes().Select(ally => (ally.Key, ally.Value.charID, ally.Value.level))
        );
        Assert.Equal([9, 7, 8], Manager.ds.connection.Table<HeroCardModel>().Select(card => card.numbCard));
        Assert.Null(Manager.GetListCraft());
        Assert.False(Manager.ds.IsRepaired);
    }

    [Fact]
    public void StartingGameDoesNotWriteSave()
    {
        CreatePlayedSave();
        var save = System.IO.File.ReadAllBytes(SavePath);
        var backup = System.IO.File.ReadAllBytes($"{SavePath}.last-good");
        Assert.Equal(5300, Player.money);
        RestartGame();
        Assert.Equal(save, System.IO.File.ReadAllBytes(SavePath));
        Assert.Equal(backup, System.IO.File.ReadAllBytes($"{SavePath}.last-good"));
    }

    [Fact]
    public void SaveFromNewerVersionIsNotChanged()
    {
        CreatePlayedSave();
        ExecuteSql("pragma user_version = 99");
        var before = System.IO.File.ReadAllBytes(SavePath);
        Assert.True(Manager.ds.connection.IsFromNewerVersion);
        Player.IncreaseMoney(1, CurrencySource.Other);
        Engine.Play(1);
        RestartGame();
        Assert.Equal(before, System.IO.File.ReadAllBytes(SavePath));
    }

    [Fact]
    public void SaveIsNotChangedBeforeItIsReady()
    {
        CreatePlayedSave();
        var before = System.IO.File.ReadAllBytes(SavePath);
        PlayerTables.ClearPlayer(new(SavePath, PlayerTables.Version, PlayerTables.All));
        Engine.Play(1);
        SaveFolder.SaveNow();
        Assert.Equal(before, System.IO.File.ReadAllBytes(SavePath));
    }

    /// <summary>Checks a save with a kind of ally that only a newer version of the game contains.</summary>
    [Fact]
    public void NewAllyDoesNotReplaceUnknownOne()
    {
        CreatePlayedSave();
        ExecuteSql("insert into AllyHeroesDBModel (indexHero, charID, level) values (1, 99, 30)");
        Reward.Give([new(BonusItems.BonusItemType.AllyHero, 2, Id: 3)], CurrencySource.Other);
        RestartGame();
        Assert.Equal([99, 3, 3], Manager.ds.connection.Table<AllyHeroesDBModel>().Select(static ally => ally.charID));
    }

    /// <summary>Checks a player who returns to the older version some days after an update.</summary>
    [Fact]
    public void SaveFromBeforeUpdateIsKept()
    {
        CreatePlayedSave();
        ExecuteSql($"pragma user_version = {PlayerTables.Version - 1}");
        var before = System.IO.File.ReadAllBytes(SavePath);
        for (var day = 1; day <= 3; day++)
        {
            Player.IncreaseMoney(day, CurrencySource.Other);
            RestartGame();
        }
        var backup = Assert.Single(Directory.GetFiles(Device.DataFolder, "*.before-update-*"));
        Assert.Equal(before, System.IO.File.ReadAllBytes(backup));
    }

    /// <summary>
    /// Fails if the columns or valid ranges of the save have changed. Then increase <see cref="PlayerTables.Version"/>,
    /// so that older games don't overwrite newer saves, and update the expected text. But if you have renamed a table or
    /// column, undo this, because existing saves would lose its data.
    /// </summary>
    [Fact]
    public void SaveVersionMatchesColumnsAndRanges()
    {
        var columns = PlayerTables
            .All.Select(static type => Manager.ds.connection.GetMapping(type))
            .SelectMany(static table => table.Columns.Select(column => $"{table.TableName}.{column.Name}"));
        var ranges = ValidRanges.All.Select(static range =>
            FormattableString.Invariant($"{range.Table} {string.Join(' ', range.Columns)} {range.Max}")
        );
        Assert.Equal(
            "5 9DBF023A",
            $"{PlayerTables.Version} {MPHelper.GenMacSignature(string.Join('\n', columns.Concat(ranges).Order(StringComparer.Ordinal)))[..8]}"
        );
    }

    [Fact]
    public void DataFolderUsedByOtherGameIsNotChanged()
    {
        CreatePlayedSave();
        using (new FileStream(Path.Combine(Device.DataFolder, "lock"), FileMode.Open, FileAccess.Write, FileShare.None))
        {
            Assert.True(SaveFolder.IsUsedByOtherInstance);
            Player.IncreaseMoney(1, CurrencySource.Other);
            RestartGame();
        }
        Assert.False(SaveFolder.IsUsedByOtherInstance);
        Assert.Equal(5300, Player.money);
    }

    [Fact]
    public void UnsavedProgressSurvivesReturnToTitleScreen()
    {
        CreatePlayedSave();
        Directory.CreateDirectory(SavePath + ".new");
        Player.IncreaseMoney(1, CurrencySource.Other);
        Engine.Play(1);
        RestartGame();
        Assert.Equal(5301, Player.money);
        Directory.Delete(SavePath + ".new");
        RestartGame();
        using var save = new SQLiteConnection(SavePath);
        Assert.Equal(5301, save.ExecuteScalar<int>("select money from PlayerDataModel"));
    }

    [Fact]
    public void FailedSaveIsRetriedBeforeResultIsShown()
    {
        CreatePlayedSave();
        var isShown = false;
        var obstacle = SavePath + ".new";
        Directory.CreateDirectory(obstacle);
        Player.IncreaseMoney(1, CurrencySource.Other);
        SaveFolder.RunAfterSave(() => isShown = true);
        Engine.Play(0.2);
        Assert.False(isShown);
        Engine.Play(1);
        MainController.GetInstance().ShowPopupQuitGame();
        Assert.DoesNotContain(Engine.FindAll<Label>(), static label => label.Text == "quit_question");
        Directory.Delete(obstacle);
        Engine.Play(1);
        Assert.True(isShown);
        using var save = new SQLiteConnection(SavePath);
        Assert.Equal(5301, save.ExecuteScalar<int>("select money from PlayerDataModel"));
    }
}
