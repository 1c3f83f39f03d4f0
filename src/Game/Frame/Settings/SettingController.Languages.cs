namespace Tolvane.QV.Frame;

public sealed partial class SettingController
{
    readonly Image imgCountry = new(null, 78) { Solid = false };
    readonly Label lblCountry = new("", Style.Word) { Literal = true, Fits = true, Grow = 1 };
    readonly Button langChange = new PrimaryButton { Width = 480 };
    readonly List<LanguageToggle> languages = [];
    Widget popupChangeLanguage = null!;
    string selectLanguage = "";

    void ShowFlag() => (imgCountry.Sign, lblCountry.Text) = (GameLanguage.Stored.Flag, GameLanguage.Stored.Title);

    public void ShowPopupLanguage()
    {
        selectLanguage = GameLanguage.Stored.Name;
        languages.Find(l => l.Language.Name == selectLanguage)!.On = true;
        OnChangeLanguage(selectLanguage);
        popupChangeLanguage.Active = true;
    }

    /// <summary>Picks without applying; an unknown name changes no word.</summary>
    public void OnChangeLanguage(string name)
    {
        selectLanguage = name;
        if (GameLanguage.Find(name) is { } language) langChange.Text = language.Change;
    }
    public void ApplyLanguage()
    {
        GameLanguage.Find(selectLanguage)?.Use();
        ShowFlag();
        popupChangeLanguage.Active = false;
    }

    protected override void OnFrame()
    {
        if (popupChangeLanguage.Active && Input.Take(Key.Back)) popupChangeLanguage.Active = false;
    }

    Widget LanguageList(Widget frame)
    {
        var group = new ToggleGroup();
        foreach (var language in GameLanguage.All) languages.Add(new(language) { Group = group, Changed = on => { if (on) OnChangeLanguage(language.Name); } });
        langChange.Clicked = ApplyLanguage;
        return popupChangeLanguage = new()
        {
            Active = false,
            Children =
            [
                new Dim(),
                new SameTop(frame)
                {
                    Children =
                    [
                        new PopupFrame("language", () => popupChangeLanguage.Active = false)
                        {
                            Body = new Grid { Columns = 2, Gap = 16, Fills = true, Children = Parts.Create<Node>([.. languages]) },
                            Buttons = [langChange],
                        },
                    ],
                },
            ],
        };
    }

    /// <summary>Lets its contents begin where another popup does, so that they cover its title.</summary>
    sealed class SameTop(Widget other) : Widget
    {
        protected override void ArrangeChildren()
        {
            foreach (var child in All) Place((Widget)child, Area with { Y = (Size.Y - other.Size.Y) / 2 }, new(0.5f, 0));
        }
    }

    /// <summary>A flag and the language's own name for itself.</summary>
    sealed class LanguageToggle : Toggle
    {
        readonly Label title;
        readonly Tick tick = new(26) { Active = false };

        public LanguageToggle(GameLanguage language)
        {
            (Language, Height, Padding) = (language, 104, new(36, 0, 24, 4));
            title = new(language.Title, Style.Word) { Literal = true, Align = 0, Grow = 1, Fits = true };
            Add(new Row { Gap = 18, Children = [new Image(language.Flag, 84) { Solid = false }, title, tick] });
        }
        public GameLanguage Language { get; }

        protected override void Paint(Painter painter)
        {
            (tick.Active, title.Color) = (On, On ? Palette.TitleGold : Color.White);
            painter.Frame(On ? Art.Repainted("ui/chip", Palette.Night, Palette.Indigo) : Art.Get("ui/chip"), Area, Color.White, Size.Y / 72);
        }
    }
}
