namespace Tolvane.QV.DevTools;

sealed class PanelSamples : ISamples
{
    public void AddSamples() =>
        Gallery.Popup(
            "frame/developer",
            static () =>
            {
                DeveloperBar.Show();
                PopupManager.Open<DeveloperPanel>();
            }
        );
}
