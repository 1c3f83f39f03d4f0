namespace Tolvane.QV.Modes;

/// <summary>The button that selects how many levels each hero upgrade adds.</summary>
sealed class UpgradeHeroNumbControl : Button
{
    const int AllAffordableLevels = 0;

    /// <summary>The numbers of levels to choose from. Saves contain the index, so add new numbers at the end.</summary>
    static readonly int[] listLevelUp = [1, 2, 5, 10, 20, 30, 50, 100, AllAffordableLevels];
    static readonly Stored<int> curIndex = Stored.ForPlayer("NumbHeroLVUp").Within(0, listLevelUp.Length - 1);

    readonly HeroIngameCellUI[] listHeroCell;

    public UpgradeHeroNumbControl(HeroIngameCellUI[] cells)
    {
        listHeroCell = cells;
        Width = 240;
        Height = 88;
        Clicked = ChangeNumbLeveUp;
        Components = [new BalanceWatcher(this)];
        Show();
    }

    /// <summary>Selects the next number of levels.</summary>
    public void ChangeNumbLeveUp()
    {
        curIndex.Value = (curIndex.Value + 1) % listLevelUp.Length;
        Show();
    }

    void Show()
    {
        var levels = listLevelUp[curIndex.Value];
        Label.Text = levels == AllAffordableLevels ? "endless_levels_most" : "endless_levels_tap";
        Label.Values = [levels];
        Label.Active = true;
        foreach (var cell in listHeroCell)
            cell.SetLevelUpgrade(
                levels == AllAffordableLevels && cell.curHero is { } hero
                    ? BattleMode.Current.HeroUpgradePrices.GetAffordableLevels(hero, Player.token)
                    : Math.Max(1, levels)
            );
    }

    /// <summary>Updates the number of affordable levels when the number of tokens changes.</summary>
    sealed class BalanceWatcher(UpgradeHeroNumbControl button) : Component
    {
        double knownBalance = double.NaN;

        protected override void OnFrame()
        {
            if (listLevelUp[curIndex.Value] != AllAffordableLevels || knownBalance == Player.token)
                return;
            knownBalance = Player.token;
            button.Show();
        }
    }
}
