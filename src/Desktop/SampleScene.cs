using System.Numerics;

namespace Tolvane.QV.Desktop;

/// <summary>Pictures, frames, icons and letters on one page, to judge how they are drawn.</summary>
static class SampleScene
{
    public static void Register() => Scenes.Register("sample", static () => new Node("sample") { Children = [new Camera(), new Canvas { Children = [new Page()] }] });

    sealed class Page : Widget
    {
        static readonly Color wood = "#6A4530";

        protected override void Paint(Painter p)
        {
            var home = p.Place;
            p.Draw(Art.Get("scene/city-01"), new(0, 0, 1080, 1920), Color.White);
            p.Frame(Art.Get("ui/chip"), new(200, 40, 260, 72), Color.White);
            Icon(p, "noto:high-voltage", 216, 76, 72); Centred(p, "28/30", 340, 76, 36);
            p.Frame(Art.Get("ui/chip"), new(490, 40, 260, 72), Color.White);
            Icon(p, "noto:coin", 510, 76, 72); Centred(p, "12,480", 626, 76, 36);
            p.Frame(Art.Get("ui/panel"), new(72, 1294, 936, 396), Color.White);
            p.Frame(Art.Get("ui/ribbon"), new(236, 1240, 608, 122), Color.White);
            Centred(p, "第 1 章  晨光平原", 540, 1290, 48);
            p.Frame(Art.Get("ui/button-primary"), new(320, 1394, 440, 166), Color.White);
            Centred(p, "开始战斗", 540, 1452, 72);
            Icon(p, "noto:high-voltage", 516, 1517, 42); Centred(p, "5", 554, 1517, 36);
            p.Text("关卡", new(150, 1430), new(34, wood));
            Centred(p, "1-7", 186, 1488, 84, "#FFD84A");
            p.Frame(Art.Get("ui/bar-track"), new(130, 1608, 760, 48), Color.White);
            p.Frame(Art.Repainted("ui/bar-fill", "#6BDB4A", "#FFB21E"), new(130, 1608, 456, 48), Color.White);
            Centred(p, "章节进度 6/10", 510, 1632, 28);
            p.Frame(Art.Get("ui/button-secondary"), new(40, 210, 108, 108), Color.White, 108 / 128f);
            Icon(p, "noto:calendar", 94, 258, 76); Centred(p, "签到", 94, 336, 32);
            p.Draw(Art.Repainted("ui/round", "#3F86F0", "#F0564A"), new(760, 1380, 160, 166), Color.White);
            Icon(p, "game:fireball", 840, 1459, 92);
            p.Draw(Art.Get("heroes/01-punker"), new(300, 820, 480, 520), Color.White);
            p.Draw(Art.Get("enemies/01-shambler"), new(40, 900, 168, 202), Color.White);
            p.Draw(Art.Get("effects/explosion"), new(820, 700, 200, 200), Color.White, Art.Get("effects/explosion").Frame((int)(Time.Real * 8) % 6));
            p.Place = Matrix3x2.CreateRotation((float)Time.Real, new(900, 300)) * home;
            p.Draw(Art.Get("weapons/15-frost-ray"), new(750, 240, 300, 144), Color.White);
            Centred(p, "转 turning", 900, 420, 40);
            p.Place = home;
            p.Fill(new(0, 1750, 1080, 170), Palette.Ink.Fade(0.6f));
            p.Fill(new(60, 1790, 200, 90), Palette.Red, 30);
            p.Fill(new(300, 1790, 90, 90), Palette.Green, 45);
            p.Clip(new(420, 1790, 150, 60)); Centred(p, "Clipped text", 540, 1830, 60); p.Unclip();
            p.Glow(Art.Get("noto:gem-stone"), Matrix3x2.Identity, new(620, 1780, 100, 100), Color.White);
            p.Draw(Art.Get("no/such"), new(760, 1780, 100, 100), Color.White);
            p.Text("Small 小字 28 ♥", new(860, 1840), new(28, Palette.Cream, Bold: false));
        }
        static void Icon(Painter p, string key, float x, float y, float size) => p.Draw(Art.Get(key), new(x - size / 2, y - size / 2, size, size), Color.White);
        static void Centred(Painter p, string text, float x, float y, float size, Color? color = null) =>
            p.Text(text, new(x - Font.Width(text, size) / 2, y + size * 0.36f), Lettering.Inked(size, color ?? Color.White));
    }
}
