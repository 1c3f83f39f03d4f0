using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>A row that offers a small amount of a currency for watching a video.</summary>
public sealed class AdsCell : Widget
{
    public static readonly Reward GemGift = new(Kind.Gem, 3);
    public static readonly Reward StaminaGift = new(Kind.Stamina, 20);

    /// <summary>Creates the offer.</summary>
    /// <param name="watched">Called after the reward was given.</param>
    public AdsCell(Reward gift, Action? watched = null)
    {
        var button = new VideoButton(AdsSource.Resource_Free, "free_watch")
        {
            Width = 330,
            Height = 104,
            Watched = () =>
            {
                Reward.GiveAndShow([gift], CurrencySource.AdsFree);
                watched?.Invoke();
            },
        };
        Add(
            new GroupBox
            {
                Padding = new(24, 14, 20, 14),
                Children =
                [
                    new Row
                    {
                        Gap = 16,
                        Children =
                        [
                            new Image(gift.View!.Icon, 80) { BlocksTouches = false },
                            new Label($"+{gift.Amount}", Style.Title with { Color = Palette.TitleGold })
                            {
                                IsLiteral = true,
                            },
                            new Widget { Grow = 1 },
                            button,
                        ],
                    },
                ],
            }
        );
    }
}
