namespace Tolvane.QV.Heroes;

/// <summary>The skill buttons of one hero, with the hero's portrait.</summary>
sealed class HeroSkillButtons : Widget
{
    /// <summary>
    /// The size of the portrait: its share of the button's width, its minimum, and its size in the corner below the
    /// first button.
    /// </summary>
    const float FaceShareOfButton = 0.4f,
        MinFaceSize = 56,
        CornerFaceSize = 74;
    const float FrameMargin = 5;
    const float FrameThickness = 5;

    /// <summary>The buttons from left to right.</summary>
    public IReadOnlyList<SkillButton> Buttons { get; }

    /// <summary>
    /// The horizontal position of the hero in world units, which determines the order of the heroes' buttons.
    /// </summary>
    public float HeroX { get; init; }
    readonly SkillHeroPortrait portrait;
    readonly Color frame;

    public HeroSkillButtons(CharacterModel hero, IReadOnlyList<SkillButton> buttons)
    {
        Buttons = buttons;
        Anchor = Vector2.Zero;
        frame = Style.RarityColors[(int)hero.gameItemType];
        foreach (var button in buttons)
            Add(button);
        Add(
            portrait = new(GameAssetDataManager.GetInstance().heroSkillIConData.GetHeroIconSprite(hero.charID)!)
            {
                Anchor = Vector2.Zero,
            }
        );
    }

    /// <summary>Places the buttons and the portrait.</summary>
    /// <param name="left">The distance from the left edge of the parent.</param>
    /// <param name="size">The width of a button.</param>
    /// <param name="step">The distance from one button to the next, including its width.</param>
    /// <param name="stagger">The distance by which every second button is lower, or 0 for a straight row.</param>
    /// <param name="height">The total height.</param>
    public void Arrange(float left, float size, float step, float stagger, float height)
    {
        Width = size + (Buttons.Count - 1) * step;
        Height = height;
        Margin = new(left, 0, 0, 0);
        var top = stagger > 0 ? 0 : (height - size) / 2;
        foreach (var (i, button) in Buttons.Index())
        {
            button.Width = size;
            button.Height = size;
            button.Anchor = Vector2.Zero;
            button.Margin = new(i * step, top + i % 2 * stagger, 0, 0);
        }
        // If every second button is lower, there is space for the portrait below the first one.
        var faceSize = stagger > 0 ? CornerFaceSize : Math.Max(MinFaceSize, size * FaceShareOfButton);
        var faceCentre =
            stagger > 0
                ? new Vector2(faceSize / 2, height - faceSize / 2)
                : new Vector2(size * 0.14f, top + size * 0.81f);
        portrait.Width = faceSize;
        portrait.Height = faceSize;
        portrait.Margin = new(faceCentre.X - faceSize / 2, faceCentre.Y - faceSize / 2, 0, 0);
    }

    protected override void Paint(Painter painter)
    {
        if (Buttons.Count < 2)
            return;
        var radius = Buttons[0].Size.X / 2 + FrameMargin;
        painter.Fill(Area.Expanded(FrameMargin), frame, radius);
        painter.Fill(
            Area.Expanded(FrameMargin - FrameThickness),
            Color.Mix(Palette.Ink, frame, 0.2f),
            radius - FrameThickness
        );
    }
}

/// <summary>The round portrait of a hero.</summary>
sealed class SkillHeroPortrait : Widget
{
    /// <summary>The width of the portrait, as a share of the disc around it.</summary>
    const float FaceShare = 0.725f;

    readonly Mask faceMask;
    readonly FigureView figure;

    public SkillHeroPortrait(string figureName)
    {
        IsTouchable = false;
        faceMask = Add(new Mask { Children = [figure = new(figureName)] });
    }

    Rect FaceArea => Rect.FromCentre(Size / 2, new(Size.X * FaceShare));

    protected override void ArrangeChildren()
    {
        figure.Magnification = Size.X * 0.0075f;
        figure.Position = new Vector2(0.05f, 0.625f) * Size.X;
        ArrangeChild(faceMask, FaceArea);
    }

    protected override void Paint(Painter painter)
    {
        painter.FillCircle(Size / 2, Size.X / 2, Palette.Ink);
        painter.Fill(FaceArea, Palette.Cream);
    }

    protected override void PaintOver(Painter painter) =>
        painter.CoverCorners(FaceArea, FaceArea.Width * 0.45f, Palette.Ink);
}
