using System.Xml.Linq;

namespace Tolvane.QV.Platform;

/// <summary>
/// A drawing that is divided into slots, which are movable parts such as an arm or a head. All figures with the same
/// drawing share it.
/// </summary>
sealed class Cutout
{
    /// <summary>The angle of a gun in the hand of a hero at rest, in degrees. Negative angles point up.</summary>
    const float GunAngle = -70;

    static readonly Dictionary<string, Cutout> cache = [];
    readonly Dictionary<string, HeldWeapon> heldWeapons = [];

    Cutout(string key, Vector2 pageSize, Slot[] slots)
    {
        Key = key;
        DrawingSize = pageSize;
        Slots = slots;
        (Origin, CanvasUnitsPerSvgUnit) = key.Split('/')[0] switch
        {
            "enemies" => (new(200, 450), 0.42f),
            "bosses" => (new(360, 690), 0.47f),
            "heroes" or "allies" => (new(240, 490), 0.52f),
            "pets" => (new(150, 280), 0.3f),
            "defences" => (RootPivot, 0.33f),
            _ => (RootPivot, 0.5f),
        };
    }

    /// <summary>The path of the drawing below content/art, without its extension.</summary>
    public string Key { get; }

    /// <summary>The width and height of the whole drawing, in units of the SVG file.</summary>
    public Vector2 DrawingSize { get; }
    public IReadOnlyList<Slot> Slots { get; }

    /// <summary>
    /// The point of the drawing that is shown at the position of the figure, in units of the SVG file. For characters,
    /// it is between the feet.
    /// </summary>
    public Vector2 Origin { get; }

    /// <summary>
    /// The size of one unit of the SVG file in canvas units (the units of the user interface), for a figure at its size
    /// in battle.
    /// </summary>
    public float CanvasUnitsPerSvgUnit { get; }

    /// <summary>
    /// The point from which the shots of a turret start, or null if the drawing has no muzzle. For characters, use
    /// <see cref="RigProfile.Muzzle"/>.
    /// </summary>
    public SlotPoint? Muzzle { get; private init; }
    Vector2 RootPivot => Slots.FirstOrDefault(static s => s.ParentName == "")?.Pivot ?? DrawingSize / 2;

    /// <summary>Returns the slot with the given name, such as "Head", or null if the drawing doesn't have it.</summary>
    public Slot? Find(string slotName) => Slots.FirstOrDefault(s => s.Name == slotName);

    /// <summary>
    /// Returns the drawing with the given key, such as "enemies/01-shambler". If its file can't be read, returns a
    /// placeholder.
    /// </summary>
    /// <param name="drawingKey">The path of the drawing below content/art, without its extension.</param>
    public static Cutout Get(string drawingKey)
    {
        if (!cache.TryGetValue(drawingKey, out var cutout))
            cache[drawingKey] = cutout = Load(drawingKey);
        return cutout;
    }

    internal static void ClearCache() => cache.Clear();

    static Cutout Load(string drawingKey) =>
        CutoutFile.Read(
            drawingKey,
            root =>
            {
                var pageSize = CutoutFile.ReadDrawingSize(root);
                // Search all levels, because a sheet with spare slots has them side by side in groups.
                return new Cutout(
                    drawingKey,
                    pageSize,
                    [
                        .. root.Descendants()
                            .Where(static e => e.Attribute("data-pivot") is not null)
                            .Select(e => CutoutFile.ReadSlot(drawingKey, pageSize, e)),
                    ]
                )
                {
                    Muzzle = root.Descendants().FirstOrDefault(static e => e.Attribute("data-muzzle") is not null)
                        is { } group
                        ? new((string)group.Attribute("id")!, CutoutFile.ReadPoint(group, "data-muzzle"))
                        : null,
                };
            }
        )
        ?? new(
            drawingKey,
            new(400, 480),
            [
                new(
                    "Missing",
                    "",
                    new(200, 450),
                    $"{drawingKey}#Missing",
                    static () =>
                        """<path d="M120 250H280V450H120Z" fill="#FF5AC8" stroke="#2B1B33" stroke-width="12"/>""",
                    new(0, 0, 400, 480)
                ),
            ]
        );

    /// <summary>
    /// Returns the picture and the muzzle of a weapon, placed to fit the hand of this character. The character's
    /// drawing doesn't change. Returns null if the character can't hold a gun or the weapon's drawing can't be read.
    /// </summary>
    /// <param name="weaponDrawingKey">The key of the weapon's drawing, such as "weapons/15-frost-ray".</param>
    public HeldWeapon? FindHeldWeapon(string weaponDrawingKey)
    {
        if (heldWeapons.TryGetValue(weaponDrawingKey, out var cached))
            return cached;
        if (
            Find("Gun") is not { } gunSlot
            || CutoutFile.Read(weaponDrawingKey, file => CreateHeldWeapon(weaponDrawingKey, file, gunSlot))
                is not { } heldWeapon
        )
            return null;
        return heldWeapons[weaponDrawingKey] = heldWeapon;
    }

    /// <summary>A weapon in the hand of a character.</summary>
    /// <param name="Gun">The slot that replaces the character's own "Gun" slot.</param>
    /// <param name="Muzzle">The point from which the weapon shoots.</param>
    public sealed record HeldWeapon(Slot Gun, SlotPoint Muzzle);

    HeldWeapon CreateHeldWeapon(string weaponDrawingKey, XElement root, Slot gunSlot)
    {
        // Drawing programs may put the gun into a layer.
        var gun = root.Descendants().First(static e => (string?)e.Attribute("id") == "Gun");
        var grip = CutoutFile.ReadPoint(gun, "data-pivot");
        var palm = gunSlot.Pivot + new Vector2(2, 0);
        var rotated = new XElement(
            gun.Name,
            new XAttribute(
                "transform",
                FormattableString.Invariant(
                    $"translate({palm.X} {palm.Y}) rotate({GunAngle}) translate({-grip.X} {-grip.Y})"
                )
            ),
            gun
        );
        var muzzle =
            palm
            + Vector2.Transform(
                CutoutFile.ReadPoint(gun, "data-muzzle") - grip,
                Matrix3x2.CreateRotation(GunAngle * MathF.PI / 180)
            );
        return new(
            CutoutFile.CreateSlot(
                FormattableString.Invariant($"{weaponDrawingKey}@{palm.X},{palm.Y}"),
                DrawingSize,
                rotated,
                gunSlot.Name,
                gunSlot.ParentName,
                gunSlot.Pivot
            ),
            new("Gun", muzzle)
        );
    }
}
