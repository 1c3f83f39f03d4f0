/*
 * Times one frame of 300 animated figures against one frame of as many plain quads as the figures
 * are reckoned to have parts. Open creates the window, both drawing paths and the scene, and draws
 * until the pictures are ready. The baseline BareQuads then uses only the SpriteBatch, while
 * AnimatedEnemies advances and paints the engine's scene. Both clear and present the same device.
 */
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Color = Tolvane.QV.Platform.Color;

namespace Tolvane.QV.Speed;

/// <summary>
/// A benchmark that compares a crowd of animated enemies with the same number of plain quads. Opens a window.
/// </summary>
[MemoryDiagnoser]
public class CrowdDrawing
{
    const int Fighters = 300;
    /// <summary>
    /// Makes 300 * 19 = 5700 quads in a frame.
    /// </summary>
    const int QuadsEach = 16 + 3;

    /// <summary>The edge length of a quad in pixels: the average size of a part of an enemy.</summary>
    const float QuadSize = 22;
    static readonly string[] looks = ["01-shambler", "03-barrel", "14-sumo", "04-schoolboy", "16-imp"];

    /// <summary>
    /// Adds two fills to each figure. The green one is painted second, so it lies on top of the
    /// dark one.
    /// </summary>
    sealed class Bar : Node
    {
        protected override void Paint(Painter painter)
        {
            painter.Fill(new(-0.4f, 1.9f, 0.8f, 0.12f), Palette.Night);
            painter.Fill(new(-0.38f, 1.92f, 0.5f, 0.08f), Palette.Green);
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
        _ = new GraphicsDeviceManager(window)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredBackBufferWidth = 540,
            PreferredBackBufferHeight = 960,
            SynchronizeWithVerticalRetrace = false,
        };
        // The graphics device exists only after the window has started, so this must come before
        // it is read.
        window.RunOneFrame();
        device = window.GraphicsDevice;
        painter = new(device);
        bare = new(device);
        texture = new(device, 64, 64);
        texture.SetData(Enumerable.Repeat(Microsoft.Xna.Framework.Color.White, 64 * 64).ToArray());
        Screen.SizeInPixels = new(540, 960);
        Engine.Reset();
        var field = Engine.Root.Add(new Camera());
        // Fills 20 columns and 15 rows, from (-5, -8) to (4.5, 6). The row needs the integer
        // division.
        for (var i = 0; i < Fighters; i++)
        {
            var fighter = field.Add(
                new Figure("enemies/" + looks[i % looks.Length])
                {
                    Position = new(i % 20 / 2f - 5, i / 20 - 8),
                    Children = [new Bar()],
                }
            );
            fighter.Play("walk");
        }
        // Draws at least one frame and repeats until the pictures are ready, to keep that wait out
        // of the measurement.
        do AnimatedEnemies();
        while (!painter.AllPicturesReady);
    }

    /// <summary>
    /// Uses the same 20 columns, but in pixels: quad group 21 starts at (55, 105).
    /// </summary>
    static System.Numerics.Vector2 GetPosition(int i) => new(30 + i % 20 * 25, 50 + i / 20 * 55);

    [Benchmark(Baseline = true)]
    public void BareQuads()
    {
        device.Clear(Microsoft.Xna.Framework.Color.Black);
        bare.Begin();
        for (var i = 0; i < Fighters; i++)
        for (var k = 0; k < QuadsEach; k++)
            bare.Draw(
                texture,
                GetPosition(i) + new System.Numerics.Vector2(k),
                null,
                Microsoft.Xna.Framework.Color.White,
                k,
                default,
                QuadSize / 64,
                SpriteEffects.None,
                0
            );
        // In its default mode the batch collects the quads and sends them to the device here.
        bare.End();
        device.Present();
    }

    [Benchmark]
    public void AnimatedEnemies()
    {
        Engine.Step(1 / 60f);
        painter.Begin(Color.Black);
        Engine.Draw(painter);
        painter.End();
        device.Present();
    }
}
