namespace Tolvane.QV.Home;

public sealed partial class SettingController
{
    readonly Label txtDevice = new("ID\u00A0" + GameServer.PublicId, Style.Small with { Size = 32 })
    {
        IsLiteral = true,
        ShrinksToFit = true,
        Align = 0,
    };
    readonly Label _txtVersion = new("V " + Device.Version, Style.Small with { Size = 32 })
    {
        IsLiteral = true,
        Align = 0,
    };
    readonly Image imgCountry = new(null, 78) { BlocksTouches = false };
    readonly Label lblCountry = new("", Style.OnPicture)
    {
        IsLiteral = true,
        ShrinksToFit = true,
        Grow = 1,
    };
    readonly Button btnLink = new PrimaryButton(IsLinked ? "settings_unlink" : "settings_link");

    protected override Widget Build()
    {
        btnLink.Clicked = ToggleLink;
        btnLink.Active = FacebookController.HasLogin;
        _txtVersion.Add(new Tap(InfoAction));
        Button[] links = [.. CreateLinks()];
        return new PopupFrame("settings", Close)
        {
            Body = new Column
            {
                Gap = 12,
                CrossAlign = null,
                Children =
                [
                    .. CreateSwitches(),
                    CreateLine(
                        "noto:globe-showing-asia-australia",
                        "language",
                        new Button
                        {
                            Width = 284,
                            Height = 84,
                            Clicked = ShowPopupLanguage,
                            Children = [new Row { Gap = 14, Children = [imgCountry, lblCountry] }],
                        }
                    ),
                    CreateLine(
                        "noto:seedling",
                        "settings_new_game",
                        new DangerButton("settings_reset")
                        {
                            Width = 284,
                            Height = 84,
                            Clicked = AskToStartOver,
                        }
                    ),
                    new Grid
                    {
                        Columns = 2,
                        Gap = 12,
                        StretchesCells = true,
                        Margin = new(0, 12),
                        Active = links.Length > 0,
                        Children = Parts.Create<Node>(links),
                    },
                    btnLink,
                    new Row
                    {
                        Gap = 24,
                        Children =
                        [
                            new Column
                            {
                                Grow = 1,
                                Gap = 0,
                                CrossAlign = 0,
                                Children = [_txtVersion, txtDevice],
                            },
                            new Button("settings_copy")
                            {
                                Width = 160,
                                Height = 96,
                                Clicked = DeviceIDClick,
                            },
                        ],
                    },
                    new Label("settings_credits", Style.Small with { Size = Style.MinReadableSize }),
                ],
            },
        };
    }

    static GroupBox CreateLine(Icon icon, string name, Widget control) =>
        new()
        {
            Height = 92,
            Padding = new(28, 0, 20, 0),
            Children =
            [
                new Row
                {
                    Gap = 24,
                    Children =
                    [
                        new Image(icon, 62),
                        new Label(name, Style.Body with { Size = 40 }) { Align = 0, Grow = 1 },
                        control,
                    ],
                },
            ],
        };

    void ShowFlag()
    {
        imgCountry.Icon = GameLanguage.Selected.Flag;
        lblCountry.Text = GameLanguage.Selected.NativeName;
    }

    public void ShowPopupLanguage() => PopupManager.Open<PopupChangeLanguage>().Closed += ShowFlag;
}
