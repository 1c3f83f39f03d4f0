namespace Tolvane.QV.Drawing;

/// <summary>
/// Drawings of the heroes. Page size 480 x 520, with the ground at 240,490. The animations of the hero rig
/// move them all.
/// </summary>
static class Heroes
{
    public static void Draw(string dir)
    {
        FirstHeroes.Draw(dir);
        LaterHeroes.Draw(dir);
    }
}
