using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

/// <summary>A framed picture of a pack's main reward.</summary>
public sealed class PackWindow : Platform.Frame
{
    const float EdgeWidth = 21;
    const float LowerEdgeWidth = 27;
    const float GunRotation = -14;
    const float NameHeight = 54;
    static readonly string[] frames = ["ui/cell-common", "ui/cell-rare", "ui/cell-epic", "ui/cell-legendary"];

    /// <summary>Creates the picture.</summary>
    /// <param name="height">The height of the frame. The picture inside is scaled to it.</param>
    /// <param name="showsName">Whether to show the amount of the reward, or its name if it has no amount.</param>
    public PackWindow(InAppModel pack, float height, bool showsName = false)
        : base(frames[(int)pack.rarityType])
    {
        Height = height;
        Padding = new(EdgeWidth, EdgeWidth, EdgeWidth, LowerEdgeWidth);
        var rays = new Widget
        {
            Width = height * 3,
            Height = height * 3,
            Anchor = new(0.5f, 0.5f),
            Children = [new Rays("#FFFFFF50")],
        };
        var name =
            showsName && pack.MainReward?.View is { } view
                ? view.Amount.Length > 0
                    ? view.Amount
                    : view.Name
                : "";
        var band = new ColorBox(Palette.Ink.MultiplyAlpha(0.6f))
        {
            Margin = new(0, height - EdgeWidth - LowerEdgeWidth - NameHeight, 0, 0),
            Active = name.Length > 0,
            Children = [new Label(name, Style.Value) { Margin = new(8, 0), ShrinksToFit = true }],
        };
        Add(new Mask { Children = [rays, CreatePicture(pack, height, name.Length > 0 ? -NameHeight / 2 : 0), band] });
    }

    // The rays are larger than the frame and must not affect the layout.
    protected override Vector2 Measure(Vector2 availableSize) => default;

    /// <summary>
    /// Creates the picture of a pack for a frame of the given height. An icon is moved vertically by
    /// <paramref name="offsetY"/>, to leave room for a name.
    /// </summary>
    static Widget CreatePicture(InAppModel pack, float frameHeight, float offsetY)
    {
        var service = PackServices.Get(pack.packID);
        if (service.CreatePicture is { } scene)
            return scene(frameHeight - EdgeWidth - LowerEdgeWidth);
        if (service.Icon is { } icon)
            return Centre(new(icon, frameHeight * (icon.PictureKey.Contains(':') ? 0.55f : 0.8f)));
        if (pack.MainReward is not { View: { } view } mainReward)
            return Centre(new("noto:wrapped-gift", frameHeight * 0.55f));
        var figure = mainReward.Kind switch
        {
            Kind.MainHero => Game.GetMainHeroWithId(mainReward.Id)?.spritePath,
            Kind.AllyHero => Game.GetAlliesHeroWithID(mainReward.Id)?.spritePath,
            _ => null,
        };
        if (figure is not null)
            return new FigureView(figure)
            {
                FigureHeight = (frameHeight - EdgeWidth - LowerEdgeWidth) * 0.86f,
                Anchor = new(0.5f, 1),
                Margin = new(0, 0, 0, frameHeight * 0.03f),
            };
        return Centre(
            new(view.Icon, frameHeight * (view.IsGun ? 1.1f : 0.5f)) { Rotation = view.IsGun ? GunRotation : 0 }
        );

        Image Centre(Image picture)
        {
            picture.Anchor = new(0.5f, 0.5f);
            picture.Position = new(0, offsetY);
            picture.BlocksTouches = false;
            return picture;
        }
    }
}
