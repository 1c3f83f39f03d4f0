namespace Tolvane.QV.Progression;

/// <summary>Heroes or allies to choose one from. Whoever is chosen already can be looked at or sent away.</summary>
public sealed class ChooseFighterUI : BasePopup
{
    const int Columns = 4;
    const float Row = 246;
    const float Note = 40;
    const float MaxHeight = 1000;

    readonly Grid cells = new() { Gap = 24, RowGap = 20 };
    readonly ScrollView scroll;
    readonly Label hint = new("", Style.Soft) { Padding = new(24, 0) };
    readonly Button btnLeave = new("ally_leave")
    {
        Grow = 1,
        Height = 120,
        Active = false,
    };
    readonly Button btnTrain = new PrimaryButton("hero_train") { Grow = 1, Active = false };
    readonly Row buttons;
    readonly PopupFrame frame;

    public ChooseFighterUI()
    {
        scroll = new()
        {
            Content = cells,
            Width = 840,
            Padding = new(24, 16, 24, 0),
        };
        buttons = new()
        {
            Gap = Style.Gap,
            Padding = new(24, 0),
            Active = false,
            Children = [btnLeave, btnTrain],
        };
        frame = new("", Close)
        {
            Body = new Column
            {
                Gap = Style.Gap,
                CrossAlign = null,
                Children = [scroll, hint, buttons],
            },
        };
    }

    protected override Widget Build() => frame;

    /// <param name="choose">Gets one of the others, after the popup has closed.</param>
    /// <param name="none">What to say when there is nobody.</param>
    /// <param name="note">A fact about each.</param>
    public ChooseFighterUI Show(
        string title,
        IReadOnlyList<CharacterModel> fighters,
        CharacterModel? chosen,
        Action<CharacterModel> choose,
        string none = "",
        Func<CharacterModel, string>? note = null
    )
    {
        frame.Ribbon.Title.Text = title;
        hint.Text = none;
        hint.Active = fighters.Count == 0 && none.Length > 0;
        scroll.Active = fighters.Count > 0;
        // Among heroes a tick would say that they are chosen.
        var alliesOnly = fighters.All(static fighter => fighter.isSupport);
        cells.Columns = Math.Min(Columns, fighters.Count);
        foreach (var fighter in fighters)
        {
            var cell = cells.Add(new HeroUICell(180, showsStars: true));
            cell.SetHeroData(fighter);
            cell.IsSelected = fighter == chosen;
            cell.Subtitle = note?.Invoke(fighter) ?? "";
            cell.HasCheckMark = alliesOnly && fighter != chosen && AllyLineUp.FindSlot(fighter) > 0;
            cell.NewBadgeText =
                fighter.isSupport && Game.listNewAlliesID.Contains(fighter.index) ? Texts.Localize("home_new") : "";
            if (fighter == chosen)
                continue;
            cell.Clicked = () =>
            {
                Game.listNewAlliesID.Remove(fighter.index);
                Close();
                choose(fighter);
            };
        }
        scroll.Height = Math.Min(
            MaxHeight,
            (fighters.Count + Columns - 1) / Columns * (note is null ? Row : Row + Note) + scroll.Padding.Down
        );
        return this;
    }

    /// <summary>Below those who can be chosen.</summary>
    public string Hint
    {
        set
        {
            hint.Text = value;
            hint.Active = true;
        }
    }

    /// <summary>What can be done with the one who is chosen.</summary>
    public void ShowActions(Action? leave, Action? train)
    {
        foreach (var (button, action) in new[] { (btnLeave, leave), (btnTrain, train) })
        {
            button.Active = action is not null;
            button.Clicked = () =>
            {
                Close();
                action?.Invoke();
            };
        }
        buttons.Active = true;
    }

    /// <summary>For lessons.</summary>
    public Widget? FirstCell => cells.All.OfType<HeroUICell>().FirstOrDefault();
}
