namespace Tolvane.QV.Heroes;

/// <summary>The skill buttons of one hero, with the hero's portrait.</summary>
sealed class HeroSkillButtons : Widget
{
    /// <summary>
    /// The size of the portrait: its fraction of the button's width, its minimum, and its size in the corner below the
    /// first button.
    /// </summary>
    const float FaceShareOfButton = 0.4f,
        MinFaceSize = 56,
        CornerFaceSize = 74;
    const float FrameMargin = 5;
    const float FrameThickness = 5;
    const float SlideSeconds = 0.2f;

    /// <summary>The buttons for the hero's skills, from left to right.</summary>
    public IReadOnlyList<SkillButton> Buttons { get; }

    /// <summary>
    /// The horizontal position of the hero on the castle wall, in world units. It determines the order in which the
    /// buttons of several heroes are shown.
    /// </summary>
    public float HeroX { get; init; }
    readonly SkillHeroPortrait portrait;
    readonly Color frame;

    /// <summary>
    /// The distance from the middle of the parent to the left edge of the buttons, or null before the first
    /// <see cref="SlideTo"/>.
    /// </summary>
    float? leftFromMiddle;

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

    /// <summary>
    /// Arranges the hero's buttons and portrait in a row, which starts <paramref name="leftMargin"/> from the left edge
    /// of the parent and is <paramref name="rowHeight"/> high. Each button is <paramref name="buttonSize"/> wide and
    /// high, and starts <paramref name="buttonStep"/> to the right of the previous one. Every second button is lower by
    /// <paramref name="verticalOffset"/>.
    /// </summary>
    public void Arrange(float leftMargin, float buttonSize, float buttonStep, float verticalOffset, float rowHeight)
    {
        Width = buttonSize + (Buttons.Count - 1) * buttonStep;
        Height = rowHeight;
        Margin = new(leftMargin, 0, 0, 0);
        var top = verticalOffset > 0 ? 0 : (rowHeight - buttonSize) / 2;
        foreach (var (i, button) in Buttons.Index())
        {
            button.Width = buttonSize;
            button.Height = buttonSize;
            button.Anchor = Vector2.Zero;
            button.Margin = new(i * buttonStep, top + i % 2 * verticalOffset, 0, 0);
        }
        // If every second button is lower, there is space for the portrait below the first one.
        var faceSize = verticalOffset > 0 ? CornerFaceSize : Math.Max(MinFaceSize, buttonSize * FaceShareOfButton);
        var faceCentre =
            verticalOffset > 0
                ? new Vector2(faceSize / 2, rowHeight - faceSize / 2)
                : new Vector2(buttonSize * 0.14f, top + buttonSize * 0.81f);
        portrait.Width = faceSize;
        portrait.Height = faceSize;
        portrait.Margin = new(faceCentre.X - faceSize / 2, faceCentre.Y - faceSize / 2, 0, 0);
    }

    /// <summary>
    /// Slides the buttons from their previous position to the one that <see cref="Arrange"/> has given them. The
    /// buttons of a new hero fade in there, while the others move aside.
    /// </summary>
    /// <param name="newLeftFromMiddle">
    /// The distance from the middle of the parent to the left edge of the buttons.
    /// </param>
    public void SlideTo(float newLeftFromMiddle)
    {
        Tween.Stop(this);
        if (leftFromMiddle is { } previous)
        {
            Alpha = 1;
            Position = new(Position.X + previous - newLeftFromMiddle, 0);
            this.MoveTo(Vector2.Zero, SlideSeconds).InRealTime();
        }
        else
        {
            Alpha = 0;
            this.FadeTo(1, SlideSeconds).Eased(Ease.InCubic).InRealTime();
        }
        leftFromMiddle = newLeftFromMiddle;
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
    /// <summary>The width of the portrait, as a fraction of the disc around it.</summary>
    const float FaceFraction = 0.725f;

    readonly Mask faceMask;
    readonly FigureView figure;

    public SkillHeroPortrait(string figureName)
    {
        IsTouchable = false;
        faceMask = Add(new Mask { Children = [figure = new(figureName)] });
    }

    Rect FaceArea => Rect.FromCentre(Size / 2, new(Size.X * FaceFraction));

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
