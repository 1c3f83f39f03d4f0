namespace Tolvane.QV.Battle;

/// <summary>
/// The page with the castle and its cannons. The castle's health and armour can't be bought. They grow with the heroes.
/// </summary>
sealed class CastlePage : Widget
{
    const float CellReduction = 10;
    const float PanelBorder = 22;
    readonly bool inDrawer;
    readonly StatRow life = new("noto:red-heart", "battle_life");
    readonly StatRow armour = new("noto:shield", "battle_armour");
    readonly Widget strength;
    readonly CannonInGameUI[] cannons;

    /// <param name="inDrawer">
    /// Whether the page is shown in the drawer of a running battle. There, the cannons replace the castle's health and
    /// armour to save space.
    /// </param>
    public CastlePage(bool inDrawer)
    {
        this.inDrawer = inDrawer;
        cannons = [.. CannonManager.GetInstance().listCannonModel.Select(cannon => new CannonInGameUI(cannon))];
        strength = new GroupBox
        {
            Padding = new(24, 12),
            Children =
            [
                new Row
                {
                    Gap = 24,
                    Children =
                    [
                        new Image("noto:castle", 130) { BlocksTouches = false },
                        new Column
                        {
                            Grow = 1,
                            Gap = 4,
                            CrossAlign = null,
                            Children = [life, armour, new Label("battle_castle_grows", Style.Small) { Align = 0 }],
                        },
                    ],
                },
            ],
        };
        Add(
            new Column
            {
                Gap = Style.DefaultGap,
                CrossAlign = null,
                Children =
                [
                    strength,
                    inDrawer
                        ? CreateCannonRow()
                        : new Grid
                        {
                            Columns = 3,
                            Gap = 18,
                            RowGap = 20,
                            StretchesCells = true,
                            Children = Parts.Create<Node>([.. cannons]),
                        },
                ],
            }
        );
    }

    /// <summary>Returns a row with the cells of all cannons, which the player can scroll horizontally.</summary>
    ScrollView CreateCannonRow()
    {
        // Make the cells a little narrower than usual, so that a part of the fifth one is visible.
        foreach (var cannon in cannons)
            cannon.Width = UpgradeCell.CellWidth - CellReduction;
        return new(isHorizontal: true)
        {
            Margin = new(0, 0, -PanelBorder, 0),
            Content = new Row
            {
                Gap = 12,
                MainAlign = 0,
                Children = Parts.Create<Node>([.. cannons]),
            },
        };
    }

    /// <summary>Updates the displayed health and armour of the castle, and the cells of its cannons.</summary>
    public void Refresh()
    {
        if (CastleIngameController.GetInstance() is not { } castle)
            return;
        life.Value = MPHelper.FormatGameMoney(castle.blood);
        armour.Value = MPHelper.FormatGameMoney(castle.castleArmor);
        foreach (var cannon in cannons)
            cannon.ReloadCannon();
        strength.Active = !inDrawer || !Array.Exists(cannons, static cannon => cannon.Active);
    }
}
