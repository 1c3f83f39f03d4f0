using Tolvane.QV.DevTools;

namespace Tolvane.QV.Tests;

public sealed class LayoutProblemsTests : TestHost
{
    static readonly Dictionary<string, Func<Widget>> pagesWithProblems = new()
    {
        ["a button below its panel"] = static () =>
            CreatePanel(new Button("Buy") { Anchor = new(0.5f, 1), Margin = new(0, 0, 0, -60) }),
        ["a text over an image"] = static () => CreatePanel(new Label("Name"), new Image(Icons.Star, 60)),
        ["a text partly covered by a panel"] = static () =>
            CreatePanel(
                new Label("Name"),
                new GroupBox
                {
                    Anchor = Vector2.Zero,
                    Width = 150,
                    Height = 200,
                }
            ),
        ["a key without a text"] = static () => CreatePanel(new Label("hero_unknown")),
        ["a key instead of its text"] = static () => CreatePanel(new Label("coin") { IsLiteral = true }),
        ["a text that is too small to read"] = static () =>
            CreatePanel(
                new Label("Too long for so little room")
                {
                    ShrinksToFit = true,
                    Width = 120,
                    Height = 40,
                }
            ),
        ["two texts without a gap"] = static () =>
            CreatePanel(new Row { Children = [new Label("One"), new Label("Two")] }),
        ["a row that is wider than its popup"] = static () =>
            new PopupFrame("")
            {
                Body = new Row
                {
                    Width = 860,
                    Children = [new Label("Left"), new Widget { Grow = 1 }, new Label("Right")],
                },
            },
        ["two texts in the same place"] = static () => CreatePanel(new Label("One"), new Label("Two")),
    };
    static readonly Dictionary<string, Func<Widget>> validPages = new()
    {
        ["a text next to an image"] = static () =>
            CreatePanel(new Row { Children = [new Image(Icons.Star, 60), new Label("Name")] }),
        ["an arrow to the popup's next page"] = static () =>
            new PopupFrame("")
            {
                Body = new ArrowButton { Anchor = new(1, 0), Margin = new(0, 0, -88, 0) },
            },
        ["a crossed-out text"] = static () => CreatePanel(new Label("<s>1,000</s>")),
        ["a text behind a popup"] = static () =>
            new()
            {
                Children =
                [
                    CreatePanel(new Label("Name")),
                    new DimOverlay(),
                    new Panel
                    {
                        Anchor = new(0.4f, 0.5f),
                        Width = 90,
                        Height = 90,
                    },
                ],
            },
        ["a text covered by an item"] = static () =>
            CreatePanel(new Label("20"), new ItemCell(Icons.Coins, 200) { Anchor = new(0.5f, 0.5f) }),
    };

    static Panel CreatePanel(params Node[] children) =>
        new()
        {
            Anchor = new(0.5f, 0.5f),
            Width = 300,
            Height = 260,
            Children = Parts.Create<Node>([.. children]),
        };

    static List<string> FindProblems(Func<Widget> createPage)
    {
        Engine.Reset();
        Scenes.Current.Add(new Canvas { Children = [createPage()] }).UpdateLayout();
        return LayoutProblems.Find();
    }

    [Fact]
    public void LayoutProblemsAreFoundOnlyOnBadPages()
    {
        Assert.Empty(
            pagesWithProblems.Where(static page => FindProblems(page.Value).Count == 0).Select(static page => page.Key)
        );
        Assert.Empty(
            validPages.Where(static page => FindProblems(page.Value).Count > 0).Select(static page => page.Key)
        );
    }
}
