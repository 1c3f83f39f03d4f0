namespace Tolvane.QV.Trial;

/// <summary>The save of an advanced player with much money to spend.</summary>
static class Beginning
{
    const int Stages = 12;
    const int HeroLevels = 60;

    /// <summary>Creates the save in a folder and returns the folder.</summary>
    public static string CreateSave(string folder)
    {
        Engine.Reset();
        Device.DataFolder = folder;
        foreach (var hero in (int[])[1, 2, 3])
            GameItemManager.GetInstance().UnlockMainHero(hero, 1, 0);
        foreach (var item in (int[])[1, 5, 5, 5, 7, 8, 9])
            Owned.AddNewItems(Game.GetItemWithId(item)!, 1, 1);
        for (var number = 1; number <= Stages; number++)
        {
            var place = StageId.FromNumber(number);
            GameStageManager
                .GetInstance()
                .SaveGameStage(
                    new()
                    {
                        zoneID = place.Zone,
                        stageID = place.Stage,
                        numbStar = 2,
                    }
                );
        }
        Player.Tutorial = 9;
        Player.mainHero = 1;
        Player.zoneID = 2;
        Player.stageID = 2;
        Player.IncreaseMoney(1e9, CurrencySource.Other);
        Player.IncreaseScrap(1e9, CurrencySource.Other);
        Player.IncreaseDiamond(1_000_000, CurrencySource.Other);
        foreach (var box in LootBoxManager.GetInstance().listLootBoxes.listTreaSureModel)
            DevuriSaveGameManager.instance.AddTreasureKey(500, box, 0);
        for (var place = 0; place < 3; place++)
            Squad.SetHero(place, place + 1);
        foreach (var hero in Owned.listMainCharacter.listCharacters)
            for (var level = 0; level < HeroLevels; level++)
                HeroUpgrade.LevelUpWithCoins(hero);
        Engine.Reset();
        // The game backs up the last save before its first change, so start it again and change something.
        PlayerValues.Instance.Set("seen", "1");
        Engine.Reset();
        return folder;
    }

    /// <summary>Copies the files of one folder to another.</summary>
    public static void CopyFolder(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from))
            File.Copy(file, Path.Combine(to, Path.GetFileName(file)), overwrite: true);
    }
}
