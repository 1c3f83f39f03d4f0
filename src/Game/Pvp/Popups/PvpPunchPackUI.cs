namespace Tolvane.QV.Pvp;

/// <summary>Points for pets and the secret board, for money.</summary>
public sealed class PvpPunchPackUI : BasePopup
{
    internal const int Pack = 704;
    internal const int InPack = 300;

    protected override Widget Build()
    {
        var pack = ListIAPManager.GetInstance().GetInAppModelWithPackID(Pack)!;
        return new PopupFrame(pack.Title, Close)
        {
            Components =
            [
                new PackWatch(bought =>
                {
                    if (bought == pack)
                        Close();
                }),
            ],
            Body = new Column
            {
                Gap = Style.Gap,
                Children =
                [
                    new ItemCell(Signs.PvpPoints, 220) { Amount = $"+{InPack}", Rarity = Rarity.Epic },
                    new Label(pack.description),
                ],
            },
            Buttons = [new PackButton(Pack) { Height = 128, Grow = 1 }],
        };
    }
}
