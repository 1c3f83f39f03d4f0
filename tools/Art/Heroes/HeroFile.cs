namespace Tolvane.QV.Drawing;

/// <summary>
/// The drawing of a hero in <see cref="LaterHeroes"/>. All parts use the coordinates of the common joints. Methods such
/// as <see cref="Up"/> then move, widen or tilt parts together with their joints, so that each hero has a different
/// build.
/// </summary>
sealed class HeroFile(string prefix)
{
    static readonly Dictionary<string, (double X, double Y, string Parent)> Joint = new()
    {
        ["Cape"] = (200, 330, "Body"),
        ["Pack"] = (176, 340, "Body"),
        ["Hip"] = (232, 406, ""),
        ["Body"] = (232, 392, "Hip"),
        ["Head"] = (228, 296, "Body"),
        ["Hair"] = (208, 70, "Head"),
        ["Eyes"] = (276, 204, "Head"),
        ["Mouth"] = (276, 262, "Head"),
        ["L_Leg_11"] = (262, 416, "Hip"),
        ["L_Shoe"] = (274, 456, "L_Leg_11"),
        ["R_Leg_11"] = (206, 418, "Hip"),
        ["R_Shoe"] = (198, 462, "R_Leg_11"),
        ["L_Arm_11"] = (282, 334, "Body"),
        ["L_Arm_12"] = (334, 346, "L_Arm_11"),
        ["L_Hand"] = (362, 300, "L_Arm_12"),
        ["R_Arm_11"] = (184, 336, "Body"),
        ["R_Arm_12"] = (210, 384, "R_Arm_11"),
        ["R_Hand"] = (296, 390, "R_Arm_12"),
        ["Gun"] = (316, 392, "R_Hand"),
    };
    readonly Ink k = new(480, 520, prefix);
    readonly Dictionary<string, (double X, double Y)> shift = [];
    double skull = 1;
    double tilt;

    /// <summary>Makes the legs longer, which raises all parts above them.</summary>
    public HeroFile Up(double by)
    {
        foreach (string s in Joint.Keys)
            if (!s.Contains("Leg") && !s.Contains("Shoe"))
                shift[s] = (0, -by);
        return this;
    }

    public HeroFile Shift(string slot, double x, double y)
    {
        var (a, b) = shift.GetValueOrDefault(slot);
        shift[slot] = (a + x, b + y);
        return this;
    }

    /// <summary>Moves both arms and the gun.</summary>
    public HeroFile Arms(double x, double y)
    {
        foreach (string s in Joint.Keys)
            if (s.Contains("Arm") || s.Contains("Hand") || s == "Gun")
                Shift(s, x, y);
        return this;
    }

    /// <summary>Sets the size and angle of the head.</summary>
    public HeroFile Skull(double size, double degrees)
    {
        skull = size;
        tilt = degrees;
        return this;
    }

    public HeroFile Slot(string name, Action<Ink> draw, double px = 0, double py = 0)
    {
        var (x, y, parent) = Joint[name];
        if (px != 0)
        {
            x = px;
            y = py;
        }
        var (dx, dy) = shift.GetValueOrDefault(name);
        string place = dx == 0 && dy == 0 ? "" : $"translate({Num(dx)} {Num(dy)})";
        if (name is "Head" or "Hair" or "Eyes" or "Mouth")
        {
            var neck = Joint["Head"];
            (dx, dy) = shift.GetValueOrDefault("Head");
            double a = tilt * Math.PI / 180;
            double ex = (x - neck.X) * skull;
            double ey = (y - neck.Y) * skull;
            x = neck.X + ex * Math.Cos(a) - ey * Math.Sin(a);
            y = neck.Y + ex * Math.Sin(a) + ey * Math.Cos(a);
            place = $"translate({Num(neck.X + dx)} {Num(neck.Y + dy)}) rotate({Num(tilt)}) scale({Num(skull)}) translate({-neck.X} {-neck.Y})";
        }
        k.Slot(name, x + dx, y + dy, parent);
        if (place != "")
            k.Raw($"<g transform=\"{place}\">");
        draw(k);
        if (place != "")
            k.End();
        k.End();
        return this;
    }

    /// <summary>Draws the gun along the x axis, with the trigger hand at 0,0.</summary>
    public HeroFile Gun(Action<Ink> draw) =>
        Slot(
            "Gun",
            k =>
            {
                k.Raw("<g transform=\"translate(318 392) rotate(-70)\">");
                draw(k);
                k.End();
            }
        );

    public void Save(string path) => k.Save(path);

    static string Num(double v) => FormattableString.Invariant($"{v:0.###}");
}
