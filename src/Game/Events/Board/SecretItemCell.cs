namespace Tolvane.QV.Events;

/// <summary>A cell of the secret board: its prize, and the cover that hides it.</summary>
sealed class SecretItemCell : Pressable
{
    public const float Side = 142;
    const float Fade = 0.4f;
    const float Pop = 0.3f;

    readonly BonusItemUI prize = new(side: Side);
    readonly ItemCell coverImg = Covered(Side);

    public SecretItemCell(Action clicked)
    {
        Width = Side;
        Height = Side;
        Clicked = clicked;
        Add(prize);
        Add(coverImg);
    }

    /// <summary>What a cell looks like before it is opened.</summary>
    public static ItemCell Covered(float side) =>
        new(null, side)
        {
            Rarity = Rarity.Rare,
            Solid = false,
            Content = new Label("?", Style.Number with { Size = side * 0.6f }),
        };

    public void SetData(LevelBonusItemModel cell, bool opened, bool covered)
    {
        if (SecretEventManager.PrizeOf(cell).View is { } view)
            prize.Show(view);
        prize.Ticked = opened;
        coverImg.Alpha = covered ? 1 : 0;
    }

    public void Cover() => coverImg.FadeTo(1, Fade).RealTime();

    public void Uncover()
    {
        coverImg.FadeTo(0, Pop).RealTime();
        prize.Ticked = true;
        prize.Punch(0.3f, Fade).RealTime();
    }
}
