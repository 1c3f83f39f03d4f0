namespace Tolvane.QV.Tests;

/// <summary>The game with a server: the one inside it, or answers that the test makes up.</summary>
public abstract class OnlineHost : TestHost
{
    protected static SaveGameTolvaneManager Cloud => SaveGameTolvaneManager.Instance;

    protected OnlineHost() => GameServer.Register();

    /// <summary>Steps the game until all requests are answered.</summary>
    protected static void FinishRequests()
    {
        for (var quiet = 0; quiet < 3; quiet++)
        {
            Http.WaitForReplies();
            Engine.Step(0.02f);
            if (Cloud.IsTransferring)
                quiet = 0;
        }
    }

    protected static T? WaitForAnswer<T>(Action<Action<T?>> question)
        where T : class
    {
        var answer = default(T);
        var answered = false;
        question(given =>
        {
            answer = given;
            answered = true;
        });
        FinishRequests();
        Assert.True(answered);
        return answer;
    }

    /// <summary>Notes each request as its address and the table in it.</summary>
    protected static List<string> UseFakeServer(Func<string, string> reply)
    {
        var asked = new List<string>();
        Http.EmbeddedServer = (path, fields) =>
        {
            var request = $"{path["/GameService2/".Length..^1]} {fields.GetValueOrDefault("keyName")}".TrimEnd();
            asked.Add(request);
            return Task.FromResult(reply(request));
        };
        return asked;
    }

    public override void Dispose()
    {
        Http.EmbeddedServer = null;
        base.Dispose();
    }
}
