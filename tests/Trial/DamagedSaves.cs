namespace Tolvane.QV.Trial;

/// <summary>
/// The test that the game recovers from damaged saves. It damages copies as disks and other programs do.
/// </summary>
sealed class DamagedSaves(string folder, string beginning, Report report)
{
    /// <summary>The number of bytes that a disk loses at once.</summary>
    const int Sector = 4096;
    static readonly string[] faults =
    [
        "delete from PlayerDataModel",
        "update PlayerDataModel set Tutorial = 0",
        "update PlayerDataModel set Tutorial = null",
    ];

    readonly Random random = new(1);
    readonly string save = Path.Combine(folder, "gamedata2.sqlite");

    /// <summary>Damages a new copy of the save in a random way and reports whether anything was lost.</summary>
    public void TestOnce()
    {
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        Beginning.CopyFolder(beginning, folder);
        var whole = StartAndCount();
        var kind = DamageSave();
        var spoilt = File.ReadAllBytes(save);
        string? loss;
        try
        {
            loss = FindLoss(whole, spoilt);
        }
        catch (Exception e)
        {
            loss = e.ToString();
        }
        Engine.Reset();
        report.Add(kind, loss);
    }

    /// <summary>
    /// Returns null if the player has lost nothing, or was warned and can restore everything from the backup. Otherwise
    /// returns a description of the loss.
    /// </summary>
    string? FindLoss((double, int, int, int) whole, byte[] spoilt)
    {
        var found = StartAndCount();
        Device.DataFolder = folder;
        if (!PlayerManager.GetInstance().ds.IsRepaired)
            return found == whole ? null : $"{whole} became {found} without a warning";
        if (
            !Directory
                .GetFiles(folder, "*.damaged-*")
                .Any(file => File.ReadAllBytes(file).AsSpan().SequenceEqual(spoilt))
        )
            return "the damaged file was not kept";
        PlayerManager.GetInstance().RestoreBackup();
        Engine.Reset();
        found = StartAndCount();
        return found == whole ? null : $"{whole} became {found} after restoring the backup";
    }

    /// <summary>Starts the game and returns what the player owns.</summary>
    (double Coins, int Items, int Heroes, int Stages) StartAndCount()
    {
        Device.DataFolder = folder;
        var found = (
            Player.money,
            Owned.listAllItemsDB.Count,
            Owned.listMainCharacter.listCharacters.Count,
            GameStageManager.GetInstance().GetTotalStar()
        );
        Engine.Reset();
        return found;
    }

    /// <summary>Damages the save in a random way and returns a short description of the damage.</summary>
    string DamageSave()
    {
        var bytes = File.ReadAllBytes(save);
        switch (random.Next(4))
        {
            case 0:
                Array.Resize(ref bytes, random.Next(bytes.Length));
                File.WriteAllBytes(save, bytes);
                return "cut off";
            case 1:
                using (var rows = new SQLite.SQLiteConnection(save))
                    rows.Execute(faults[random.Next(faults.Length)]);
                return "without its player";
            default:
                var lost = bytes.AsSpan(random.Next(bytes.Length / Sector) * Sector, Sector);
                if (random.Next(2) == 0)
                    lost.Clear();
                else
                    random.NextBytes(lost);
                File.WriteAllBytes(save, bytes);
                return "a lost sector";
        }
    }
}
