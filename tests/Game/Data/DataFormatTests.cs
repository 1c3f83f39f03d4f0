namespace Tolvane.QV.Tests;

/// <summary>Reading data files in JSON and unpacking the tables of a save.</summary>
public sealed class DataFormatTests : TestHost
{
    [Fact]
    public void JsonRecordsAreReadByMemberName()
    {
        var config = Json.Read<GameConfiguration>(
            """{ "initialCoins": 100, "iapItems": [{ "coinIcon": "Large" }, { "coinIcon": 5 }] }"""
        );
        Assert.Equal(100, config.initialCoins);
        Assert.Equal([CoinIcon.Large, CoinIcon.VeryLarge], config.iapItems.Select(item => item.coinIcon));
        Assert.Empty(Json.Read<GameConfiguration>("{}").iapItems);
    }

    [Fact]
    public void EnemyOfWaveIsReadWithCellAndPosition()
    {
        var enemy = Json.Read<EnemyWaveModel>("""{ "posX": 0, "posY": 20, "startPos": { "x": 1.5, "y": -2 } }""");
        Assert.Equal((0, 20, new Vector2(1.5f, -2)), (enemy.posX, enemy.posY, enemy.startPos));
    }

    [Theory]
    [InlineData("{\n \"InitialCoins\": 1 }", "config(2,")]
    [InlineData("{ \"initialCoins\": \"many\" }", "initialCoins")]
    [InlineData("{ \"initialCoins\": 1", "config(1,")]
    public void JsonErrorsNameLineOrMember(string text, string expected) =>
        Assert.Contains(
            expected,
            Assert.Throws<InvalidDataException>(() => Json.Read<GameConfiguration>(text, "config")).Message
        );

    [Theory]
    [InlineData("\"normalRare\": 900", "normalRare: 900 is not from 0 to 100")]
    [InlineData("\"x1Gem\": -5", "x1Gem: -5 is not 0 or more")]
    [InlineData("\"listItemsHard\": [{}, { \"itemRank\": 12 }]", "listItemsHard[1].itemRank: 12 is not from 0 to 8")]
    public void JsonNumbersMustBeWithinRangeOfField(string member, string error) =>
        Assert.Matches(
            $@"^boxes\(2,\d+\) {System.Text.RegularExpressions.Regex.Escape("$.listTreaSureModel[0]." + error)}$",
            Assert
                .Throws<InvalidDataException>(() =>
                    Json.Read<ListTreaSureModelSave>($"{{ \"listTreaSureModel\": [{{\n{member} }}] }}", "boxes")
                )
                .Message
        );

    [Fact]
    public void OnlyPlayerTablesCanBeUnpackedByName()
    {
        var packed = ZipDataToolbox.GetZipJsonData(
            new GameStageDBModel
            {
                id = 4,
                zoneID = 2,
                numbStar = 3,
            }
        );
        Assert.Equal(
            (4, 2, 3),
            ZipDataToolbox.LoadZipJsonData("GameStageDBModel", packed) is GameStageDBModel row
                ? (row.id, row.zoneID, row.numbStar)
                : default
        );
        Assert.Null(ZipDataToolbox.LoadZipJsonData("GameConfiguration", packed));
        Assert.Null(ZipDataToolbox.LoadZipJsonData("GameStageDBModel", packed[..20]));
        // The damaged header asks for a dictionary.
        Assert.Null(ZipDataToolbox.LoadZipJsonData("GameStageDBModel", "eCAAAAABAAAA"));
        Assert.Null(ZipDataToolbox.LoadZipJsonData("GameStageDBModel", ""));
        Assert.Single(
            ZipDataToolbox.LoadZipJsonData(
                ZipDataToolbox.LoadZipJsonData(new List<GameStageDBModel>(), packed),
                "damaged"
            )
        );
    }
}
