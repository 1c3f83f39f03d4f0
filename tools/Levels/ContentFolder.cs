using Tolvane.QV.Data;
using Tolvane.QV.Items;

namespace Tolvane.QV.Levels;

/// <summary>
/// The content folder of the project, with the level recipes and the files that are generated from them.
/// </summary>
sealed class ContentFolder(string path)
{
    /// <summary>Returns the content folder of the checkout that contains this program.</summary>
    public static ContentFolder Find()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "Ringwall.slnx")))
            folder =
                folder.Parent
                ?? throw new DirectoryNotFoundException(
                    "Cannot find Ringwall.slnx. Run this tool from a checkout of the project."
                );
        return new(Path.Combine(folder.FullName, "content"));
    }

    /// <summary>Reads a JSON file.</summary>
    /// <param name="file">The path relative to the content folder.</param>
    public T Read<T>(string file) => Json.Read<T>(File.ReadAllText(Path.Combine(path, file)), file);

    /// <summary>Reads all recipes in a folder, in the order of their file names.</summary>
    public IEnumerable<Recipe> ReadRecipes(string folder) =>
        Directory
            .GetFiles(Path.Combine(path, folder), "*.json")
            .Order(StringComparer.Ordinal)
            .Select(file => Read<Recipe>(Path.GetRelativePath(path, file)));

    /// <summary>Returns the items that can be crafted, by the ID of their recipe.</summary>
    public Dictionary<int, CraftModel> ReadCrafts() =>
        new[] { "weapon", "armor", "artifact" }
            .SelectMany(kind => Read<ListCraftRecipeModel>($"data/game_craft_{kind}_recipe.json").listCraftModel)
            .ToDictionary(static craft => craft.craftId);

    /// <summary>Writes a generated file.</summary>
    public void Write(Output output) =>
        File.WriteAllText(
            Path.Combine(path, output.File),
            output.Packed ? StringToolbox.Base64ZipEncodeString(output.Text) : output.Text
        );

    /// <summary>
    /// Returns whether a generated file is up to date. Compares the unpacked text, because another version of the
    /// compression library may pack the same text differently.
    /// </summary>
    public bool IsUpToDate(Output output)
    {
        var file = Path.Combine(path, output.File);
        if (!File.Exists(file))
            return false;
        var text = File.ReadAllText(file);
        return (output.Packed ? StringToolbox.Base64ZipDecodeString(text) : text) == output.Text;
    }
}

/// <summary>A generated file.</summary>
/// <param name="File">The path relative to the content folder.</param>
/// <param name="Packed">Whether to compress the text.</param>
sealed record Output(string File, string Text, bool Packed);
