using Microsoft.Xna.Framework;
using Tolvane.QV.Desktop;

namespace Tolvane.QV.Tests;

public sealed class WindowPlacementTests
{
    /// <summary>On Linux, SDL reports a normal size when a maximised window was minimised and is shown again.</summary>
    [Fact]
    public void MinimisingKeepsMaximisedWindowAndItsPreviousSize()
    {
        Rectangle normal = new(100, 80, 500, 900);
        Rectangle maximised = new(0, 20, 1300, 1480);
        var placement = new WindowPlacement();
        placement.Remember(normal, isNormalSize: true, isMaximised: false);
        placement.Remember(maximised, isNormalSize: false, isMaximised: true);
        placement.Remember(maximised, isNormalSize: false, isMaximised: false);
        placement.Remember(maximised, isNormalSize: true, isMaximised: false);
        Assert.Equal((true, normal), (placement.IsMaximised, placement.CurrentBounds));
        placement.Remember(normal, isNormalSize: true, isMaximised: false);
        Assert.Equal((false, normal), (placement.IsMaximised, placement.CurrentBounds));
    }

    /// <summary>The player may switch off the television that the game fills, and then leave full screen.</summary>
    [Theory, InlineData(100, false), InlineData(5000, true)]
    public void WindowLeavesFullScreenOnConnectedScreen(int x, bool isMoved)
    {
        TouchScreenTests.StartSdl();
        Rectangle normal = new(x, 80, 300, 500);
        var placement = new WindowPlacement();
        placement.Remember(normal, isNormalSize: true, isMaximised: false);
        var bounds = placement.BoundsAfterFullScreen!.Value;
        Assert.Equal((isMoved, normal.Size), (bounds != normal, bounds.Size));
        Assert.NotNull(Sdl.FindScreen(bounds.Center.X, bounds.Y));
    }
}
