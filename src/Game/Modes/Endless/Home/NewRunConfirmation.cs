namespace Tolvane.QV.Modes;

/// <summary>
/// Asks the player to confirm a prestige, which removes the tokens, the boost points and the hero levels of the run.
/// </summary>
public static class NewRunConfirmation
{
    static MainController Main => MainController.GetInstance();

    static IEnumerable<ItemCell> LostItems =>
        [
            .. LossConfirmation.CreateMoneyCells(Icons.EndlessToken, Player.token + EndlessRun.SavedRun.levelToken),
            .. CreateBoostCells(PopupEndlessPointControl.AffordableBoosts),
            .. Owned
                .listMainCharacter.listCharacters.Where(static hero => EndlessSquad.GetLevel(hero) > 1)
                .OrderByDescending(EndlessSquad.GetLevel)
                .Select(CreateHeroCell),
        ];

    /// <summary>
    /// Returns a cell with the number of boosts that the player can still buy, or an empty list if it is 0.
    /// </summary>
    static ItemCell[] CreateBoostCells(int boosts) =>
        boosts == 0
            ? []
            :
            [
                new(EndlessBoost.PackIcon, LossConfirmation.CellSize)
                {
                    Amount = $"×{MPHelper.FormatGameMoney(boosts)}",
                    Caption = "boost_title",
                },
            ];

    static HeroUICell CreateHeroCell(CharacterModel hero)
    {
        var cell = HeroUICell.CreateForConfirmation(hero);
        cell.Level = EndlessSquad.GetLevel(hero);
        return cell;
    }

    /// <summary>
    /// Asks the player whether to reset the progress in the endless mode in exchange for research points. If the player
    /// agrees, performs the exchange and then calls <paramref name="onPrestige"/>.
    /// </summary>
    public static void AskPrestige(Action? onPrestige = null)
    {
        var perk = new ResearchSkilItemUI();
        perk.Show(ReSearchSkillType.ReasearchPointPrestige);
        LossConfirmation.Ask(
            Texts.Localize("prestige_ask", MPHelper.FormatGameMoney(EndlessRun.PrestigePoints)),
            "prestige",
            LostItems,
            LossConfirmation.CreateMoneyCells(Icons.Research, EndlessRun.PrestigePoints),
            () =>
            {
                DevuriEndlessManager.Instance?.RestartBattle();
                var rewards = EndlessRun.StartPrestige();
                onPrestige?.Invoke();
                // With a title, this is a popup, for which a battle waits before it restarts.
                Main.ShowPopupRewards(rewards, "endless_anew");
            },
            perk
        );
    }
}
