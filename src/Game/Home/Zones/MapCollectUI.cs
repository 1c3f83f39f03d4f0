namespace Tolvane.QV.Home;

/// <summary>The popup that lists the stages where the player can get a material.</summary>
public sealed class MapCollectUI : BasePopup
{
    readonly ItemCell item = new(side: 200);
    readonly Column listCollectCell = new() { Gap = 14, CrossAlign = null };
    readonly PopupFrame frame;

    public MapCollectUI() =>
        frame = new("", Close)
        {
            Body = new Column
            {
                Gap = 24,
                Width = 792,
                Children =
                [
                    item,
                    new Label("material_places", Style.Body),
                    new ScrollView
                    {
                        Width = 792,
                        Height = 700,
                        Content = listCollectCell,
                    },
                ],
            },
        };

    protected override Widget Build() => frame;

    public static void Register() =>
        MainController.ShowMaterialStages = static item => PopupManager.Open<MapCollectUI>().SetItemId(item);

    /// <summary>Lists the stages in which the player can get a material.</summary>
    public void SetItemId(ItemModel material)
    {
        frame.Ribbon.TitleLabel.Text = material.name;
        item.Icon = material.sprItem;
        item.Rarity = (Rarity)material.gameItemType;
        foreach (
            var stage in Game
                .listLevelSave.listLevelSaveModel.Select(static entry => new StageId(entry.zoneID, entry.id))
                .Where(stage =>
                    stage.HasBonusReward && stage.Level?.GetListMaterialID().Contains(material.itemID) == true
                )
        )
            listCollectCell.Add(MapCollectCell(stage));
    }

    /// <summary>
    /// Creates the row of a stage. Its button opens the popup before the battle, because both a first win and a sweep
    /// can pay the material.
    /// </summary>
    static GroupBox MapCollectCell(StageId stage)
    {
        var name = new StageName();
        var result = StageResult.From(stage);
        name.Show(stage, result);
        return new()
        {
            Padding = new(24, 12),
            Tone = result.IsOpen ? Tone.Plain : Tone.Done,
            Children =
            [
                new Row
                {
                    Gap = 20,
                    Height = 96,
                    Children =
                    [
                        name,
                        new Widget { Grow = 1 },
                        new Button(
                            StageSweep.CanSweep(stage) ? "sweep"
                            : result.Stars > 0 ? "sweep_needs_stars"
                            : "home_start"
                        )
                        {
                            Width = 300,
                            IsInteractable = result.IsOpen,
                            Clicked = () => stage.OpenBattlePopup(),
                        },
                    ],
                },
            ],
        };
    }
}
