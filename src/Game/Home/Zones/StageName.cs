namespace Tolvane.QV.Home;

/// <summary>
/// The first part of each row about a stage. It shows the name of the stage, and the stars won or a lock.
/// </summary>
sealed class StageName : Widget
{
    readonly Label lblLevel = new("", Style.Title with { Size = 46 })
    {
        IsLiteral = true,
        Width = 150,
        ShrinksToFit = true,
    };
    readonly Stars listStar = new(size: 44) { RelativeDistance = 0.92f };
    readonly Image lockImage = new(Icons.Lock, 60);

    public StageName() => Add(new Row { Gap = 24, Children = [lblLevel, listStar, lockImage] });

    public void Show(StageId stage, StageResult result)
    {
        lblLevel.Text = stage.ToString();
        listStar.Filled = result.Stars;
        listStar.Active = result.IsOpen;
        lockImage.Active = !result.IsOpen;
    }
}
