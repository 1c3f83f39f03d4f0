namespace Tolvane.QV.Modes;

/// <summary>Asks before the road begins anew, since tokens and the levels that they bought stay with the old run.</summary>
public static class NewRunQuestion
{
    static MainController Main => MainController.GetInstance();

    static double Tokens => Player.token + EndlessRun.Row.levelToken;
    static IEnumerable<ItemCell> Goes => [.. LossQuestion.Money(Signs.EndlessToken, Tokens), .. Owned.listMainCharacter.listCharacters.Where(static hero => EndlessSquad.LevelOf(hero) > 1).OrderByDescending(EndlessSquad.LevelOf).Select(Walker)];

    static HeroUICell Walker(CharacterModel hero)
    {
        var cell = HeroUICell.Asked(hero);
        cell.Level = EndlessSquad.LevelOf(hero);
        return cell;
    }

    /// <summary>At home as well as on the road.</summary>
    public static void AskPrestige(Action? then = null) => LossQuestion.Ask(Texts.Of("prestige_ask", MPHelper.FormatGameMoney(EndlessRun.PrestigePoints)), "prestige", Goes, LossQuestion.Money(Signs.Research, EndlessRun.PrestigePoints), () =>
    {
        DevuriEndlessManager.Instance?.Leave();
        var given = EndlessRun.Prestige();
        then?.Invoke();
        Main.ShowPopupRewards(given);
    });

    /// <summary>Who has spent all tokens has nothing left to think about.</summary>
    public static void AskClaim(Action claim)
    {
        if (Tokens > 0) LossQuestion.Ask("endless_claim_ask", "claim", Goes, BonusItemUI.Cells(EndlessRound.Prizes, LossQuestion.Side), claim);
        else claim();
    }
}
