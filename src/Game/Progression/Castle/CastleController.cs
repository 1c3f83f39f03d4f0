namespace Tolvane.QV.Progression;

/// <summary>The castle's page: what it is, and what its next level brings.</summary>
public sealed class CastleController : Component
{
    const int ShieldLevel = 4, LavaLevel = 8;

    readonly Ribbon title = new("castle_title", 570) { Anchor = new(0.5f, 0) };
    readonly StatRow regain = new("noto:mending-heart", "regain"), places = new("noto:crown", "allies");
    readonly SkillCell shield = new(Sign.Round("game:checked-shield", Palette.Blue)), lava = new(Sign.Round("game:lava", Palette.Fire));
    readonly PriceButton upgrade = new("upgrade") { Kind = ButtonKind.Primary, Height = 150, Name = LessonMarks.CastleUpgrade };

    CastleController()
    {
        upgrade.Clicked = UpgradeCastle;
        shield.Clicked = static () => MainController.GetInstance().ShowAlertAutoHide("", "castle_skill_shield");
        lava.Clicked = static () => MainController.GetInstance().ShowAlertAutoHide("", "castle_skill_lava");
    }

    public static void Register() => HomeEntries.Register(new(HomePlace.Upgrade, Feature.Upgrade) { Ready = static () => CastleUpgrade.IsFree ? 1 : 0 });

    public static Widget Template()
    {
        var castle = new CastleController();
        var panel = new Panel
        {
            Width = 1000, Margin = new(0, 56, 0, 0), Padding = new(32, 84, 32, 40),
            Children =
            [
                new Column
                {
                    Gap = 24, Across = null,
                    Children = [new Row { Gap = 40, Children = [new Column { Grow = 1, Across = null, Gap = 14, Children = [castle.regain, castle.places] }, castle.shield, castle.lava] }, castle.upgrade],
                },
            ],
        };
        return new() { Components = [castle], Children = [new Widget { Anchor = new(0.5f, 1), Margin = new(0, 0, 0, 226), Children = [panel, castle.title] }] };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += LoadCastleInfo;
        Until(() => PlayerEvents.Instance.MoneyChanged -= LoadCastleInfo);
    }
    protected override void OnEnable() => LoadCastleInfo();

    public void LoadCastleInfo()
    {
        if (CastleUpgrade.Castle is not { } castle) return;
        var (now, next) = (CastleUpgrade.Now, CastleUpgrade.Next);
        title.Title.Values = [Texts.Of(castle.name), castle.level];
        Show(regain, now.regain, next?.regain);
        Show(places, now.slot, next?.slot);
        CheckSkillCastle(shield, "castle_shield", castle.level, ShieldLevel);
        CheckSkillCastle(lava, "castle_lava", castle.level, LavaLevel);
        (upgrade.Text, upgrade.Interactable) = (next is null ? "castle_complete" : "upgrade", next is not null);
        upgrade.Prices = next is null ? [] : CastleUpgrade.IsFree ? [new(Signs.Coins, Texts.Of("castle_free"))] : [.. Prices(next)];
        upgrade.Affordable = CastleUpgrade.CanPay;
    }
    static void Show(StatRow row, float now, float? next) =>
        (row.Value, row.Gain) = (MPHelper.FormatGameMoney(now), next > now ? $"+{MPHelper.FormatGameMoney(next.Value - now)}" : "");
    static void CheckSkillCastle(SkillCell cell, string name, int level, int from) =>
        (cell.Locked, cell.Caption) = (level < from, level < from ? Texts.Of("ally_place_opens", from) : name);
    static IEnumerable<Price> Prices(CastleLevelupModel next)
    {
        if (next.coinUpgrade > 0) yield return new(Signs.Coins, MPHelper.FormatGameMoney(next.coinUpgrade));
        if (next.gemUpgrade > 0) yield return new(Signs.Gems, MPHelper.FormatGameMoney(next.gemUpgrade));
    }

    public void UpgradeCastle()
    {
        var refusal = CastleUpgrade.Raise();
        if (refusal != Refusal.None) HeroUpgrade.Explain(refusal);
        else SoundManager.PlaySound(SoundManager.LevelUpItem);
    }
}
