namespace Tolvane.QV.Tests;

/// <summary>The packing of pictures into one texture, in rows called shelves.</summary>
public sealed class TextureRowTests
{
    /// <summary>
    /// Adds a picture that must stay for <paramref name="keep"/> frames. Returns its shelf, or null if there is no
    /// room.
    /// </summary>
    static TextureRow? AddPicture(TextureRows shelves, int width, int height, int frame, int keep = 10)
    {
        var shelf = shelves.FindSpace(width, height, frame);
        shelf?.UsedWidth += width;
        shelf?.KeepUntil(frame + keep);
        return shelf;
    }

    [Fact]
    public void ExpiredShelvesAreReplacedByNewPictures()
    {
        var shelves = new TextureRows(100, 64);
        var first = AddPicture(shelves, 60, 16, 0)!;
        var second = AddPicture(shelves, 60, 16, 0)!;
        var third = AddPicture(shelves, 60, 32, 0, keep: 99)!;
        Assert.Null(AddPicture(shelves, 60, 32, 5));
        var tall = AddPicture(shelves, 60, 24, 20)!;
        // The new shelf replaces the two expired ones. The height that it doesn't need becomes another shelf.
        Assert.Equal((0, 24), (tall.Y, tall.Height));
        Assert.True(first.IsDiscarded && second.IsDiscarded);
        Assert.Equal(24, AddPicture(shelves, 60, 8, 20)!.Y);
        Assert.Null(AddPicture(shelves, 60, 16, 20));
        Assert.False(third.IsDiscarded);
    }
}
