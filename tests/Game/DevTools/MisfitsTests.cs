using Tolvane.QV.DevTools;

namespace Tolvane.QV.Tests;

public sealed class MisfitsTests : TestHost
{
    static readonly Dictionary<string, Func<Widget>> pages = new()
    {
        ["a button below its panel"] = static () =>
            Field(new Button("Buy") { Anchor = new(0.5f, 1), Margin = new(0, 0, 0, -60) }),
        ["a picture on a word"] = static () => Field(new Label("Name"), new Image(Icons.Star, 60)),
        ["half a word under a field"] = static () =>
            Field(
                new Label("Name"),
                new GroupBox
                {
                    Anchor = Vector2.Zero,
                    Width = 150,
                    Height = 200,
                }
            ),
        ["tiny letters"] = static () =>
            Field(
                new Label("Too long for so little room")
                {
                    ShrinksToFit = true,
                    Width = 120,
                    Height = 40,
                }
            ),
        ["neighbours without a gap"] = static () => Field(new Row { Children = [new Label("One"), new Label("Two")] }),
        ["a row that is wider than its popup"] = static () =>
            new PopupFrame("")
            {
                Body = new Row
                {
                    Width = 860,
                    Children = [new Label("Left"), new Widget { Grow = 1 }, new Label("Right")],
                },
            },
        ["one word on another"] = static () => Field(new Label("One"), new Label("Two")),
    };
    static readonly Dictionary<string, Func<Widget>> sound = new()
    {
        ["a word beside a picture"] = static () =>
            Field(new Row { Children = [new Image(Icons.Star, 60), new Label("Name")] }),
        ["an arrow to the popup's next page"] = static () =>
            new PopupFrame("")
            {
                Body = new ArrowButton { Anchor = new(1, 0), Margin = new(0, 0, -88, 0) },
            },
        ["a word that is struck out"] = static () => Field(new Label("<s>1,000</s>")),
        ["a word behind a popup"] = static () =>
            new()
            {
                Children =
                [
                    Field(new Label("Name")),
                    new DimOverlay(),
                    new Panel
                    {
                        Anchor = new(0.4f, 0.5f),
                        Width = 90,
                        Height = 90,
                    },
                ],
            },
        ["a word below a closed card"] = static () =>
            Field(new Label("20"), new ItemCell(Icons.Coins, 200) { Anchor = new(0.5f, 0.5f) }),
    };

    static Panel Field(params Node[] children) =>
        new()
        {
            Anchor = new(0.5f, 0.5f),
            Width = 300,
            Height = 260,
            Children = Parts.Create<Node>([.. children]),
        };

    static List<string> Find(Func<Widget> page)
    {
        Engine.Reset();
        Scenes.Current.Add(new Canvas { Children = [page()] }).UpdateLayout();
        return LayoutProblems.Find();
    }

    [Fact]
    public void WhatAPlayerCantReadOrReachIsFound()
    {
        Assert.Empty(pages.Where(static page => Find(page.Value).Count == 0).Select(static page => page.Key));
        Assert.Empty(sound.Where(static page => Find(page.Value).Count > 0).Select(static page => page.Key));
    }
}
