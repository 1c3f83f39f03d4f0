namespace Tolvane.QV.Modes;

/// <summary>Asks before the road begins anew, since tokens and the levels that they bought stay with the old run.</summary>
public static class NewRunQuestion
{
    static MainController Main => MainController.GetInstance();

    static IEnumerable<ItemCell> Goes =>
        [
            .. LossQuestion.Money(Signs.EndlessToken, Player.token + EndlessRun.Row.levelToken),
            .. Owned
                .listMainCharacter.listCharacters.Where(static hero => EndlessSquad.LevelOf(hero) > 1)
                .OrderByDescending(EndlessSquad.LevelOf)
                .Select(Walker),
        ];

    static HeroUICell Walker(CharacterModel hero)
    {
        var cell = HeroUICell.Asked(hero);
        cell.Level = EndlessSquad.LevelOf(hero);
        return cell;
    }

    /// <summary>At home as well as on the road.</summary>
    public static void AskPrestige(Action? then = null) =>
        LossQuestion.Ask(
            Texts.Of("prestige_ask", MPHelper.FormatGameMoney(EndlessRun.PrestigePoints)),
            "prestige",
            Goes,
            LossQuestion.Money(Signs.Research, EndlessRun.PrestigePoints),
            () =>
            {
                DevuriEndlessManager.Instance?.Leave();
                var given = EndlessRun.Prestige();
                then?.Invoke();
                Main.ShowPopupRewards(given);
            }
        );
}
