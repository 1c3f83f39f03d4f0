namespace Tolvane.QV.Progression;

/// <summary>
/// A row of a page, for something that the player can upgrade. It shows a picture, the name, the level, the current
/// effect, the gain of the next level and a button.
/// </summary>
public abstract class UpgradeRow : Widget
{
    public const float RowHeight = 208;
    protected const float PictureSize = 160;

    readonly Label lblName = new("", Style.Body with { Size = 40 })
    {
        ShrinksToFit = true,
        Align = 0,
        Grow = 1,
    };
    readonly Label lblLevel = new("", Style.Soft);
    readonly Label lblLine = new("", Style.Soft)
    {
        ShrinksToFit = true,
        PrefersTwoLines = true,
        Align = 0,
    };
    readonly LevelUpLight light = new()
    {
        Magnification = 1.4f,
        Width = PictureSize,
        Height = PictureSize,
    };

    protected UpgradeRow(Widget picture)
    {
        picture.Anchor = new(0.5f, 0.5f);
        Height = RowHeight;
        Add(
            new GroupBox
            {
                Padding = new(18, 0, 24, 0),
                Children =
                [
                    new Row
                    {
                        Gap = 16,
                        Children =
                        [
                            new Widget
                            {
                                Width = PictureSize,
                                Height = PictureSize,
                                Children = [picture, light],
                            },
                            new Column
                            {
                                Grow = 1,
                                Gap = 14,
                                CrossAlign = 0,
                                Children = [new Row { Gap = 18, Children = [lblName, lblLevel] }, lblLine],
                            },
                            Button,
                        ],
                    },
                ],
            }
        );
    }

    protected PriceButton Button { get; } = new("upgrade") { Width = 224 };

    /// <summary>Updates the texts of the row.</summary>
    /// <param name="level">The current level, or 0 if the player doesn't have it yet.</param>
    /// <param name="effect">The current effect, already localised. Use <see cref="Emphasize"/> for its numbers.</param>
    /// <param name="gain">The gain of the next level, or an empty text.</param>
    protected void Show(string name, int level, string effect, string gain = "")
    {
        lblName.Text = name;
        lblLevel.Text = "hero_level";
        lblLevel.Values = [level];
        lblLevel.Active = level > 0;
        lblLine.Text = gain.Length == 0 ? effect : $"{effect}  <color=green><size=28>+{gain}</size></color>";
    }

    /// <summary>Returns the given text with markup that makes it larger and changes its colour.</summary>
    protected static string Emphasize(string text) => $"<color=#6A4530><size=34>{text}</size></color>";

    protected void Celebrate()
    {
        light.PlayEffect();
        SoundManager.PlaySound(SoundManager.LevelUpItem);
    }
}
