namespace Tolvane.QV.Home;

/// <summary>Marks the tall layout as the one in use. Canvases follow the window's width by themselves.</summary>
public sealed class CanvasSacleCheck : Component
{
    protected override void OnStart() => GameDataManager.isIphoneX.Value = true;
}
