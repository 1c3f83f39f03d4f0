namespace Tolvane.QV.Online;

/// <summary>The same boards at the games service of the player's system, where his friends are.</summary>
static class LeaderBoardControl
{
    static GameServices Service => GameServices.Instance;

    /// <summary>The service keeps the best value of who is signed in there.</summary>
    public static void Post(TopUserType board, long value)
    {
        if (value > 0)
            Service.ReportScore(board.ToString(), value);
    }

    /// <param name="own">Not yet known there when the player signs in only now.</param>
    public static void ShowLeaderBoard(TopUserType board, long own)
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
            Post(board, own);
            Service.Show(board.ToString());
        }
    }
}
