using System.Globalization;
using Tolvane.QV;
using Tolvane.QV.Desktop;
using Tolvane.QV.DevTools;
using Tolvane.QV.Frame;
using Tolvane.QV.Online;

GalleryRun? gallery = null;
if (args is ["--date", var date, ..]) Device.Ahead = DateTime.Parse(date, CultureInfo.InvariantCulture) - Device.Now.Date;
using var window = new Window(game =>
{
    Texts.Load(Path.Combine(Device.ContentFolder, "texts"));
    Ringwall.Register();
    Cards.View = CardView.Show;
    if (args is ["--gallery", var folder, ..])
    {
        gallery = new(folder, args.ElementAtOrDefault(2) ?? "");
        gallery.Next();
        return;
    }
    SoundDevice.Open();
    SaveFolder.InBackground = true;
    Scenes.Open(SplashController.Scene);
    if (args is [var link]) InviteUserController.Accept(link);
    game.ComeWhenCalled();
});
window.Run();
gallery?.Dispose();
return gallery is { Failed: > 0 } ? 1 : 0;
