namespace Tolvane.QV.Shop;

/// <summary>
/// A popup with one part of the shop. It can open on any screen, for players who have run out of something.
/// </summary>
public sealed class ShopSectionUI : BasePopup
{
    readonly PopupFrame frame;
    readonly Widget section = new();

    public ShopSectionUI() => frame = new("", Close) { Body = section };

    protected override Widget Build() => frame;

    public void Show(string title, Widget content)
    {
        frame.Ribbon.TitleLabel.Text = title;
        section.Add(content);
    }
}
