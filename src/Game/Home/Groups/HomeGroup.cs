namespace Tolvane.QV.Home;

/// <summary>
/// The button of a group of features, such as gifts or quests, next to the city. It has a fixed position and is hidden
/// while the group is empty.
/// </summary>
public sealed class HomeGroup : Widget
{
    readonly Icon icon;
    readonly EntryButton button;
    readonly TextPill timeLeft = new("", 25)
    {
        Anchor = new(0.5f, 1),
        Margin = new(-26, 0, -26, -40),
        Active = false,
    };

    public HomeGroup(HomeSection section, Icon icon, string titleKey)
    {
        Section = section;
        this.icon = icon;
        Title = titleKey;
        Width = 136;
        Height = 156;
        timeLeft.Label.Color = Palette.TitleGold;
        button = new(icon, titleKey, () => HomeGroupUI.Open(section, titleKey));
        button.Label.ShrinksToFit = true;
        button.Label.Width = Width + 16;
        Add(button);
        Add(timeLeft);
    }

    public HomeSection Section { get; }
    public string Title { get; }

    public void Reload()
    {
        var entries = HomeEntries.GetAvailable(Section);
        button.Active = entries.Count > 0;
        button.Button.Picture.Icon = entries.FirstOrDefault(static entry => entry.IsSeasonal)?.Icon ?? icon;
        HomeEntries.UpdateBadge(button.Button, Section);
        // Offers are the only group that shows the remaining time on its button.
        timeLeft.Label.Text =
            Section == HomeSection.Offers
                ? entries.Select(static entry => entry.GetTimeText()).FirstOrDefault(static text => text != "") ?? ""
                : "";
        timeLeft.Active = timeLeft.Label.Text != "";
    }
}
