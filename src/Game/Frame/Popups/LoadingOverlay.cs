namespace Tolvane.QV.Frame;

/// <summary>Keeps all touches away while something outside the game is waited for. The back key does not close it.</summary>
sealed class LoadingOverlay : Component
{
    const int Above = 500;

    public static LoadingOverlay Make()
    {
        var overlay = new LoadingOverlay();
        var text = new Label("loading", Style.Title);
        text.Add(new LoadingText { _arrayString = LoadingText.Dots("loading"), _startDelay = 0, _changeTextDelay = 0.25 });
        Scenes.Kept.Add(new Canvas("loading")
        {
            SortingOrder = Above, Components = [overlay],
            Children = [new Dim(), new Column { Gap = 40, Anchor = new(0.5f, 0.5f), Children = [overlay.seal, text] }],
        });
        return overlay;
    }

    readonly Image seal = new("ui/seal", 260);
    protected override void OnEnable()
    {
        seal.Rotation = 0;
        seal.RotateTo(360, 4).Eased(Ease.Linear).Looped().RealTime();
    }
}
