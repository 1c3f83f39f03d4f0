namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of all kinds of widgets, on pages that look like those of the game.</summary>
sealed class WidgetSamples : ISamples
{
    public void AddSamples()
    {
        Gallery.Add("widgets/alert", () => OverCity(Alert()));
        Gallery.Add("widgets/confirm", () => OverCity(Confirm()));
        Gallery.Add("widgets/controls", () => OverCity(Controls()));
        Gallery.Add("widgets/cells", Cells);
        Gallery.Add("widgets/rewards", () => OverCity(Rewards()));
        Gallery.Add("widgets/hero", Hero);
        Gallery.Add("widgets/scrolling", () => OverCity(Scrolling()));
        Gallery.Add("widgets/in-world", InWorld);
        Gallery.Add("widgets/texts", () => OverCity(Texts()));
    }

    sealed class Entry : Cell<int>
    {
        readonly Label text = new("", Style.Body);

        public Entry() =>
            Add(
                new GroupBox
                {
                    Padding = new(24, 8),
                    Children =
                    [
                        new Row
                        {
                            Gap = 20,
                            Children =
                            [
                                new Image(Icons.Coins, 60),
                                text,
                                new Widget { Grow = 1 },
                                new Button("领取") { Height = 84, Clicked = () => text.Text += " ✓" },
                            ],
                        },
                    ],
                }
            );

        public override void Show(int entry) => text.Text = $"第 {entry + 1} 名";
    }

    static PopupFrame Scrolling() =>
        new("五千行", static () => { })
        {
            Body = new Column
            {
                Gap = 24,
                CrossAlign = null,
                Children =
                [
                    new Carousel(420)
                    {
                        Height = 300,
                        NeighbourScale = 0.8f,
                        Items =
                        [
                            .. Enumerable
                                .Range(1, 5)
                                .Select(static n => new Widget
                                {
                                    Children =
                                    [
                                        new ColorBox(Palette.Indigo, 30) { Margin = new(10) },
                                        new Label($"{n}", Style.Number),
                                    ],
                                }),
                        ],
                    },
                    new ScrollList<int>(static () => new Entry(), new(0, 108))
                    {
                        Gap = 12,
                        Height = 800,
                        Items = [.. Enumerable.Range(0, 5000)],
                    },
                ],
            },
        };

    static Node InWorld() =>
        new Figure("enemies/01-shambler")
        {
            Children =
            [
                new WorldCanvas(
                    new Column
                    {
                        Children =
                        [
                            new Label("-128", Style.Title),
                            new ProgressBar(0.4f)
                            {
                                Width = 160,
                                Height = 28,
                                Color = Palette.Red,
                            },
                        ],
                    }
                )
                {
                    Position = new(0, 2.6f),
                },
            ],
        };

    static Widget City => new Scenery("scene/city-01");

    static Widget OverCity(Widget popup) => new() { Children = [City, new DimOverlay(), popup] };

    static PopupFrame Alert() =>
        new("提示")
        {
            Body = new Column
            {
                Gap = 40,
                Children = [new Image(Icons.Lock, 150), new Label("通过第 1-10 关后解锁", Style.Large)],
            },
            Buttons = [new PrimaryButton("知道了") { Width = 384 }],
        };

    static PopupFrame Confirm() =>
        new("购买金币")
        {
            Body = new Column
            {
                Gap = 10,
                Children =
                [
                    new Image(Icons.Coins, 150),
                    new Label("用 100 钻石购买 20,000 金币？", Style.Large),
                    new Label("现有 <sprite=1> 1,260", Style.Soft),
                ],
            },
            Buttons =
            [
                new Button("取消") { Height = 128, Grow = 1 },
                new PriceButton("购买", new Price(Icons.Gems, "100")) { Grow = 1 },
            ],
        };

    static PopupFrame Controls()
    {
        static GroupBox Line(Icon icon, string text, Widget control) =>
            new()
            {
                Padding = new(28, 16, 24, 16),
                Children =
                [
                    new Row
                    {
                        Gap = 24,
                        Children =
                        [
                            new Image(icon, 68),
                            new Label(text, Style.Body with { Size = 40 }) { Align = 0, Grow = 1 },
                            control,
                        ],
                    },
                ],
            };
        return new("设置", static () => { })
        {
            Body = new Column
            {
                Gap = 14,
                CrossAlign = null,
                Children =
                [
                    Line("noto:speaker-high-volume", "音效", new Toggle(true)),
                    Line("noto:snowflake", "雪花", new Toggle()),
                    Line("noto:musical-notes", "音乐", new Slider(100, 60) { Width = 380 }),
                    Line("noto:globe-showing-asia-australia", "语言", new Button("中文", "flags/cn") { Width = 284 }),
                    new TextField("输入名字"),
                    new SegmentedControl("礼包", "宝箱", "钻石") { SelectedIndex = 1 },
                    new Row
                    {
                        Gap = 24,
                        Children = [new Button("官方主页") { Grow = 1 }, new DangerButton("删除") { Grow = 1 }],
                    },
                    new Row
                    {
                        Gap = 24,
                        Children =
                        [
                            new ArrowButton(false),
                            new ArrowButton(),
                            new IconButton("game:house", "主页"),
                            new IconButton("noto:calendar"),
                            new Button("已售完") { IsInteractable = false, Grow = 1 },
                        ],
                    },
                    new PrimaryButton("关联账号"),
                    new Button { IsBusy = true },
                ],
            },
        };
    }

    static Widget Cells() =>
        new()
        {
            Children =
            [
                City,
                new Column
                {
                    MainAlign = 0,
                    Gap = 24,
                    Padding = new(40, 40),
                    CrossAlign = null,
                    Children =
                    [
                        new Row
                        {
                            Gap = 30,
                            Children =
                            [
                                new CurrencyChip(Icons.Gems, "1,260", static () => { }),
                                new CurrencyChip(Icons.Ticket, "12", static () => { }),
                                new CurrencyChip(Icons.Scrap, "8,450"),
                            ],
                        },
                        new SegmentedControl("制作", "背包") { SelectedIndex = 1 },
                        new Panel
                        {
                            Children =
                            [
                                new Grid
                                {
                                    Columns = 4,
                                    Gap = 24,
                                    RowGap = 20,
                                    Children =
                                    [
                                        CreateWeaponCell(
                                            "weapons/05-alley-rattler",
                                            Rarity.Legendary,
                                            "帝王加特林",
                                            18,
                                            3
                                        ),
                                        CreateWeaponCell(
                                            "weapons/15-frost-ray",
                                            Rarity.Epic,
                                            "霓虹脉冲枪",
                                            16,
                                            2,
                                            badgeText: "!"
                                        ),
                                        new ItemCell("noto:ring", 216)
                                        {
                                            Caption = "银戒指",
                                            Subtitle = "战力 64",
                                            Level = 2,
                                            StarCount = 1,
                                        },
                                        new ItemCell("noto:gear", 216) { Caption = "齿轮", Amount = "×14" },
                                        new ItemCell("noto:wood", 216)
                                        {
                                            Rarity = Rarity.Rare,
                                            Caption = "已选",
                                            HasCheckMark = true,
                                            IsSelected = true,
                                        },
                                        new ItemCell(Icons.Gems, 216)
                                        {
                                            Rarity = Rarity.Rare,
                                            Caption = "已领",
                                            IsClaimed = true,
                                        },
                                        new ItemCell("noto:battery", 216) { Caption = "未解锁", IsLocked = true },
                                        new ItemCell(null, 216) { Clicked = static () => { } },
                                        new FigureTile("heroes/01-punker", "朋克骑士", 24, 216)
                                        {
                                            Rarity = Rarity.Epic,
                                        },
                                        new FigureTile("heroes/02-squirrel", "松鼠少女", 21, 216)
                                        {
                                            Rarity = Rarity.Rare,
                                        },
                                        new SkillCell(Icon.OnPlate("game:fireball", Palette.Red), 164)
                                        {
                                            Caption = "火球",
                                            Level = 6,
                                        },
                                        new SkillCell(Icon.OnPlate("game:shield", Palette.Blue), 164)
                                        {
                                            Caption = "冷却",
                                            CooldownLeft = 0.7f,
                                        },
                                    ],
                                },
                            ],
                        },
                    ],
                },
            ],
        };

    static ItemCell CreateWeaponCell(
        string picture,
        Rarity rarity,
        string name,
        int level,
        int stars,
        string badgeText = ""
    ) =>
        new(picture, 216)
        {
            HasDiagonalIcon = true,
            Rarity = rarity,
            Caption = name,
            Subtitle = "战力 1,712",
            Level = level,
            StarCount = stars,
            BadgeText = badgeText,
        };

    static PopupFrame Rewards() =>
        new("南瓜农庄 5-7", static () => { })
        {
            Body = new Column
            {
                Gap = 24,
                CrossAlign = null,
                Children =
                [
                    new Stars(2, 3, 92),
                    new ProgressBar(0.6f)
                    {
                        Icon = "noto:skull",
                        Label = { Text = "第 6 / 10 波" },
                        Margin = new(32, 0, 0, 0),
                    },
                    new GroupBox
                    {
                        Children =
                        [
                            new Column
                            {
                                Gap = 10,
                                Children =
                                [
                                    new Label("通关可得", Style.Body),
                                    new Row
                                    {
                                        Gap = 78,
                                        Children =
                                        [
                                            new ItemCell(Icons.Coins, 130) { Amount = "13.58K", Caption = "金币" },
                                            new ItemCell(Icons.Scrap, 130) { Amount = "2.92K", Caption = "废料" },
                                            new ItemCell(Icons.Gems, 130)
                                            {
                                                Amount = "1–5",
                                                Caption = "钻石",
                                                Rarity = Rarity.Rare,
                                            },
                                        ],
                                    },
                                ],
                            },
                        ],
                    },
                    new Row
                    {
                        Gap = 24,
                        Children =
                        [
                            new FigureCard(new FigureView("heroes/01-punker", 1.35f), "朋克骑士")
                            {
                                Rarity = Rarity.Epic,
                                IsSelected = true,
                            },
                            new FigureCard(new FigureView("heroes/02-squirrel", 1.35f), "松鼠少女")
                            {
                                Rarity = Rarity.Rare,
                            },
                        ],
                    },
                ],
            },
            Buttons =
            [
                new IconButton("game:clockwise-rotation", "换人"),
                new PriceButton("开始战斗", new Price(Icons.Energy, "5")) { Height = 144, Grow = 1 },
            ],
        };

    static Widget Hero() =>
        new()
        {
            Children =
            [
                City,
                new FigureView("heroes/01-punker", 1.9f)
                {
                    Height = 560,
                    Anchor = new(0.5f, 0),
                    Margin = new(0, 300, 0, 0),
                },
                new Panel
                {
                    Width = 1000,
                    Anchor = new(0.5f, 1),
                    Margin = new(0, 0, 0, 40),
                    Children =
                    [
                        new Column
                        {
                            Gap = 24,
                            CrossAlign = null,
                            Children =
                            [
                                new ProgressBar(0.86f) { Label = { Text = "等级 52 / 60" } },
                                new GroupBox
                                {
                                    Children =
                                    [
                                        new Grid
                                        {
                                            Columns = 2,
                                            Gap = 36,
                                            RowGap = 16,
                                            StretchesCells = true,
                                            Children =
                                            [
                                                new StatRow("noto:red-heart", "生命", "2,520", "+40"),
                                                new StatRow("noto:shield", "护甲", "42.6", "+0.6"),
                                                new StatRow("noto:collision", "伤害", "128.1", "+2.1"),
                                                new StatRow("noto:stopwatch", "射速", "1", ""),
                                            ],
                                        },
                                    ],
                                },
                                new CompareBar(0.5f, 0.7f),
                                new Row
                                {
                                    Gap = 60,
                                    Children =
                                    [
                                        new EntryButton("noto:sparkles", "增益", onCream: true) { BadgeText = "!" },
                                        new EntryButton("noto:trophy", "排行", onCream: true) { BadgeText = "3" },
                                    ],
                                },
                                new Row
                                {
                                    Gap = 24,
                                    Children =
                                    [
                                        new PriceButton("升级", new Price(Icons.Ticket, "1"))
                                        {
                                            Width = 216,
                                            Height = 160,
                                        },
                                        new PriceButton(
                                            "升级",
                                            new Price(Icons.Coins, "2,048"),
                                            new Price(Icons.Gems, "120")
                                        )
                                        {
                                            Kind = ButtonKind.Primary,
                                            Height = 160,
                                            Grow = 1,
                                            RepeatsWhileHeld = true,
                                        },
                                    ],
                                },
                                new PriceButton("太贵", new Price(Icons.Gems, "99,999")) { IsAffordable = false },
                            ],
                        },
                    ],
                },
            ],
        };

    static PopupFrame Texts() =>
        new("文字", static () => { })
        {
            Ribbon = { IsGrey = true },
            Body = new Column
            {
                Gap = 20,
                Children =
                [
                    new Label(
                        "普通 <color=red>红色</color> <color=#3F86F0>蓝色</color> <size=52>大字</size> 10<sup>12</sup> <s>旧价 99</s>"
                    ),
                    new Label(
                        "<sprite=0> 1,200  <sprite=1> 30  <sprite=2> 5  <sprite=3> 80  <sprite=4> 2  <sprite=6> 7"
                    ),
                    new Label(
                        "敌人正从城外的田野涌来，守住城墙，别让他们靠近大门！每过十关，就会有一位新的英雄加入你的队伍。",
                        Style.Body
                    )
                    {
                        Align = 0,
                    },
                    new Label(
                        "A long sentence in a script with spaces is broken between its words, never inside of them.",
                        Style.Soft
                    )
                    {
                        Align = 0,
                    },
                    new Label("很长的一行字会自动缩小直到放得下为止而不会换行显示出来对吧", Style.Large)
                    {
                        ShrinksToFit = true,
                    },
                    new Widget
                    {
                        Height = 200,
                        Children =
                        [
                            new ColorBox(Palette.Night, 26),
                            new Column
                            {
                                Gap = 8,
                                Children =
                                [
                                    new Label("1-7", Style.Number),
                                    new Label("带边 <color=yellow>黄色</color> 文字", Style.Title),
                                ],
                            },
                        ],
                    },
                    new Row
                    {
                        Gap = 20,
                        Children =
                        [
                            new TextPill("<sprite=0> 38 / 90"),
                            new Badge("3"),
                            Badge.Level(24),
                            new CheckMark(),
                            new Stars(2, 3),
                        ],
                    },
                ],
            },
        };
}
