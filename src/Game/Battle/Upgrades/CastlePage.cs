namespace Tolvane.QV.Battle;

/// <summary>How strong the castle is: it grows with the heroes who stand on it. Below are the cannons, once there are any.</summary>
sealed class CastlePage : Widget
{
    readonly bool inDrawer;
    readonly StatRow life = new("noto:red-heart", "battle_life"), armour = new("noto:shield", "battle_armour");
    readonly Widget strength;
    readonly CannonInGameUI[] cannons;

    /// <param name="inDrawer">There the cannons need all the room, and the castle's life stands right above them.</param>
    public CastlePage(bool inDrawer)
    {
        this.inDrawer = inDrawer;
        cannons = [.. CannonManager.GetInstance().listCannonModel.Select(cannon => new CannonInGameUI(cannon, inDrawer ? 86 : 124))];
        strength = new Well
        {
            Padding = new(24, 12),
            Children = [new Row { Gap = 24, Children = [new Image("noto:castle", 130) { Solid = false }, new Column { Grow = 1, Gap = 4, Across = null, Children = [life, armour, new Label("battle_castle_grows", Style.Small) { Align = 0 }] }] }],
        };
        Add(new Column { Gap = Style.Gap, Across = null, Children = [strength, new Grid { Columns = inDrawer ? 3 : 2, Gap = 12, GapDown = inDrawer ? 6 : 20, Fills = true, Children = Parts.Create<Node>([.. cannons]) }] });
    }

    public void Refresh()
    {
        if (CastleIngameController.GetInstance() is not { } castle) return;
        (life.Value, armour.Value) = (MPHelper.FormatGameMoney(castle.blood), MPHelper.FormatGameMoney(castle.castleArmor));
        foreach (var cannon in cannons) cannon.ReloadCannon();
        strength.Active = !inDrawer || !Array.Exists(cannons, static cannon => cannon.Active);
    }
}
