using System.Numerics;

namespace Tolvane.QV.DevTools;

/// <summary>Every fighter in a few moments of each of his clips.</summary>
sealed class FigureSamples : ISamples
{
    const int Moments = 4;
    static readonly string[] folders = ["enemies", "bosses", "heroes", "allies", "pets"];

    public void Add()
    {
        foreach (var folder in folders)
            foreach (var file in Directory.EnumerateFiles(Path.Combine(Device.ContentFolder, "art", folder), "*.svg"))
                if (Cast.Of(Path.GetFileNameWithoutExtension(file)) is { } role)
                {
                    var key = $"{folder}/{Path.GetFileNameWithoutExtension(file)}";
                    Gallery.Add("figures/" + key, () => Strip(key, role), 1);
                }
    }

    static Node Strip(string key, Role role)
    {
        var clips = Cast.Rig(role).Clips.Values.Where(static c => c.Name != "aim").ToArray();
        var (rows, width) = ((clips.Length + 1) / 2, 10f / (2 * Moments));
        var strip = new Node(key) { Children = [new Sprite(Art.Get("scene/field-01"), 10.125f)] };
        for (var i = 0; i < clips.Length; i++)
            for (var moment = 0; moment < Moments; moment++)
                strip.Add(Standing(key, clips[i], (moment + 0.5f) / Moments, new(width * (moment + i % 2 * Moments + 0.5f) - 5, 8.5f - (i / 2 + 1) * 17f / rows), width));
        return strip;
    }
    static Figure Standing(string key, Movement clip, float share, Vector2 at, float width)
    {
        var figure = new Figure(key) { Position = at };
        figure.Zoom = Math.Min(1, width / figure.Bounds.Width * 0.6f);
        figure.Hold(clip.Name, share * figure.Length(clip.Name));
        return figure;
    }
}
