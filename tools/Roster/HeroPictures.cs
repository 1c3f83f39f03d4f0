using System.Text.Json.Nodes;

namespace Tolvane.QV.Roster;

/// <summary>The picture table of the heroes: who they are, their skills, and how they hold each gun look.</summary>
static class HeroPictures
{
    const string Rifle = "shoot-rifle";
    const string Pistol = "shoot-pistol";
    const string Heavy = "shoot-heavy";

    /// <summary>Only the looks from 11 on are in use: rocket, rifle, pistol, heavy gun, SMG, sniper.</summary>
    static readonly string[] attacks = [.. Enumerable.Repeat(Rifle, 10), Heavy, Rifle, Pistol, Heavy, Rifle, Rifle];

    public static JsonArray Table(JsonArray heroes) =>
        new([
            .. heroes.Select(hero => new JsonObject
            {
                ["heroID"] = hero!["charID"]!.DeepClone(),
                ["heroSpr"] = hero["spritePath"]!.DeepClone(),
                ["listSprSkill"] = new JsonArray([
                    .. hero["skillList"]!.AsArray().Select(skill => skill!["spritePath"]!.DeepClone()),
                ]),
                ["gunIdleOutGameAnim"] = Names(attacks.Select(_ => "idle")),
                ["gunAttackPvPAnim"] = Names(attacks),
            }),
        ]);

    static JsonArray Names(IEnumerable<string> names) => new([.. names.Select(name => JsonValue.Create(name))]);
}
