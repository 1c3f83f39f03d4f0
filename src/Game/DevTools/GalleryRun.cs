using System.Net;

namespace Tolvane.QV.DevTools;

/// <summary>
/// Shows all samples of the gallery one after another, saves a picture of each and reports their problems.
/// </summary>
public sealed class GalleryRun : IDisposable
{
    readonly string folder;
    readonly Queue<Sample> waiting;
    readonly List<(Sample Sample, string? Problem)> results = [];
    readonly TranslatorPage texts = new();
    readonly string saveFolder = Directory.CreateTempSubdirectory("ringwall-gallery-").FullName;

    /// <param name="folder">The folder for the pictures and the pages that list them.</param>
    /// <param name="filter">A part of the names of the samples to show. If it is empty, all are shown.</param>
    public GalleryRun(string folder, string filter = "")
    {
        this.folder = folder;
        Directory.CreateDirectory(folder);
        waiting = new(Gallery.Load().Where(sample => sample.Name.Contains(filter, StringComparison.OrdinalIgnoreCase)));
    }

    /// <summary>The number of gallery samples in which a problem was found.</summary>
    public int FailedCount => results.Count(result => result.Problem is not null);

    static string GetFileName(Sample sample) => sample.Name.Replace('/', '-') + ".png";

    /// <summary>Shows the remaining samples of the gallery one after another, and saves a screenshot of each.</summary>
    public void ShowRemainingSamples()
    {
        if (!waiting.TryDequeue(out var sample))
        {
            Finish();
            return;
        }
        Log.Errors.Clear();
        texts.CurrentScreenshot = GetFileName(sample);
        try
        {
            sample.Open(Path.Combine(saveFolder, $"{results.Count}"));
        }
        catch (Exception e)
        {
            Log.Error(e.ToString());
        }
        Time.Pause();
        Screenshot.Save(
            Path.Combine(folder, GetFileName(sample)),
            () =>
            {
                results.Add((sample, FindProblem()));
                Console.WriteLine(
                    $"{(results[^1].Problem is null ? "ok    " : "FAILED")} {sample.Name} {results[^1].Problem}"
                );
                ShowRemainingSamples();
            }
        );
    }

    /// <summary>Returns a description of the first problem in the current sample, or null if there is none.</summary>
    static string? FindProblem()
    {
        if (Log.Errors.Count > 0)
            return Log.Errors[0];
        if (Screenshot.WasBlank)
            return "the picture is empty";
        return LayoutProblems.Find() is { Count: > 0 } problems ? string.Join("; ", problems) : null;
    }

    void Finish()
    {
        File.WriteAllText(Path.Combine(folder, "index.html"), CreatePage());
        File.WriteAllText(Path.Combine(folder, "texts.html"), texts.FinishPage());
        Console.WriteLine($"gallery: {results.Count - FailedCount} passed, {FailedCount} failed");
        Device.RequestExit();
    }

    public void Dispose() => Directory.Delete(saveFolder, recursive: true);

    string CreatePage() =>
        $$"""
            <!doctype html><meta charset="utf-8"><title>Ringwall</title>
            <style>body{font:16px sans-serif;background:#34285a;color:#fff1d4}a{color:#ffd84a}figure{display:inline-block;width:270px;margin:8px;vertical-align:top}img{width:100%}.bad{color:#ff9a8f}</style>
            <h1>{{results.Count}} pictures, {{FailedCount}} failed</h1>
            <p><a href="texts.html">All texts</a>, for translators</p>
            {{string.Join(
                '\n',
                results.OrderBy(result => result.Problem is null).GroupBy(result => result.Sample.Name.Split('/')[0]).Select(group =>
                    $"<h2>{group.Key}</h2>\n{string.Join('\n', group.Select(result => CreateEntry(result.Sample, result.Problem)))}"
                )
            )}}
            """;

    static string CreateEntry(Sample sample, string? problem) =>
        $"""<figure><a href="{GetFileName(sample)}"><img loading="lazy" src="{GetFileName(sample)}"></a><figcaption>{sample.Name}<div class="bad">{WebUtility.HtmlEncode(problem)}</div></figcaption></figure>""";
}
