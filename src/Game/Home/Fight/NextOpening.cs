namespace Tolvane.QV.Home;

/// <summary>The one thing that opens next, and the stage to win for it.</summary>
sealed class NextOpening : Widget
{
    /// <summary>What needs no entry on the home screen to be there.</summary>
    static readonly Feature[] always = [Feature.Map, Feature.BattleItems, Feature.Strengthening, Feature.Auto, Feature.SpeedUp, Feature.SecondHero];

    readonly Image sign = new(null, 62) { Solid = false };
    readonly Label when = new("", Style.Small with { Size = 27 }) { Align = 0, Fits = true }, name = new("", Style.Body) { Align = 0, Fits = true };

    public NextOpening()
    {
        (Width, Height) = (402, 92);
        Add(new Fill(Palette.Sand, 26));
        Add(new Row { Gap = 16, Padding = new(21, 0, 16, 0), Children = [sign, new Column { Across = 0, Gap = 0, Grow = 1, Children = [when, name] }] });
    }

    public void Reload()
    {
        var next = Opens.Coming.FirstOrDefault(static opening => opening.Sign is not null && (always.Contains(opening.Feature) || HomeEntries.Of(opening.Feature) is { } entry && entry.Here()));
        Active = next is not null;
        if (next is null) return;
        (sign.Sign, name.Text, when.Text, when.Values) = (next.Sign, next.Name, "home_opens_next", [StagePlace.Of(next.Stage)]);
    }
}
