namespace Tolvane.QV.Modes;

/// <summary>Asks before the road begins anew, since tokens and the levels that they bought stay with the old run.</summary>
public static class NewRunConfirmation
{
    static MainController Main => MainController.GetInstance();

    static IEnumerable<ItemCell> LostItems =>
        [
            .. LossConfirmation.CreateMoneyCells(Icons.EndlessToken, Player.token + EndlessRun.SavedRun.levelToken),
            .. Owned
                .listMainCharacter.listCharacters.Where(static hero => EndlessSquad.GetLevel(hero) > 1)
                .OrderByDescending(EndlessSquad.GetLevel)
                .Select(CreateHeroCell),
        ];

    static HeroUICell CreateHeroCell(CharacterModel hero)
    {
        var cell = HeroUICell.CreateForConfirmation(hero);
        cell.Level = EndlessSquad.GetLevel(hero);
        return cell;
    }

    /// <summary>At home as well as on the road.</summary>
    public static void AskPrestige(Action? then = null) =>
        LossConfirmation.Ask(
            Texts.Localize("prestige_ask", MPHelper.FormatGameMoney(EndlessRun.PrestigePoints)),
            "prestige",
            LostItems,
            LossConfirmation.CreateMoneyCells(Icons.Research, EndlessRun.PrestigePoints),
            () =>
            {
                DevuriEndlessManager.Instance?.RestartBattle();
                var given = EndlessRun.Prestige();
                then?.Invoke();
                Main.ShowPopupRewards(given);
            }
        );
}
