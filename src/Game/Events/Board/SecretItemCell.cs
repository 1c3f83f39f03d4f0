namespace Tolvane.QV.Events;

/// <summary>A cell of the secret board, with its prize and a cover that can hide it.</summary>
sealed class SecretItemCell : Pressable
{
    public const float CellSize = 142;
    const float FadeSeconds = 0.4f;
    const float UncoverSeconds = 0.3f;

    readonly BonusItemUI prize = new(side: CellSize);
    readonly ItemCell coverImg = CreateCover(CellSize);

    public SecretItemCell(Action clicked)
    {
        Width = CellSize;
        Height = CellSize;
        Clicked = clicked;
        Add(prize);
        Add(coverImg);
    }

    /// <summary>Returns a cell with a question mark, as it looks before it is opened.</summary>
    public static ItemCell CreateCover(float side) =>
        new(null, side)
        {
            Rarity = Rarity.Rare,
            BlocksTouches = false,
            Content = new Label("?", Style.Number with { Size = side * 0.6f }),
        };

    /// <summary>Shows a prize at once, without an animation.</summary>
    /// <param name="opened">Whether the prize has a tick.</param>
    /// <param name="covered">Whether the cover hides the prize.</param>
    public void SetData(LevelBonusItemModel cell, bool opened, bool covered)
    {
        if (SecretEventManager.GetPrize(cell).View is { } view)
            prize.Show(view);
        prize.HasCheckMark = opened;
        coverImg.Alpha = covered ? 1 : 0;
    }

    public void Cover() => coverImg.FadeTo(1, FadeSeconds).InRealTime();

    public void Uncover()
    {
        coverImg.FadeTo(0, UncoverSeconds).InRealTime();
        prize.HasCheckMark = true;
        prize.Punch(0.3f, FadeSeconds).InRealTime();
    }
}
