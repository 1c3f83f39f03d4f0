namespace Tolvane.QV.DevTools;

sealed class PanelSamples : ISamples
{
    public void Add() =>
        Gallery.Popup(
            "frame/developer",
            static () =>
            {
                DeveloperBar.Show();
                PopupManager.Open<DeveloperPanel>();
            }
        );
}
