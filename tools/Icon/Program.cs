using Tolvane.QV.Icons;

// Draws the program's icon for all operating systems.
var folder = AppContext.BaseDirectory;
while (!Directory.Exists(Path.Combine(folder, "content", "art")))
    folder =
        Path.GetDirectoryName(folder)
        ?? throw new DirectoryNotFoundException(
            "Cannot find the folder content/art. Run this tool from a checkout of the project."
        );

using var emblem = new Emblem(Path.Combine(folder, "content", "art"));
var to = Path.Combine(folder, "src", "Desktop");
IconFile.WriteWindows(Path.Combine(to, "Icon.ico"), emblem);
IconFile.WriteMac(Path.Combine(to, "Icon.icns"), emblem);
IconFile.WriteLinux(Path.Combine(to, "Icon.png"), emblem);
IconFile.WriteWindowIcon(Path.Combine(to, "Icon.bmp"), emblem);
