namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of all figures, with a few frames of each animation.</summary>
sealed class FigureSamples : ISamples
{
    const int FrameCount = 5;
    static readonly string[] folders = ["enemies", "bosses", "heroes", "allies", "pets"];

    public void AddSamples()
    {
        Gallery.Add("figures/on a canvas", CreateCanvasFigures);
        foreach (var folder in folders)
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Device.ContentFolder, "art", folder), "*.svg"))
            if (RigLibrary.FindProfile(Path.GetFileNameWithoutExtension(file)) is { } profile)
            {
                var key = $"{folder}/{Path.GetFileNameWithoutExtension(file)}";
                Gallery.Add("figures/" + key, () => CreateStrip(key, profile), 1);
            }
    }

    /// <summary>Returns a row of figures on a canvas, as hero cards and popups show them.</summary>
    static Widget CreateCanvasFigures() =>
        new Row
        {
            Gap = 40,
            Anchor = new(0.5f, 0.5f),
            CrossAlign = 1,
            Children =
            [
                new FigureView("heroes/01-punker", 1.6f),
                new FigureView("enemies/14-sumo", 1.2f),
                new FigureView("pets/03-ice-owl", 1.2f),
            ],
        };

    static Node CreateStrip(string key, RigProfile profile)
    {
        var clips = RigLibrary.GetRig(profile).Clips.Values.Where(static c => c.Name != "aim").ToArray();
        var strip = new Node(key) { Children = [new Sprite(Art.Get("scene/field-01-1"), 10.125f)] };
        var rowHeight = 17f / clips.Length;
        for (var i = 0; i < clips.Length; i++)
        for (var frame = 0; frame < FrameCount; frame++)
            strip.Add(
                CreateFrame(
                    key,
                    clips[i],
                    (frame + 0.5f) / FrameCount,
                    new((frame + 0.5f) / FrameCount * 10 - 5, 8.6f - (i + 1) * rowHeight),
                    new(10f / FrameCount, rowHeight)
                )
            );
        return strip;
    }

    static Figure CreateFrame(string key, AnimationClip clip, float time, Vector2 position, Vector2 cellSize)
    {
        var figure = new Figure(key) { Position = position };
        figure.UniformScale = Math.Min(
            cellSize.X / figure.Bounds.Width * 0.65f,
            cellSize.Y / figure.Bounds.Height * 0.9f
        );
        figure.FreezeAt(clip.Name, time * figure.GetClipSeconds(clip.Name));
        return figure;
    }
}
