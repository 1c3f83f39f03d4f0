namespace Tolvane.QV.Home;

/// <summary>One of the six groups beside the city. It keeps its place, and is seen while something stands in it.</summary>
public sealed class HomeGroup : Widget
{
    readonly Sign sign;
    readonly EntryButton button;
    readonly Tag clock = new("", 25)
    {
        Anchor = new(0.5f, 1),
        Margin = new(-26, 0, -26, -40),
        Active = false,
    };

    public HomeGroup(HomePlace place, Sign sign, string name)
    {
        Home = place;
        this.sign = sign;
        Title = name;
        Width = 136;
        Height = 156;
        clock.Text.Color = Palette.TitleGold;
        button = new(sign, name, () => HomeGroupUI.Open(place, name));
        button.Word.Fits = true;
        button.Word.Width = Width + 16;
        Add(button);
        Add(clock);
    }

    public HomePlace Home { get; }
    public string Title { get; }

    public void Reload()
    {
        var here = HomeEntries.At(Home);
        button.Active = here.Count > 0;
        button.Button.Picture.Sign = here.FirstOrDefault(static entry => entry.IsFestive)?.Sign ?? sign;
        HomeEntries.Mark(button.Button, Home);
        // Offers are the only ones whose time runs before everybody's eyes.
        clock.Text.Text =
            Home == HomePlace.Offers
                ? here.Select(static entry => entry.Clock()).FirstOrDefault(static text => text != "") ?? ""
                : "";
        clock.Active = clock.Text.Text != "";
    }
}
