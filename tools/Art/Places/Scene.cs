namespace Tolvane.QV.Drawing;

/// <summary>The pictures of all places in the order of the campaign, and the other large pictures.</summary>
static class Scene
{
    static readonly (string Zh, string En, Action<string> City, Action<string>[] Roads)[] Places =
    [
        ("晨光平原", "Dawnlight Plains", Plains.City, [Plains.Field, Plains.Mills, Plains.Bridge]),
        ("南瓜农庄", "Pumpkin Hollow", Pumpkins.City, [Pumpkins.Field, Pumpkins.Patch, Pumpkins.Fair]),
        ("海鸥港湾", "Gull Harbour", Harbour.City, [Harbour.Field, Harbour.Cape, Harbour.Pier]),
        ("荧菇森林", "Glowcap Wood", Mushrooms.City, [Mushrooms.Field, Mushrooms.Hollow, Mushrooms.Birches]),
        ("烈日古城", "Sunscorch Ruins", Desert.City, [Desert.Field, Desert.Arena, Desert.Steps]),
        ("霜风隘口", "Frostwind Pass", Frost.City, [Frost.Field, Frost.Falls, Frost.Hearth]),
        ("齿轮之都", "Cogwheel City", Cogs.City, [Cogs.Field, Cogs.Yard, Cogs.Dial]),
        ("沉没神殿", "Sunken Temple", Sunken.City, [Sunken.Field, Sunken.Tides, Sunken.Vault]),
        ("幽影墓园", "Gravemoor", Graves.City, [Graves.Field, Graves.Chapel, Graves.Tomb]),
        ("熔岩锻炉", "Emberforge", Forge.City, [Forge.Field, Forge.Bridge, Forge.Heart]),
        ("风暴天城", "Storm Citadel", Sky.City, [Sky.Field, Sky.Court, Sky.Throne]),
    ];

    public static void Draw(string dir)
    {
        for (int i = 0; i < Places.Length; i++)
        {
            Places[i].City($"{dir}city-{i + 1:00}.svg");
            for (int r = 0; r < Places[i].Roads.Length; r++)
                Places[i].Roads[r]($"{dir}field-{i + 1:00}-{r + 1}.svg");
        }
        File.WriteAllText(dir + "cities.json", "[\n" + string.Join(",\n", Places.Select((p, i) => $"  {{\"id\":{i + 1},\"zh\":\"{p.Zh}\",\"en\":\"{p.En}\"}}")) + "\n]\n");
        Arenas.Boss(dir + "field-boss.svg");
        Arenas.Endless(dir + "field-endless.svg");
        Arenas.Duel(dir + "field-pvp.svg");
        Castle.Draw(dir);
        Title.Draw(dir + "title.svg", Path.Combine(dir, "../"));
        Air.Draw(dir + "air/");
        Stage.SaveStirring(dir);
    }
}
