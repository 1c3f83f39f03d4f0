namespace Tolvane.QV.Battle;

/// <summary>How strong the castle is: it grows with the heroes who stand on it. Below are the cannons, once there are any.</summary>
sealed class CastlePage : Widget
{
    readonly StatRow life = new("noto:red-heart", "battle_life") { Grow = 1 }, armour = new("noto:shield", "battle_armour") { Grow = 1 };
    readonly Label hint = new("battle_castle_grows", Style.Small);
    readonly CannonInGameUI[] cannons = [.. CannonManager.GetInstance().listCannonModel.Select(static cannon => new CannonInGameUI(cannon))];

    public CastlePage(int cannonsInRow) => Add(new Column { Gap = 2, Across = null, Children = [new Row { Height = 42, Gap = 60, Children = [life, armour] }, hint, new Grid { Columns = cannonsInRow, Gap = 8, GapDown = 16, Children = Parts.Create<Node>([.. cannons]) }] });

    public void Refresh()
    {
        if (CastleIngameController.GetInstance() is not { } castle) return;
        (life.Value, armour.Value) = (MPHelper.FormatGameMoney(castle.blood), MPHelper.FormatGameMoney(castle.castleArmor));
        foreach (var cannon in cannons) cannon.ReloadCannon();
        hint.Active = !Array.Exists(cannons, static cannon => cannon.Active);
    }
}
