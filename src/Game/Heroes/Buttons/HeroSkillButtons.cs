namespace Tolvane.QV.Heroes;

/// <summary>The skill buttons of one hero with his face, which all of them share.</summary>
sealed class HeroSkillButtons : Widget
{
    /// <summary>The face on a button's rim as part of that button, and below which width nobody would know it.</summary>
    const float OnRim = 0.4f,
        MinFaceSize = 56,
        InCorner = 74;
    const float Edge = 5;
    const float Rim = 5;

    public IReadOnlyList<SkillButton> Buttons { get; }

    /// <summary>Where the hero stands, from left to right.</summary>
    public float HeroPosition { get; init; }
    readonly SkillOwner owner;
    readonly Color frame;

    public HeroSkillButtons(CharacterModel hero, IReadOnlyList<SkillButton> buttons)
    {
        Buttons = buttons;
        Anchor = Vector2.Zero;
        frame = Style.Rarities[(int)hero.gameItemType];
        foreach (var button in buttons)
            Add(button);
        Add(
            owner = new(GameAssetDataManager.GetInstance().heroSkillIConData.GetHeroIconSprite(hero.charID)!)
            {
                Anchor = Vector2.Zero,
            }
        );
    }

    /// <param name="size">Of a button.</param>
    /// <param name="step">From one button to the next.</param>
    /// <param name="fold">How much lower every second button stands.</param>
    public void Arrange(float left, float size, float step, float fold, float height)
    {
        Width = size + (Buttons.Count - 1) * step;
        Height = height;
        Margin = new(left, 0, 0, 0);
        var top = fold > 0 ? 0 : (height - size) / 2;
        foreach (var (i, button) in Buttons.Index())
        {
            button.Width = size;
            button.Height = size;
            button.Anchor = Vector2.Zero;
            button.Margin = new(i * step, top + i % 2 * fold, 0, 0);
        }
        // Where the buttons stand higher and lower, the corner below the first one is free.
        var face = fold > 0 ? InCorner : Math.Max(MinFaceSize, size * OnRim);
        var middle =
            fold > 0 ? new Vector2(face / 2, height - face / 2) : new Vector2(size * 0.14f, top + size * 0.81f);
        owner.Width = face;
        owner.Height = face;
        owner.Margin = new(middle.X - face / 2, middle.Y - face / 2, 0, 0);
    }

    protected override void Paint(Painter painter)
    {
        if (Buttons.Count < 2)
            return;
        var round = Buttons[0].Size.X / 2 + Edge;
        painter.Fill(Area.Expanded(Edge), frame, round);
        painter.Fill(Area.Expanded(Edge - Rim), Color.Mix(Palette.Ink, frame, 0.2f), round - Rim);
    }
}

sealed class SkillOwner : Widget
{
    /// <summary>Part of the disc that shows the face.</summary>
    const float Opening = 0.725f;

    readonly Mask window;
    readonly FigureView figure;

    public SkillOwner(string look)
    {
        Touchable = false;
        window = Add(new Mask { Children = [figure = new(look)] });
    }

    Rect FaceArea => Rect.FromCentre(Size / 2, new(Size.X * Opening));

    protected override void ArrangeChildren()
    {
        figure.Magnification = Size.X * 0.0075f;
        figure.Position = new Vector2(0.05f, 0.625f) * Size.X;
        PlaceChild(window, FaceArea);
    }

    protected override void Paint(Painter painter)
    {
        painter.FillCircle(Size / 2, Size.X / 2, Palette.Ink);
        painter.Fill(FaceArea, Palette.Cream);
    }

    protected override void PaintOver(Painter painter) =>
        painter.CoverCorners(FaceArea, FaceArea.Width * 0.45f, Palette.Ink);
}
