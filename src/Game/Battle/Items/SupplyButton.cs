namespace Tolvane.QV.Battle;

/// <summary>An item of the bar: its picture, how many there are or what one costs, the clock of its cool-down, and its lock.</summary>
public sealed class SupplyButton : ItemCell
{
    public const float Side = 104;

    readonly StockControl control;
    readonly CoolDown cover = new() { Anchor = new(0.5f, 0.46f), Width = 74, Height = 74 };
    readonly VideoTag video;
    Price price;
    int priceAfter = -1;
    string level = "";

    public SupplyButton(StockControl control, Rarity rarity) : base(GamePlaySourceManager.GetInstance().itemIngameAssetData.GetItemWithID(control.skillID)?.Image ?? Signs.Lock, Side)
    {
        this.control = control;
        (Rarity, Clicked) = (rarity, control.Press);
        Attach(control);
        Add(cover);
        Add(video = new(control));
    }

    protected override void ArrangeChildren()
    {
        base.ArrangeChildren();
        Place(cover, Area);
        Place(video, Area);
    }

    protected override void Paint(Painter painter)
    {
        (cover.Left, Locked, video.Alpha) = (control.Cover, control.Locked, control.OffersVideo ? 1 : 0);
        base.Paint(painter);
    }
    protected override void PaintOver(Painter painter)
    {
        base.PaintOver(painter);
        var stock = control._skillItemDBModel.numb;
        if (control.Locked) painter.Write(level.Length > 0 ? level : level = "Lv " + Opens.At(control.feature), new(Side / 2, Side * 0.86f), new(24, Color.White, true));
        else if (stock > 0) painter.Bubble(Numbers.Of(stock), new(Side * 0.86f, Side * 0.86f), Style.Disc, 18);
        else WritePrice(painter);
    }

    void WritePrice(Painter painter)
    {
        const float size = 25, icon = 28;
        if (priceAfter != control.numbUsed) (priceAfter, price) = (control.numbUsed, control.Price);
        var width = icon + 2 + Font.Width(price.Amount, size);
        var left = (Side - width) / 2;
        painter.Sign(price.Sign, new Vector2(left + icon / 2, Side * 0.87f), icon);
        painter.Write(price.Amount, new(left + icon + 2, Side * 0.87f), new(size, Color.White, true), 0);
    }

    /// <summary>One more for a video.</summary>
    sealed class VideoTag : Pressable
    {
        readonly StockControl control;

        public VideoTag(StockControl control)
        {
            this.control = control;
            (Anchor, Margin, Width, Height, Clicked) = (new(1, 0), new(0, -26, -12, 0), 52, 52, control.UsedSkillAds);
        }
        protected override bool CanPress => control.OffersVideo;
        protected override void Paint(Painter painter)
        {
            painter.Draw(Art.Repainted("ui/round", Palette.Blue, Palette.Green), Area, Color.White);
            painter.Sign(Signs.Video, Area.Centre, 30);
            News = control.TellsVideosLeft ? Numbers.Of(control.VideosLeft) : "";
        }
    }
}
