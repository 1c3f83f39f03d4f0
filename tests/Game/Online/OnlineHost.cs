namespace Tolvane.QV.Tests;

/// <summary>The base class for tests that need a server. By default, the game uses its embedded server.</summary>
public abstract class OnlineHost : TestHost
{
    protected static SaveGameTolvaneManager Cloud => SaveGameTolvaneManager.Instance;

    protected OnlineHost() => GameServer.Register();

    /// <summary>Runs the game until the server has answered all requests.</summary>
    protected static void FinishRequests()
    {
        for (var idleSteps = 0; idleSteps < 3; idleSteps++)
        {
            Http.WaitForResponses();
            Engine.Step(0.02f);
            if (Cloud.IsTransferring)
                idleSteps = 0;
        }
    }

    /// <summary>
    /// Asks <paramref name="question"/>, waits for the requests that it sends and returns the answer that its callback
    /// gets.
    /// </summary>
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

    /// <summary>
    /// Replaces the embedded server with <paramref name="reply"/>, which gets a request and returns its reply as JSON.
    /// Returns a list that receives each request, as its name and the name of the table in it, if any.
    /// </summary>
    protected static List<string> UseFakeServer(Func<string, string> reply)
    {
        var requests = new List<string>();
        Http.EmbeddedServer = (path, fields) =>
        {
            var request = $"{path["/GameService2/".Length..^1]} {fields.GetValueOrDefault("keyName")}".TrimEnd();
            requests.Add(request);
            return Task.FromResult(reply(request));
        };
        return requests;
    }

    public override void Dispose()
    {
        Http.EmbeddedServer = null;
        base.Dispose();
    }
}
