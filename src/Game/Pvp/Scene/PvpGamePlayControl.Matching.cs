namespace Tolvane.QV.Pvp;

public sealed partial class PvpGamePlayControl
{
    /// <summary>
    /// Searches for an opponent if the player has a team, a connection and enough energy or gems. The price is only
    /// taken when an opponent has been found.
    /// </summary>
    public void StartBattle()
    {
        var main = MainController.GetInstance();
        if (board.Team.Team.Count == 0)
            main.ShowAlertAutoHide("", "pvp_team_empty");
        else if (!Http.IsServerReachable)
            main.ShowAlert("", "pvp_offline");
        else if (!PvpMatchPrice.CanPay)
            PopupManager.Open<PvpPopupEnergyUI>();
        else if (!Arena.HasActiveSeason)
        {
            // Block the screen, so that the player can neither start a second match nor leave before the answer.
            main.ShowPopupLoading(true);
            Arena.GetSessionData(hasSeason =>
            {
                main.ShowPopupLoading(false);
                if (hasSeason)
                    StartBattle();
                else
                    main.ShowAlert("", "pvp_server");
            });
        }
        // An earlier season may have allowed larger teams.
        else if (board.Team.Team.Count > PvpTeamManager.MaxHeroes)
            main.ShowAlertAutoHide("", "pvp_team_full");
        else
            PurchaseConfirmation.AskToBuy(
                "pvp_fight",
                PvpMatchPrice.GemsNeeded,
                () => SearchForOpponent(),
                "pvp_fight_gems"
            );
    }

    /// <summary>
    /// Opens the popup that searches for an opponent, and returns it. When an opponent has been found, the match begins
    /// with a countdown to the fight.
    /// </summary>
    internal PvpFindOpponentUI SearchForOpponent()
    {
        var search = PopupManager.Open<PvpFindOpponentUI>();
        team.Active = false;
        search.Closed += () => team.Active = true;
        search.FindOpponent(board.Team.CreateTeam(), board.Team.LineUp, BeginMatch, Fight);
        return search;
    }

    /// <summary>
    /// Takes the price and saves the match. Called before the player sees the opponent. Otherwise the player could
    /// close the game during the countdown to get a weaker one.
    /// </summary>
    static void BeginMatch(PvpOpponentDataModel opponent)
    {
        PvpMatchPrice.Pay();
        History.RecordMatchStart(opponent);
    }
}
