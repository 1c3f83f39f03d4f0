using Tolvane.QV.Data;
using Tolvane.QV.Items;

namespace Tolvane.QV.Levels;

/// <summary>The folder that designers edit, with its recipes and the files made from them.</summary>
sealed class ContentFolder(string path)
{
    /// <summary>The content of the checkout that this tool was built from.</summary>
    public static ContentFolder Find()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "Ringwall.slnx")))
            folder = folder.Parent ?? throw new DirectoryNotFoundException("Run this from a checkout of the game.");
        return new(Path.Combine(folder.FullName, "content"));
    }

    public T Read<T>(string file) => Json.Read<T>(File.ReadAllText(Path.Combine(path, file)), file);

    public IEnumerable<Recipe> Recipes(string folder) =>
        Directory
            .GetFiles(Path.Combine(path, folder), "*.json")
            .Order(StringComparer.Ordinal)
            .Select(file => Read<Recipe>(Path.GetRelativePath(path, file)));

    /// <summary>What can be made in the workshop, by the number of its recipe.</summary>
    public Dictionary<int, CraftModel> Crafts() =>
        new[] { "weapon", "armor", "artifact" }
            .SelectMany(kind => Read<ListCraftRecipeModel>($"data/game_craft_{kind}_recipe.json").listCraftModel)
            .ToDictionary(static craft => craft.craftId);

    public void Write(Output output) =>
        File.WriteAllText(
            Path.Combine(path, output.File),
            output.Packed ? StringToolbox.Base64ZipEncodeString(output.Text) : output.Text
        );

    /// <summary>Compares what the files say, since another release of the compressor may pack the same text otherwise.</summary>
    public bool Holds(Output output)
    {
        var file = Path.Combine(path, output.File);
        if (!File.Exists(file))
            return false;
        var text = File.ReadAllText(file);
        return (output.Packed ? StringToolbox.Base64ZipDecodeString(text) : text) == output.Text;
    }
}

sealed record Output(string File, string Text, bool Packed);
