using System.Numerics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Color = Tolvane.QV.Platform.Color;

namespace Tolvane.QV.Speed;

/// <summary>A crowd with bars and shadows, beside the same number of plain quads. Needs a window.</summary>
[MemoryDiagnoser]
public class CrowdDrawing
{
    const int Fighters = 300, Slots = 12, QuadsEach = Slots + 3, SlotSize = 24;

    sealed class Fighter : Node
    {
        static readonly Picture shadow = Art.Get("noto:white-circle");
        readonly Picture[] slots = [.. new[] { "red-apple", "pear", "banana", "cherries", "grapes", "lemon", "melon", "peach", "coin", "crown", "ring", "shield" }.Select(n => Art.Get("noto:" + n))];

        protected override void Paint(Painter painter)
        {
            painter.Draw(shadow, new(-20, 10, 40, 10), Palette.Ink);
            for (var i = 0; i < slots.Length; i++)
                painter.Draw(slots[i], Matrix3x2.CreateRotation(i) with { M31 = i * 3 - 18, M32 = -i * 2 }, new(0, 0, SlotSize, SlotSize), Color.White);
            painter.Fill(new(-20, -40, 40, 6), Palette.Night);
            painter.Fill(new(-19, -39, 25, 4), Palette.Green);
        }
    }

    Game window = null!;
    GraphicsDevice device = null!;
    ScreenPainter painter = null!;
    SpriteBatch bare = null!;
    Texture2D texture = null!;

    [GlobalSetup]
    public void Open()
    {
        window = new();
        _ = new GraphicsDeviceManager(window) { GraphicsProfile = GraphicsProfile.HiDef, PreferredBackBufferWidth = 540, PreferredBackBufferHeight = 960, SynchronizeWithVerticalRetrace = false };
        window.RunOneFrame();
        device = window.GraphicsDevice;
        (painter, bare, texture) = (new(device), new(device), new(device, 64, 64));
        texture.SetData(Enumerable.Repeat(Microsoft.Xna.Framework.Color.White, 64 * 64).ToArray());
        Screen.Pixels = new(540, 960);
        var canvas = Stage.Root.Add(new Canvas());
        for (var i = 0; i < Fighters; i++) canvas.Add(new Fighter { Position = At(i) });
        do Fighting(); while (!painter.Settled);
    }
    static System.Numerics.Vector2 At(int i) => new(60 + i % 20 * 50, 100 + i / 20 * 110);

    [Benchmark(Baseline = true)]
    public void BareQuads()
    {
        device.Clear(Microsoft.Xna.Framework.Color.Black);
        bare.Begin();
        for (var i = 0; i < Fighters; i++)
            for (var k = 0; k < QuadsEach; k++)
                bare.Draw(texture, At(i) / 2 + new System.Numerics.Vector2(k), null, Microsoft.Xna.Framework.Color.White, k, default, SlotSize / 2f / 64, SpriteEffects.None, 0);
        bare.End();
        device.Present();
    }

    [Benchmark]
    public void Fighting()
    {
        painter.Begin(Color.Black);
        Stage.Draw(painter);
        painter.End();
        device.Present();
    }
}
