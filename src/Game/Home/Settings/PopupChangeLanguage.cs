namespace Tolvane.QV.Home;

/// <summary>The languages by their own names. One is picked first and applied with the button, which speaks it already.</summary>
public sealed class PopupChangeLanguage : BasePopup
{
    readonly Button langChange = new PrimaryButton { Width = 480 };
    readonly LanguageToggle[] languages;
    string selectLanguage = "";

    public PopupChangeLanguage()
    {
        langChange.Clicked = ApplyLanguage;
        var group = new ToggleGroup();
        languages =
        [
            .. GameLanguage.All.Select(language => new LanguageToggle(language)
            {
                Group = group,
                Changed = on =>
                {
                    if (on)
                        OnChangeLanguage(language.Name);
                },
            }),
        ];
    }

    protected override Widget Build() =>
        new PopupFrame("language", Close)
        {
            Body = new Grid
            {
                Columns = 2,
                Gap = 16,
                StretchesCells = true,
                Children = [.. languages],
            },
            Buttons = [langChange],
        };

    protected override void OnEnable()
    {
        var stored = GameLanguage.Selected.Name;
        Array.Find(languages, l => l.Language.Name == stored)!.IsOn = true;
        OnChangeLanguage(stored);
    }

    /// <summary>Picks without applying; an unknown name changes no word.</summary>
    public void OnChangeLanguage(string name)
    {
        selectLanguage = name;
        if (GameLanguage.Find(name) is { } language)
            langChange.Text = language.ChangeText;
    }

    public void ApplyLanguage()
    {
        GameLanguage.Find(selectLanguage)?.Select();
        Close();
    }

    /// <summary>A flag and the language's own name for itself.</summary>
    sealed class LanguageToggle : Toggle
    {
        readonly Label title;
        readonly CheckMark tick = new(26) { Active = false };

        public LanguageToggle(GameLanguage language)
        {
            Language = language;
            Height = 104;
            Padding = new(36, 0, 24, 4);
            title = new(language.NativeName, Style.OnPicture)
            {
                Literal = true,
                Align = 0,
                Grow = 1,
                ShrinksToFit = true,
            };
            Add(new Row { Gap = 18, Children = [new Image(language.Flag, 84) { BlocksTouches = false }, title, tick] });
        }

        public GameLanguage Language { get; }

        protected override void Paint(Painter painter)
        {
            tick.Active = IsOn;
            title.Color = IsOn ? Palette.TitleGold : Color.White;
            painter.DrawFrame(
                IsOn ? Art.GetRecolored("ui/chip", Palette.Night, Palette.Indigo) : Art.Get("ui/chip"),
                Area,
                Color.White,
                Size.Y / 72
            );
        }
    }
}
