namespace Tolvane.QV.Modes;

/// <summary>Chooses how many levels a hero gets with each tap.</summary>
sealed class UpgradeHeroNumbControl : Button
{
    const int AllThatCanBePaid = 0;

    /// <summary>Saves keep the place in this list: what is new comes last.</summary>
    static readonly int[] listLevelUp = [1, 2, 5, 10, 20, 30, 50, 100, AllThatCanBePaid];
    static readonly Stored<int> curIndex = Stored.Player("NumbHeroLVUp").Within(0, listLevelUp.Length - 1);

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

    public void ChangeNumbLeveUp()
    {
        curIndex.Value = (curIndex.Value + 1) % listLevelUp.Length;
        Show();
    }

    void Show()
    {
        var levels = listLevelUp[curIndex.Value];
        Label.Text = levels == AllThatCanBePaid ? "endless_levels_most" : "endless_levels_tap";
        Label.Values = [levels];
        Label.Active = true;
        foreach (var cell in listHeroCell)
            cell.SetLevelUpgrade(
                levels == AllThatCanBePaid && cell.curHero is { } hero
                    ? BattleMode.Current.HeroPrices.GetAffordableLevels(hero, Player.token)
                    : Math.Max(1, levels)
            );
    }

    /// <summary>What can be paid changes with every token.</summary>
    sealed class BalanceWatcher(UpgradeHeroNumbControl choice) : Component
    {
        double held = double.NaN;

        protected override void OnFrame()
        {
            if (listLevelUp[curIndex.Value] != AllThatCanBePaid || held == Player.token)
                return;
            held = Player.token;
            choice.Show();
        }
    }
}
