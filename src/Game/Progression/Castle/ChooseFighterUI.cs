namespace Tolvane.QV.Progression;

/// <summary>
/// The popup to choose a hero or an ally from a list. It can also offer actions for the one that is already selected.
/// </summary>
public sealed class ChooseFighterUI : BasePopup
{
    const int Columns = 4;
    const float RowHeight = 246;
    const float NoteHeight = 40;
    const float MaxHeight = 1000;

    readonly Grid cells = new() { Gap = 24, RowGap = 20 };
    readonly ScrollView scroll;
    readonly Label hint = new("", Style.Soft) { Padding = new(24, 0) };
    readonly Button leaveButton = new("ally_leave")
    {
        Grow = 1,
        Height = 120,
        Active = false,
    };
    readonly Button trainButton = new PrimaryButton("hero_train") { Grow = 1, Active = false };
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
            Gap = Style.DefaultGap,
            Padding = new(24, 0),
            Active = false,
            Children = [leaveButton, trainButton],
        };
        frame = new("", Close)
        {
            Body = new Column
            {
                Gap = Style.DefaultGap,
                CrossAlign = null,
                Children = [scroll, hint, buttons],
            },
        };
    }

    protected override Widget Build() => frame;

    /// <summary>Fills the popup and returns it.</summary>
    /// <param name="onChosen">Called with the chosen fighter after the popup has closed.</param>
    /// <param name="emptyTextKey">The message to show if the list is empty.</param>
    /// <param name="getNote">Returns a text to show below each fighter.</param>
    public ChooseFighterUI Show(
        string title,
        IReadOnlyList<CharacterModel> fighters,
        CharacterModel? selectedFighter,
        Action<CharacterModel> onChosen,
        string emptyTextKey = "",
        Func<CharacterModel, string>? getNote = null
    )
    {
        frame.Ribbon.TitleLabel.Text = title;
        hint.Text = emptyTextKey;
        hint.Active = fighters.Count == 0 && emptyTextKey.Length > 0;
        scroll.Active = fighters.Count > 0;
        // A check mark shows which allies are in the castle. Among heroes, it would look like a selection.
        var alliesOnly = fighters.All(static fighter => fighter.isSupport);
        cells.Columns = Math.Min(Columns, fighters.Count);
        foreach (var fighter in fighters)
        {
            var cell = cells.Add(new HeroUICell(180, showsStars: true));
            cell.SetHeroData(fighter);
            cell.IsSelected = fighter == selectedFighter;
            cell.Subtitle = getNote?.Invoke(fighter) ?? "";
            cell.HasCheckMark = alliesOnly && fighter != selectedFighter && AllyLineUp.FindSlot(fighter) > 0;
            cell.NewBadgeText =
                fighter.isSupport && Game.listNewAlliesID.Contains(fighter.index) ? Texts.Localize("home_new") : "";
            if (fighter == selectedFighter)
                continue;
            cell.Clicked = () =>
            {
                Game.listNewAlliesID.Remove(fighter.index);
                Close();
                onChosen(fighter);
            };
        }
        scroll.Height = Math.Min(
            MaxHeight,
            (fighters.Count + Columns - 1) / Columns * (getNote is null ? RowHeight : RowHeight + NoteHeight)
                + scroll.Padding.Vertical
        );
        return this;
    }

    /// <summary>The hint below the list, which explains the choice.</summary>
    public string Hint
    {
        set
        {
            hint.Text = value;
            hint.Active = true;
        }
    }

    /// <summary>
    /// Shows a button to remove the selected ally from the castle, and another to open the ally's page. A button is
    /// hidden if its callback is null.
    /// </summary>
    public void ShowActions(Action? onRemove, Action? onOpenPage)
    {
        foreach (var (button, action) in new[] { (leaveButton, onRemove), (trainButton, onOpenPage) })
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

    /// <summary>The first cell of the list, or null if the list is empty. A tutorial points to this cell.</summary>
    public Widget? FirstCell => cells.ChildNodes.OfType<HeroUICell>().FirstOrDefault();
}
