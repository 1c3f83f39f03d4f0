using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>A few gems for a video, for who has run out of them.</summary>
public sealed class AdsCell : Widget
{
    const int Gems = 3;

    /// <param name="watched">For who shows what has changed.</param>
    public AdsCell(Action? watched = null)
    {
        var button = new VideoButton(AdsSource.Resource_Free, "free_watch")
        {
            Width = 330, Height = 104, Watched = () =>
            {
                Reward.GiveAndShow([new(Kind.Gem, Gems)], CurrencySource.AdsFree);
                watched?.Invoke();
            },
        };
        Add(new Well { Padding = new(24, 14, 20, 14), Children = [new Row { Gap = 16, Children = [new Image(Signs.Gems, 80) { Solid = false }, new Label($"+{Gems}", Style.Title with { Color = Palette.TitleGold }) { Literal = true }, new Widget { Grow = 1 }, button] }] });
    }
}
