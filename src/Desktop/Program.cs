using Tolvane.QV.Desktop;

using var window = new Window(() =>
{
    SampleScene.Register(); Scenes.Open("sample");
    if (args is ["--shot", var to]) Screenshot.Save(to, () => { Screenshot.Save(to, Device.Finish); });
});
window.Run();
