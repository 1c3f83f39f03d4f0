using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Tolvane.QV.Platform;

/// <summary>A drawing cut into its slots, in drawing order. All figures with the same look share it.</summary>
sealed class Cutout
{
    /// <summary>Slots may be drawn over the edge of their page.</summary>
    const float Room = 200;
    /// <summary>Guns point up at this angle while a hero stands at ease.</summary>
    const float GunAngle = -70;

    static readonly Dictionary<string, Cutout> known = [];
    readonly Dictionary<string, (Slot Gun, SlotPoint Muzzle)> guns = [];

    Cutout(string key, Vector2 page, Slot[] slots)
    {
        (Key, Page, Slots) = (key, page, slots);
        (Stand, Scale) = key.Split('/')[0] switch
        {
            "enemies" => (new(200, 450), 0.42f),
            "bosses" => (new(360, 690), 0.47f),
            "heroes" or "allies" => (new(240, 490), 0.52f),
            "pets" => (new(150, 280), 0.3f),
            "defences" => (Root, 0.33f),
            _ => (Root, 0.5f),
        };
    }

    public string Key { get; }
    public Vector2 Page { get; }
    public IReadOnlyList<Slot> Slots { get; }
    /// <summary>The point of the page that lies on the figure's position.</summary>
    public Vector2 Stand { get; }
    /// <summary>Canvas units in battle for one unit of the page.</summary>
    public float Scale { get; }
    Vector2 Root => Slots.FirstOrDefault(static s => s.Parent == "")?.Pivot ?? Page / 2;
    public Slot? Find(string name) => Slots.FirstOrDefault(s => s.Name == name);

    public static Cutout Get(string key)
    {
        if (!known.TryGetValue(key, out var cutout)) known[key] = cutout = Load(key);
        return cutout;
    }

    static Cutout Load(string key)
    {
        if (Open(key) is not { } root) return new(key, new(400, 400), [new("Missing", "", new(200, 390), key, static () => throw new FileNotFoundException(), new(100, 190, 200, 200))]);
        var page = Numbers(root, "viewBox");
        // Slots to exchange lie side by side on one sheet, each drawn for its own page.
        var slots = root.Descendants().Where(static e => e.Attribute("data-pivot") is not null).Select(group => Cut(key, root, group, group)).ToArray();
        return new(key, new(page[2], page[3]), slots);
    }
    static XElement? Open(string key)
    {
        try { return XElement.Load(ArtFile.PathOf(key)); }
        catch (Exception e) when (e is IOException or XmlException)
        {
            Log.ErrorOnce($"art/{key}.svg: {e.Message}");
            return null;
        }
    }
    static Slot Cut(string key, XElement root, XElement group, XElement shown, string place = "", Slot? joint = null)
    {
        var name = (string?)group.Attribute("id") ?? "";
        var box = Numbers(root, "viewBox");
        var area = new Rect(-Room, -Room, box[2] + 2 * Room, box[3] + 2 * Room);
        var text = shown.ToString(SaveOptions.DisableFormatting);
        return new(name, joint?.Parent ?? (string?)group.Attribute("data-parent") ?? "", joint?.Pivot ?? Pair(group, "data-pivot"), $"{key}#{name}{place}", () => text, area);
    }

    /// <summary>The gun slot with another weapon in the hand, and where its muzzle is.</summary>
    public (Slot Gun, SlotPoint Muzzle)? Armed(string weapon)
    {
        if (guns.TryGetValue(weapon, out var known)) return known;
        if (Find("Gun") is not { } old || Open(weapon) is not { } file) return null;
        var gun = file.Elements().First(static e => (string?)e.Attribute("id") == "Gun");
        var (grip, palm) = (Pair(gun, "data-pivot"), old.Pivot + new Vector2(2, 0));
        var held = new XElement(gun.Name, new XAttribute("transform", FormattableString.Invariant($"translate({palm.X} {palm.Y}) rotate({GunAngle}) translate({-grip.X} {-grip.Y})")), gun);
        var sheet = new XElement(file.Name, new XAttribute("viewBox", FormattableString.Invariant($"0 0 {Page.X} {Page.Y}")));
        var slot = Cut(weapon, sheet, gun, held, FormattableString.Invariant($"@{palm.X},{palm.Y}"), old);
        var muzzle = palm + Vector2.Transform(Pair(gun, "data-muzzle") - grip, Matrix3x2.CreateRotation(GunAngle * MathF.PI / 180));
        return guns[weapon] = (slot, new("Gun", muzzle));
    }

    static float[] Numbers(XElement e, string name) =>
        [.. ((string?)e.Attribute(name) ?? throw new XmlException($"<{e.Name.LocalName} id='{(string?)e.Attribute("id")}'> has no {name}")).Split(' ').Select(static v => float.Parse(v, CultureInfo.InvariantCulture))];
    static Vector2 Pair(XElement e, string name) => Numbers(e, name) is var v ? new(v[0], v[1]) : default;
}
