namespace Tolvane.QV.Battle;

/// <summary>A cannon that can be unlocked or raised in the middle of a battle, for coins. It is there as soon as it can be had.</summary>
public sealed class CannonInGameUI : Widget
{
    /// <summary>The level stands out of the picture's lower corner.</summary>
    const float BesideLevel = 12;

    readonly CannonModel _cannonModel;
    readonly CannonCell picture = new(UpgradeCell.Picture);
    readonly Label does = new("", Style.Soft with { Size = 26 }) { Align = 0, Fits = true };
    readonly Label much = new("", Style.Body with { Size = 32 })
    {
        Literal = true,
        Align = 0,
        Fits = true,
        Margin = new(BesideLevel, 0, 0, 0),
    };
    readonly PriceButton btnUpgrade = new("");

    public CannonInGameUI(CannonModel cannon)
    {
        _cannonModel = cannon;
        btnUpgrade.Clicked = OnCannonSelect;
        btnUpgrade.Cost = () => (CannonUpgrade.Price(cannon), Player.money);
        btnUpgrade.Holding = () =>
        {
            if (cannon.isUnlock)
                CannonUpgrade.RaiseForCoins(cannon);
        };
        Add(
            new UpgradeCell(
                new(cannon.name),
                picture,
                new Column { Across = null, Children = [does, much] },
                btnUpgrade
            )
        );
        Components = [new Tip(() => (cannon.name, Texts.Of(cannon.des, cannon.MainValue)))];
    }

    public void ReloadCannon()
    {
        var cannon = _cannonModel;
        Active = BattleMode.Current.HasCannons && (cannon.isUnlock || CannonUpgrade.Missing(cannon) != Refusal.Locked);
        if (!Active)
            return;
        picture.Show(cannon);
        picture.Level = cannon.isUnlock ? cannon.level : 0;
        does.Text = cannon.MainStat.Name;
        much.Text = "+" + cannon.MainStat.Value;
        btnUpgrade.Kind = cannon.isUnlock ? ButtonKind.Secondary : ButtonKind.Primary;
        btnUpgrade.Prices = cannon.isUnlock
            ? [new(Signs.Coins, MPHelper.FormatGameMoney(CannonUpgrade.Price(cannon)))]
            : [.. CannonPrices.ToUnlock(cannon)];
        btnUpgrade.Affordable = cannon.isUnlock
            ? Player.money >= CannonUpgrade.Price(cannon)
            : CannonUpgrade.Missing(cannon) == Refusal.None;
    }

    /// <summary>What is missing is told by a line that goes by itself: the battle goes on.</summary>
    public void OnCannonSelect() => GemQuestion.Ask(_cannonModel.name, CannonPrices.Gems(_cannonModel), Buy);

    void Buy()
    {
        var refusal = _cannonModel.isUnlock
            ? CannonUpgrade.RaiseForCoins(_cannonModel)
            : CannonUpgrade.Unlock(_cannonModel);
        if (refusal == Refusal.None)
            SoundManager.PlaySound(SoundManager.LevelUpItem);
        else
            FieldedHero.Explain(refusal);
        ReloadCannon();
    }
}
