namespace Tolvane.QV.Rewards;

/// <summary>A picture of a city with its name. The frame shows the city's rarity.</summary>
sealed class CityView : Platform.Frame
{
    const float SceneTop = 455;
    static readonly string[] frames = ["ui/cell-common", "ui/cell-rare", "ui/cell-epic", "ui/cell-legendary"];

    public CityView(CityTaxModel city)
        : base(frames[(int)city.rarityType])
    {
        Padding = new(21, 21, 21, 27);
        Add(
            new Mask
            {
                Children =
                [
                    new SceneStrip(StageId.GetCityPicture(city.id - 1), SceneTop),
                    new Column
                    {
                        Anchor = new(0.5f, 1),
                        Gap = 0,
                        Padding = new(0, 0, 0, 10),
                        Children =
                        [
                            new Label(Game.GetCityName(city.id - 1), Style.Title),
                            new Label(city.description, Style.Tiny),
                        ],
                    },
                ],
            }
        );
    }
}
