using static Tolvane.QV.Drawing.Ink;
using static Tolvane.QV.Drawing.Items;
using static Tolvane.QV.Drawing.Shapes;

namespace Tolvane.QV.Drawing;

/// <summary>Drawings of the crafting recipes: the same sheet of paper for all, with a plan of the item.</summary>
static class Recipes
{
    const string Paper = "#3F76D8";
    const string Chalk = "#F4FAFF";

    public static readonly (string Name, Action<Ink> Draw)[] All =
    [
        .. from plan in new (string Name, string Lines)[]
        {
            (
                "material",
                Curve(string.Join(" ", Enumerable.Range(0, 8).SelectMany(i => new[] { "-12,-42!", "-9,-60!", "9,-60!", "12,-42!" }.Select(p => Place(p, 128, 130, i * 45))))) + Oval(128, 130, 19)
            ),
            ("coat", Curve(Twin("128,88! 104,74! 82,84! 58,142! 78,152! 92,122! 82,190! 128,192!")) + "M128 88V192"),
            ("vest", Curve(Twin("128,112! 108,72! 86,80! 90,112 74,132! 78,190! 128,192!")) + "M78 160H178"),
            ("armour", Curve(Twin("128,86 106,76! 66,82! 60,116! 86,122! 90,154 98,184! 128,194!")) + "M94 150Q128 164 162 150"),
            ("ring", Oval(128, 154, 38) + Curve(Twin("128,72! 108,72! 94,88! 128,116!"))),
            ("smg", Curve("60,106! 84,106! 84,96! 172,96! 172,106! 198,106! 198,118! 172,118! 172,128! 152,128! 152,182! 130,182! 130,128! 114,128! 108,162! 86,162! 92,128! 60,126!")),
            ("rifle", Curve("50,114! 80,106! 88,96! 162,96! 162,104! 208,104! 208,116! 162,116! 162,126! 146,126! 154,168! 132,172! 122,126! 110,126! 104,156! 84,156! 90,126! 78,124! 52,144!")),
            ("pistol", Curve("68,94! 188,94! 188,120! 134,122! 128,142! 112,142! 106,184! 74,184! 82,122! 68,116!")),
        }
        select ($"recipe-{plan.Name}", (Action<Ink>)(k => Sheet(k, plan.Lines))),
    ];

    static void Sheet(Ink k, string plan)
    {
        var grid = string.Concat(Enumerable.Range(0, 8).Select(i => $"M{32 + i * 28} 30V226M20 {44 + i * 26}H236"));
        k.Form(Box(34, 34, 188, 190, 6), Paper, Edge, 12, 0, StrokeS(grid, 3, "#6FA0F0", .7)).Stroke(plan, 9, Chalk);
        k.Form(Box(16, 18, 224, 34, 17), "#6FA0F0", Edge, 9, 4).Form(Box(16, 206, 224, 34, 17), "#6FA0F0", Edge, 9, 4);
    }
}
