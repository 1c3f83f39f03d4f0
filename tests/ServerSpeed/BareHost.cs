namespace Tolvane.QV.ServerSpeed;

/// <summary>A web server with a single endpoint that does nothing, as the baseline for the speed of uploads.</summary>
static class BareHost
{
    public static async Task<WebApplication> Start()
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.UseUrls("http://127.0.0.1:0");
        var host = builder.Build();
        host.Run(static context => context.Response.WriteAsync(Uploads.Accepted));
        await host.StartAsync();
        return host;
    }
}
