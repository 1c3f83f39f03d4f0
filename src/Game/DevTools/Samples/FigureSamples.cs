namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of all figures, with a few frames of each animation.</summary>
sealed class FigureSamples : ISamples
{
    const int FrameCount = 5;
    static readonly string[] folders = ["enemies", "bosses", "heroes", "allies", "pets"];

    public void Add()
    {
        Gallery.Add("figures/on a canvas", CreateCanvasFigures);
        foreach (var folder in folders)
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Device.ContentFolder, "art", folder), "*.svg"))
            if (RigLibrary.FindProfile(Path.GetFileNameWithoutExtension(file)) is { } role)
            {
                var key = $"{folder}/{Path.GetFileNameWithoutExtension(file)}";
                Gallery.Add("figures/" + key, () => CreateStrip(key, role), 1);
            }
    }

    /// <summary>Returns figures on a canvas, as hero cards and popups show them.</summary>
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

    static Node CreateStrip(string key, RigProfile role)
    {
        var clips = RigLibrary.GetRig(role).Clips.Values.Where(static c => c.Name != "aim").ToArray();
        var strip = new Node(key) { Children = [new Sprite(Art.Get("scene/field-01-1"), 10.125f)] };
        var row = 17f / clips.Length;
        for (var i = 0; i < clips.Length; i++)
        for (var moment = 0; moment < FrameCount; moment++)
            strip.Add(
                CreateFrame(
                    key,
                    clips[i],
                    (moment + 0.5f) / FrameCount,
                    new((moment + 0.5f) / FrameCount * 10 - 5, 8.6f - (i + 1) * row),
                    new(10f / FrameCount, row)
                )
            );
        return strip;
    }

    static Figure CreateFrame(string key, AnimationClip clip, float share, Vector2 at, Vector2 room)
    {
        var figure = new Figure(key) { Position = at };
        figure.UniformScale = Math.Min(room.X / figure.Bounds.Width * 0.65f, room.Y / figure.Bounds.Height * 0.9f);
        figure.FreezeAt(clip.Name, share * figure.GetClipSeconds(clip.Name));
        return figure;
    }
}
