namespace Tolvane.QV.Battle;

/// <summary>
/// What lies over a battle: coins, stage and waves above, the castle's life, skills and items below. It keeps the
/// design's size, since its lower part lies on the castle wall.
/// </summary>
public sealed class BattleHud : Widget
{
    public readonly WaveHud Waves = new();
    public readonly CastleHud Castle = new();
    public readonly SkillGroupUI Skills = new();
    public readonly InGameTabbarControl Upgrades;
    public readonly BuffDebuffUIController Buffs = new();
    public readonly ItemBar listItemObj = new();
    public readonly Toggle _autoAttack = new RoundSwitch("game:crosshair"), _autoSkill = new RoundSwitch("game:magic-swirl");
    public readonly IconButton btnSpeedUp = new("noto:fast-forward-button") { Width = 96, Height = 96 };
    public readonly Image iconLockSpeed = new(Signs.Lock, 44) { Anchor = new(1, 1), Solid = false, Active = false };

    readonly Widget switches, doubleSpeed, pause;

    public BattleHud()
    {
        Upgrades = new() { Covered = listItemObj };
        (Anchor, Width, Height) = (new(0.5f, 0.5f), Screen.DesignWidth, Screen.DesignHeight);
        btnSpeedUp.Clicked = static () => GamePlayController.instance?.X2SpeedAction();
        _autoSkill.Changed = static on => MainHeroAuto.Skills.Value = on;
        _autoAttack.Changed = static on => MainHeroAuto.Fire.Value = on;
        Add(Castle);
        // Without items the skills have the whole place.
        Add(At(20, 1574, new Column { Width = 1040, Height = 340, Gap = 14, Children = [new Widget { Width = 820, Height = 196, Components = [Skills] }, listItemObj] }));
        btnSpeedUp.Add(iconLockSpeed);
        Add(At(957, 140, btnSpeedUp));
        Add(switches = At(967, 1584, new Column { Gap = 8, Children = [_autoAttack, _autoSkill] }));
        Add(Waves);
        Add(At(40, 118, new InGameListBulfUI()));
        Add(At(40, 178, Buffs));
        Add(doubleSpeed = At(836, 24, X2SpeedDBAccess.Template()));
        Add(pause = At(952, 24, new PauseButton()));
        Add(Upgrades);
    }

    /// <summary>A scripted battle shows only what its lesson needs.</summary>
    public void ShowLittle(bool mayPause)
    {
        pause.Active = mayPause;
        foreach (var part in (Widget[])[switches, doubleSpeed, btnSpeedUp, listItemObj, Upgrades, Waves.Coins, Waves.Stage]) part.Active = false;
    }

    static Widget At(float x, float y, Widget widget)
    {
        (widget.Anchor, widget.Margin) = (Vector2.Zero, new(x, y, 0, 0));
        return widget;
    }
}

/// <summary>A small round switch that is pale when off.</summary>
sealed class RoundSwitch(string picture) : Toggle
{
    protected override Vector2 Measure(Vector2 room) => new(84, 84);
    protected override void Paint(Painter painter)
    {
        painter.Draw(Art.Repainted("ui/round", Palette.Blue, On ? Palette.Green : "#8A84A0"), Area with { Height = 87 }, Color.White);
        painter.Draw(Art.Get(picture), Rect.Around(Area.Centre, new(46)), On ? Color.White : Color.White.Fade(0.6f));
    }
}

sealed class PauseButton : Button
{
    public PauseButton()
    {
        (Width, Height) = (106, 104);
        Clicked = static () => GamePlayController.instance?.AskPause();
    }
    protected override void PaintOver(Painter painter)
    {
        foreach (var x in (ReadOnlySpan<float>)[35, 57])
        {
            painter.Fill(new(x - 5, 20, 24, 50), Palette.Ink, 12);
            painter.Fill(new(x, 25, 14, 40), Color.White, 7);
        }
    }
}
