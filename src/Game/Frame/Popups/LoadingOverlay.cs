namespace Tolvane.QV.Frame;

/// <summary>
/// A popup that blocks all touches while the game waits for a reply from outside. The back key cancels the request,
/// which then fails like one without a reply.
/// </summary>
sealed class LoadingOverlay : BasePopup
{
    readonly LoadingSeal seal = new(260);

    public override void OnBack() => Http.CancelAwaitedRequests();

    protected override Widget Build()
    {
        var text = new Label("loading", Style.Title);
        text.Add(
            new LoadingText
            {
                _arrayString = LoadingText.AddDots("loading"),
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
