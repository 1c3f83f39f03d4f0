namespace Tolvane.QV.Online;

/// <summary>
/// Publishes the player's scores on the leaderboards of the games platform, on which friends can see them.
/// </summary>
static class LeaderBoardControl
{
    static GameServices Service => GameServices.Instance;

    /// <summary>
    /// Reports the player's score for a leaderboard to the games platform, which keeps the best one. Does nothing if
    /// the score is 0.
    /// </summary>
    public static void Post(TopUserType board, long score)
    {
        if (score > 0)
            Service.ReportScore(board.ToString(), score);
    }

    /// <summary>Opens a leaderboard of the platform, after signing the player in if necessary.</summary>
    /// <param name="currentScore">
    /// The player's current score. It is reported first, in case the player has only just signed in.
    /// </param>
    public static void ShowLeaderBoard(TopUserType board, long currentScore)
    {
        if (Service.IsSignedIn)
            Show();
        else
            Service.SignIn(signedIn =>
            {
                if (signedIn)
                    Show();
            });

        void Show()
        {
            Post(board, currentScore);
            Service.Show(board.ToString());
        }
    }
}
