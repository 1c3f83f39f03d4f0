using System.Numerics;

namespace Tolvane.QV.Platform;

/// <summary>Brings touches to what lies under them.</summary>
static class Pointers
{
    public static void Down(Touch touch) { }
    public static void Move(Touch touch) { }
    public static void Up(Touch touch, bool click) { }
    public static void Wheel(Vector2 at, float notches) { }
    public static void Reset() { }
}
