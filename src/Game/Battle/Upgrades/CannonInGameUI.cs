namespace Tolvane.QV.Battle;

/// <summary>A cannon that can be unlocked or raised in the middle of a battle, for coins. It is there as soon as it can be had.</summary>
public sealed class CannonInGameUI : Widget
{
    readonly CannonModel _cannonModel;
    readonly CannonCell picture = new(74);
    readonly Label lblCP = new("", Style.Body with { Size = 28 }) { Literal = true, Fits = true };
    readonly PriceButton btnUpgrade = new("") { Height = 76, Padding = new(12, 4, 12, 12) };

    public CannonInGameUI(CannonModel cannon)
    {
        (_cannonModel, Width) = (cannon, 156);
        btnUpgrade.Clicked = OnCannonSelect;
        btnUpgrade.Holding = () => { if (cannon.isUnlock) CannonUpgrade.RaiseForCoins(cannon); };
        btnUpgrade.Cost = () => CannonUpgrade.Price(cannon);
        Add(new Column { Gap = 0, Across = null, Children = [new Row { Gap = 2, Children = [picture, lblCP] }, btnUpgrade] });
        Components = [new Tip(() => (cannon.name, Texts.Of(cannon.des, cannon.MainValue)))];
    }

    public void ReloadCannon()
    {
        var cannon = _cannonModel;
        Active = BattleMode.Current.HasCannons && (cannon.isUnlock || CannonUpgrade.Missing(cannon) != Refusal.Locked);
        if (!Active) return;
        picture.Show(cannon);
        (picture.Level, lblCP.Text) = (cannon.isUnlock ? cannon.level : 0, cannon.isUnlock ? cannon.MainStat.Value : "");
        btnUpgrade.Kind = cannon.isUnlock ? ButtonKind.Secondary : ButtonKind.Primary;
        btnUpgrade.Prices = cannon.isUnlock ? [new(Signs.Coins, MPHelper.FormatGameMoney(CannonUpgrade.Price(cannon)))] : [.. CannonPrices.ToUnlock(cannon)];
        btnUpgrade.Affordable = cannon.isUnlock ? Player.money >= CannonUpgrade.Price(cannon) : CannonUpgrade.Missing(cannon) == Refusal.None;
    }

    /// <summary>What is missing is told by a line that goes by itself: the battle goes on.</summary>
    public void OnCannonSelect() => GemQuestion.Ask(_cannonModel.name, CannonPrices.Gems(_cannonModel), Buy);
    void Buy()
    {
        var refusal = _cannonModel.isUnlock ? CannonUpgrade.RaiseForCoins(_cannonModel) : CannonUpgrade.Unlock(_cannonModel);
        if (refusal == Refusal.None) SoundManager.PlaySound(SoundManager.LevelUpItem);
        else HeroIngameCellUI.Explain(refusal);
        ReloadCannon();
    }
}
