using Tolvane.QV.Drawing;

// Draws the pictures of the game: all, or only the groups named on the command line.
(string Name, Action<string> Draw)[] families =
[
    ("enemies", Enemies.Draw),
    ("bosses", Bosses.Draw),
    ("heroes", Heroes.Draw),
    ("allies", Allies.Draw),
    ("pets", Pets.Draw),
    (
        "ui",
        to =>
        {
            Ui.Draw(to);
            Signs.Draw(to);
        }
    ),
    ("flags", Flags.Draw),
    ("events", Tree.Draw),
    ("weapons", Weapons.Draw),
    ("items", Items.Draw),
    ("classes", Classes.Draw),
    ("defences", Defences.Draw),
    ("flyers", Flyers.Draw),
    ("shots", Shots.Draw),
    ("effects", Effects.Draw),
    ("chests", Chests.Draw),
    ("supplies", Supplies.Draw),
    ("wheel", Wheel.Draw),
    ("workshop", Workshop.Draw),
    (
        "map",
        to =>
        {
            Map.Draw(to);
            World.Draw(to + "world.svg");
        }
    ),
    ("badges", Badges.Draw),
    // The scenes are last, because the title picture contains finished characters.
    ("scene", Scene.Draw),
];

var folder = AppContext.BaseDirectory;
while (!Directory.Exists(Path.Combine(folder, "content", "art")))
    folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("Cannot find the folder content/art. Run this tool from a checkout of the project.");

var unknown = args.Except(families.Select(f => f.Name)).ToArray();
if (unknown.Length > 0)
{
    Console.Error.WriteLine($"Unknown group of pictures: {string.Join(", ", unknown)}. Available: {string.Join(", ", families.Select(f => f.Name))}.");
    return 1;
}
foreach (var (name, draw) in families)
    if (args.Length == 0 || args.Contains(name))
        draw(Path.Combine(folder, "content", "art", name) + "/");
return 0;
