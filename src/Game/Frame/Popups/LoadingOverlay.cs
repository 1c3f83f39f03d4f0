namespace Tolvane.QV.Frame;

/// <summary>Keeps all touches away while something outside the game is waited for. The back key ends the waiting; whoever asked then hears that no answer came.</summary>
sealed class LoadingOverlay : BasePopup
{
    readonly LoadingSeal seal = new(260);

    public override void OnBack() => Http.CancelAwaited();

    protected override Widget Build()
    {
        var text = new Label("loading", Style.Title);
        text.Add(
            new LoadingText
            {
                _arrayString = LoadingText.WithDots("loading"),
                _startDelay = 0,
                _changeTextDelay = 0.25,
            }
        );
        return new Column
        {
            Gap = 40,
            Anchor = new(0.5f, 0.5f),
            Children = [seal, text],
        };
    }

    protected override void OnEnable() => seal.StartSpinning(4);
}
