namespace Tolvane.QV.Battle;

/// <summary>A cannon that can be unlocked or raised in the middle of a battle, for coins. It is there as soon as it can be had.</summary>
public sealed class CannonInGameUI : Widget
{
    /// <summary>The level stands out of the picture's lower corner.</summary>
    const float BesideLevel = 12;

    readonly CannonModel _cannonModel;
    readonly CannonCell picture = new(UpgradeCell.PictureSize);
    readonly Label effectName = new("", Style.Soft with { Size = 26 }) { Align = 0, ShrinksToFit = true };
    readonly Label effectValue = new("", Style.Body with { Size = 32 })
    {
        Literal = true,
        Align = 0,
        ShrinksToFit = true,
        Margin = new(BesideLevel, 0, 0, 0),
    };
    readonly PriceButton btnUpgrade = new("");

    public CannonInGameUI(CannonModel cannon)
    {
        _cannonModel = cannon;
        btnUpgrade.Clicked = OnCannonSelect;
        btnUpgrade.PriceAndBalance = () => (CannonUpgrade.GetLevelPrice(cannon), Player.money);
        btnUpgrade.HoldAction = () =>
        {
            if (cannon.isUnlock)
                CannonUpgrade.LevelUpWithCoins(cannon);
        };
        Add(
            new UpgradeCell(
                new(cannon.name),
                picture,
                new Column { CrossAlign = null, Children = [effectName, effectValue] },
                btnUpgrade
            )
        );
        Components = [new Tooltip(() => (cannon.name, Texts.Localize(cannon.des, cannon.MainValue)))];
    }

    public void ReloadCannon()
    {
        var cannon = _cannonModel;
        Active =
            BattleMode.Current.HasCannons
            && (cannon.isUnlock || CannonUpgrade.CheckUnlock(cannon) != UpgradeRefusal.Locked);
        if (!Active)
            return;
        picture.Show(cannon);
        picture.Level = cannon.isUnlock ? cannon.level : 0;
        effectName.Text = cannon.MainStat.Name;
        effectValue.Text = "+" + cannon.MainStat.Value;
        btnUpgrade.Kind = cannon.isUnlock ? ButtonKind.Secondary : ButtonKind.Primary;
        btnUpgrade.Prices = cannon.isUnlock
            ? [new(Icons.Coins, MPHelper.FormatGameMoney(CannonUpgrade.GetLevelPrice(cannon)))]
            : [.. CannonPurchase.GetUnlockPrices(cannon)];
        btnUpgrade.Affordable = cannon.isUnlock
            ? Player.money >= CannonUpgrade.GetLevelPrice(cannon)
            : CannonUpgrade.CheckUnlock(cannon) == UpgradeRefusal.None;
    }

    /// <summary>What is missing is told by a line that goes by itself: the battle goes on.</summary>
    public void OnCannonSelect() =>
        PurchaseConfirmation.Ask(_cannonModel.name, CannonPurchase.GetGemPrice(_cannonModel), Buy);

    void Buy()
    {
        var refusal = _cannonModel.isUnlock
            ? CannonUpgrade.LevelUpWithCoins(_cannonModel)
            : CannonUpgrade.Unlock(_cannonModel);
        if (refusal == UpgradeRefusal.None)
            SoundManager.PlaySound(SoundManager.LevelUpItem);
        else
            FieldedHero.ShowRefusal(refusal);
        ReloadCannon();
    }
}
