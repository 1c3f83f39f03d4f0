namespace Tolvane.QV.Progression;

/// <summary>The popup that lists all perks in the game. It doesn't sell any.</summary>
public sealed class PopupReSearchSkill : BasePopup
{
    protected override Widget Build()
    {
        var list = new Grid
        {
            Columns = 2,
            Gap = 16,
            StretchesCells = true,
            Children = Parts.Create<Node>([
                .. GameAssetDataManager.GetInstance().reSearchSkillAssetData.listReSearchSkill.Select(CreateCell),
            ]),
        };
        var frame = new PopupFrame("research_list", Close)
        {
            Body = new ScrollView { Height = 1150, Content = list },
        };
        frame.Ribbon.TitleLabel.Values = [PerkUpgrade.PerkCount];
        return frame;
    }

    static GroupBox CreateCell(ReSearchSkillModel design)
    {
        var own = PerkUpgrade.Learned.FirstOrDefault(perk => perk.skillID == design.skillID);
        return new()
        {
            Padding = new(16, 14),
            Tone = own is null ? Tone.Plain : Tone.Own,
            Children =
            [
                new Row
                {
                    Gap = 28,
                    Children =
                    [
                        new SkillCell(design.Picture, 96) { Level = own?.Level ?? 0 },
                        new Column
                        {
                            Grow = 1,
                            CrossAlign = 0,
                            Gap = 2,
                            Children =
                            [
                                new Label(design.name, Style.Body with { Size = 30 })
                                {
                                    ShrinksToFit = true,
                                    PrefersTwoLines = true,
                                    Align = 0,
                                },
                                new Label(
                                    design.description,
                                    Style.Tiny with
                                    {
                                        Size = 23,
                                        Color = Palette.SoftBrown,
                                        HasOutline = false,
                                    }
                                )
                                {
                                    Align = 0,
                                },
                                new Label(
                                    (own ?? design).BonusText,
                                    Style.Body with
                                    {
                                        Size = 30,
                                        Color = Palette.Good,
                                    }
                                )
                                {
                                    Align = 0,
                                },
                            ],
                        },
                    ],
                },
            ],
        };
    }
}
