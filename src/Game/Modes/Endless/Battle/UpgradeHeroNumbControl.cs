namespace Tolvane.QV.Modes;

/// <summary>Chooses how many levels a hero gets with each tap.</summary>
sealed class UpgradeHeroNumbControl : Button
{
    static readonly int[] listLevelUp = [1, 2, 5, 10, 20, 30, 50, 100];
    static readonly Stored<int> curIndex = Stored.Player("NumbHeroLVUp").Within(0, listLevelUp.Length - 1);

    readonly HeroIngameCellUI[] listHeroCell;

    public UpgradeHeroNumbControl(HeroIngameCellUI[] cells)
    {
        (listHeroCell, Width, Height, Clicked) = (cells, 240, 88, ChangeNumbLeveUp);
        Show();
    }

    public void ChangeNumbLeveUp()
    {
        curIndex.Value = (curIndex.Value + 1) % listLevelUp.Length;
        Show();
    }
    void Show()
    {
        var levels = listLevelUp[curIndex.Value];
        (Word.Text, Word.Values, Word.Active) = ("endless_levels_tap", [levels], true);
        foreach (var cell in listHeroCell) cell.SetLevelUpgrade(levels);
    }
}
