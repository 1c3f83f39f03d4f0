using System.Net;
using System.Text.RegularExpressions;

namespace Tolvane.QV.DevTools;

/// <summary>Opens one sample after another in the window, takes a picture of each and lists what is wrong with them.</summary>
public sealed partial class GalleryRun : IDisposable
{
    const int Parts = 4;

    readonly string folder;
    readonly Queue<Sample> waiting;
    readonly List<(Sample Sample, string? Fault)> done = [];
    readonly TranslatorPage texts = new();
    readonly string home = Directory.CreateTempSubdirectory("ringwall-gallery-").FullName;

    public GalleryRun(string folder, string filter = "")
    {
        this.folder = folder;
        Directory.CreateDirectory(folder);
        waiting = new(Gallery.Load().Where(s => s.Name.Contains(filter, StringComparison.OrdinalIgnoreCase)));
    }

    public int Failed => done.Count(d => d.Fault is not null);
    static string PictureOf(Sample sample) => sample.Name.Replace('/', '-') + ".png";

    /// <summary>Shows the next sample; each picture taken calls it again.</summary>
    public void Next()
    {
        if (!waiting.TryDequeue(out var sample)) { End(); return; }
        Log.Errors.Clear();
        texts.Picture = PictureOf(sample);
        Begin();
        try
        {
            Show(sample.Build());
            for (var part = 0; part < Parts; part++)
            {
                Stage.Play(sample.Seconds / Parts);
                // Time passes faster here than servers answer.
                Http.Finish();
            }
        }
        catch (Exception e) { Log.Error(e.ToString()); }
        Time.Hold();
        Screenshot.Save(Path.Combine(folder, PictureOf(sample)), () =>
        {
            done.Add((sample, FaultOfPicture()));
            Console.WriteLine($"{(done[^1].Fault is null ? "ok    " : "FAILED")} {sample.Name} {done[^1].Fault}");
            Next();
        });
    }

    /// <summary>Each sample meets a new player.</summary>
    void Begin()
    {
        Stage.Reset();
        Singletons.Clear();
        Device.DataFolder = Path.Combine(home, $"{done.Count}");
        Device.FixedTime = new(2026, 5, 20, 10, 0, 0);
        Chance.Seed(1);
        GameLanguage.Stored.Use();
    }
    static void Show(Node sample)
    {
        if (sample.Parent is not null) return;
        Scenes.Current.Add(sample switch
        {
            Space => sample,
            _ when sample.Find<Camera>() is not null => sample,
            Widget => new Canvas { Children = [sample] },
            _ => new Camera { Children = [sample] },
        });
    }

    static string? FaultOfPicture()
    {
        if (Log.Errors.Count > 0) return Log.Errors[0];
        if (Screenshot.WasEmpty) return "an empty picture";
        return Stage.FindAll<Label>().Select(label => label.Shown).FirstOrDefault(text => RawTerm().IsMatch(text)) is { } term ? $"no text for '{term}'" : null;
    }
    [GeneratedRegex(@"^[a-z][a-z0-9]*([._][a-z0-9]+)+$")] private static partial Regex RawTerm();

    void End()
    {
        File.WriteAllText(Path.Combine(folder, "index.html"), Page());
        File.WriteAllText(Path.Combine(folder, "texts.html"), texts.Html());
        Console.WriteLine($"gallery: {done.Count - Failed} passed, {Failed} failed");
        Device.Finish();
    }
    public void Dispose() => Directory.Delete(home, recursive: true);
    string Page() => $$"""
        <!doctype html><meta charset="utf-8"><title>Ringwall</title>
        <style>body{font:16px sans-serif;background:#34285a;color:#fff1d4}a{color:#ffd84a}figure{display:inline-block;width:270px;margin:8px;vertical-align:top}img{width:100%}.bad{color:#ff9a8f}</style>
        <h1>{{done.Count}} pictures, {{Failed}} failed</h1>
        <p><a href="texts.html">All texts</a>, for translators</p>
        {{string.Join('\n', done.OrderBy(d => d.Fault is null).GroupBy(d => d.Sample.Name.Split('/')[0]).Select(g => $"<h2>{g.Key}</h2>\n{string.Join('\n', g.Select(d => Entry(d.Sample, d.Fault)))}"))}}
        """;
    static string Entry(Sample sample, string? fault) =>
        $"""<figure><a href="{PictureOf(sample)}"><img loading="lazy" src="{PictureOf(sample)}"></a><figcaption>{sample.Name}<div class="bad">{WebUtility.HtmlEncode(fault)}</div></figcaption></figure>""";
}
