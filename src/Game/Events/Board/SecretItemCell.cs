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

    /// <summary>
    /// Creates a cell with a question mark, which hides a prize on the secret board. <paramref name="size"/> is its
    /// width and height.
    /// </summary>
    public static ItemCell CreateCover(float size) =>
        new(null, size)
        {
            Rarity = Rarity.Rare,
            BlocksTouches = false,
            Content = new Label("?", Style.Number with { Size = size * 0.6f }),
        };

    /// <summary>
    /// Shows the prize of a cell at once, with a tick if <paramref name="isOpen"/> is true. If
    /// <paramref name="isCovered"/> is true, a cover hides the prize.
    /// </summary>
    public void SetData(LevelBonusItemModel cell, bool isOpen, bool isCovered)
    {
        if (SecretEventManager.GetPrize(cell).View is { } view)
            prize.Show(view);
        prize.HasCheckMark = isOpen;
        coverImg.Alpha = isCovered ? 1 : 0;
    }

    public void Cover() => coverImg.FadeTo(1, FadeSeconds).InRealTime();

    public void Uncover()
    {
        coverImg.FadeTo(0, UncoverSeconds).InRealTime();
        prize.HasCheckMark = true;
        prize.Punch(0.3f, FadeSeconds).InRealTime();
    }
}
