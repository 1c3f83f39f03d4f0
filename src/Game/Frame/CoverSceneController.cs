using System.Numerics;

namespace Tolvane.QV.Frame;

/// <summary>The castle gate that closes over every change of scene.</summary>
public sealed class CoverSceneController : Component
{
    const int Above = 1000;
    const float CloseSeconds = 0.2f, OpenSeconds = 0.6f, Tick = 0.25f;

    readonly Image left = Wing(0), right = Wing(1), seal = new("ui/seal", 260) { Anchor = new(0.5f, 0.5f) };
    readonly Label lblLoading = new("", Style.Title) { Anchor = new(0.5f, 0.5f), Margin = new(0, 400, 0, 0) };

    static Image Wing(float side) => new("ui/gate") { Anchor = new(side, 0.5f), Pivot = new(side, 0.5f) };

    public static Canvas Template(CoverSceneController cover) => new("cover")
    {
        SortingOrder = Above, Column = false, Components = [cover],
        Children = [new Widget { Solid = true, Children = [cover.left, cover.right, cover.seal, cover.lblLoading] }],
    };

    public void ShowCoverScene(bool show)
    {
        Tween.Stop(Node);
        Tween.Custom(Node, show ? CloseSeconds : OpenSeconds, u => Part(show ? 1 - u : u)).Eased(show ? Ease.OutQuad : Ease.InQuad).RealTime();
        lblLoading.Active = seal.Active = show;
        if (show) Run(Count());
    }
    void Part(float open)
    {
        var half = Screen.Size.X / 2;
        left.Position = new(-half * open, 0);
        right.Position = new(half * open, 0);
    }

    IEnumerator<Wait> Count()
    {
        seal.RotateTo(360, 4).Eased(Ease.Linear).Looped().RealTime();
        for (var i = 0; ; i++)
        {
            lblLoading.Text = Texts.Of("loading") + new string('.', i % 3 + 1);
            yield return Wait.Real(Tick);
        }
    }
}
