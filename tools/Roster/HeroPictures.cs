using System.Text.Json.Nodes;

namespace Tolvane.QV.Roster;

/// <summary>The table with the pictures and animations of each hero.</summary>
static class HeroPictures
{
    const string Rifle = "shoot-rifle";
    const string Pistol = "shoot-pistol";
    const string Heavy = "shoot-heavy";

    /// <summary>
    /// The attack animation for each kind of weapon. Only the last six are in use: rocket launcher, rifle, pistol,
    /// heavy gun, submachine gun and sniper rifle.
    /// </summary>
    static readonly string[] attacks = [.. Enumerable.Repeat(Rifle, 10), Heavy, Rifle, Pistol, Heavy, Rifle, Rifle];

    public static JsonArray CreateTable(JsonArray heroes) =>
        new([
            .. heroes.Select(hero => new JsonObject
            {
                ["heroID"] = hero!["charID"]!.DeepClone(),
                ["heroSpr"] = hero["spritePath"]!.DeepClone(),
                ["listSprSkill"] = new JsonArray([
                    .. hero["skillList"]!.AsArray().Select(skill => skill!["spritePath"]!.DeepClone()),
                ]),
                ["gunIdleOutGameAnim"] = ToArray(attacks.Select(_ => "idle")),
                ["gunAttackPvPAnim"] = ToArray(attacks),
            }),
        ]);

    static JsonArray ToArray(IEnumerable<string> names) => new([.. names.Select(name => JsonValue.Create(name))]);
}
