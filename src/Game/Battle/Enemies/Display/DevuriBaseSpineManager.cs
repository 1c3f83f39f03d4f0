namespace Tolvane.QV.Battle;

/// <summary>A set of body parts that are drawn in one colour, and alternative colours for them.</summary>
/// <param name="Slots">The names of the body parts.</param>
/// <param name="OriginalColor">The original colour.</param>
/// <param name="OtherColors">The alternative colours.</param>
sealed record DevuriBaseAttackment(string[] Slots, Color OriginalColor, params Color[] OtherColors);

/// <summary>
/// The random colours for the clothes and hair of common zombies, so that they don't all look the same.
/// </summary>
static class DevuriBaseSpineManager
{
    static readonly string[] shirt = ["Body", "R_Arm_11", "L_Arm_11"];
    static readonly string[] trousers = ["Hip", "R_Leg_11", "L_Leg_11"];
    static readonly string[] hair = ["Hair"];
    static readonly Color[] shirtColors = ["#E8804A", "#6FBF73", "#E36A9A", "#F2C24B", "#8F83E0"];
    static readonly Color[] trouserColors = ["#4F7FB0", "#8A6A4E", "#5E8A6A"];
    static readonly Color[] hairColors = ["#D8783C", "#3E4A78", "#F2D36A", "#8E3B46"];

    static readonly Dictionary<string, DevuriBaseAttackment[]> byLook = new()
    {
        ["enemies/01-shambler"] =
        [
            new(shirt, "#5AA6E8", shirtColors),
            new(trousers, "#7D659B", trouserColors),
            new(hair, "#6A4374", hairColors),
        ],
        ["enemies/02-butcher"] =
        [
            new(["Body"], "#A84A3C", "#3F6F8C", "#4F8A5E", "#6A4A8C"),
            new(trousers, "#4A5878", trouserColors),
        ],
        ["enemies/04-schoolboy"] =
        [
            new(shirt, "#FFE27A", "#8FD0FF", "#FFA9A0", "#B9E88A"),
            new(["Bag"], "#2FA8A0", "#C558A8", "#F08A3C"),
        ],
        ["enemies/06-miner"] = [new(shirt, "#E8804A", "#B8524A", "#5E9A8C", "#C9A24A")],
        ["enemies/08-nurse"] = [new(["Hair", "BackHair"], "#F08A3C", "#5E4058", "#E8C24B", "#B8524A")],
        ["enemies/12-lumberjack"] =
        [
            new(shirt, "#DE4540", "#3F7FC0", "#4F9A5A", "#E0A23C"),
            new(hair, "#2F7F6A", "#8C3F4A", "#3F5A9A"),
        ],
    };

    /// <summary>Recolours a new figure at random. It may also keep its original colours.</summary>
    public static void Apply(Figure figure)
    {
        if (!byLook.TryGetValue(figure.DrawingKey, out var listBaseAttackment))
            return;
        foreach (var colorSet in listBaseAttackment)
            if (GameRandom.Cosmetic.Range(0, colorSet.OtherColors.Length + 1) is > 0 and var choice)
                figure.RecolorSlots(colorSet.OriginalColor, colorSet.OtherColors[choice - 1], colorSet.Slots);
    }
}
