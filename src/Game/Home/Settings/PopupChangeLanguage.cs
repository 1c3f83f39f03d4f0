namespace Tolvane.QV.Home;

/// <summary>
/// The popup to select a language. The selection is applied with a button, which already shows its text in the new
/// language.
/// </summary>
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

    /// <summary>Selects a language without applying it. An unknown name is ignored.</summary>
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

    /// <summary>The toggle for a language, with its flag and its native name.</summary>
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
                IsLiteral = true,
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
