namespace Tolvane.QV.Tests;

public sealed class TapAttackTests : HeroHost
{
    static TouchSkillUIControl TapSkill => TouchSkillUIControl.instance!;

    [Fact]
    public void TapHitsNearestEnemyButNotTwiceAtOnce()
    {
        Enemy near = SpawnEnemy(-2, 4);
        Enemy far = SpawnEnemy(3, 0);
        Engine.Play(0.1);
        TapSkill.OnClickScene(new(-2, 2));
        TapSkill.OnClickScene(new(-2, 2));
        Engine.Play(0.5);
        Assert.Equal((50, 0), (GetDamageTaken(near), GetDamageTaken(far)));
        TapSkill.OnAutoClickScene(new(-2, 2), 1);
        TapSkill.OnAutoClickScene(new(-2, 2), 0);
        Engine.Play(0.5);
        Assert.Equal(50 + 75 + 50, GetDamageTaken(near));
    }

    [Fact]
    public void AllTapsDuringSlowFrameHit()
    {
        var enemy = SpawnEnemy(-2, 4);
        Engine.Step(0.1f);
        for (var i = 0; i < 3; i++)
            TapSkill.OnClickScene(new(-2, 2));
        Engine.Play(0.5);
        Assert.Equal(3 * 50, GetDamageTaken(enemy));
    }

    [Fact]
    public void TapIsHeardAboveClickOfAutoTapper()
    {
        Engine.Play(1);
        TapSkill.OnAutoClickScene(default, 0);
        TapSkill.OnClickScene(default);
        var volumes = Audio
            .ActiveSounds.Where(static sound => sound.Cue is { Name: SoundManager.ButtonClick or "auto-tap" })
            .Select(static sound => sound.Volume)
            .ToList();
        Assert.Equal(2, volumes.Count);
        Assert.InRange(volumes[0], 0.01f, volumes[1] / 2);
    }

    [Fact]
    public void TapUpgradeIsPaidSavedAndCostsMore()
    {
        Ringwall.Register();
        Engine.Step(0.02f);
        Player.money = 150;
        TapSkill.UpdateAction();
        Assert.Equal((50, 2, 107), (Player.money, TouchSkillDBAccess.GetData(), Math.Round(TapSkill.Price)));
        TapSkill.UpdateAction();
        Assert.Equal((50, 2), (Player.money, TapSkill.Level));
        Assert.Single(Audio.RequestedCues, SoundManager.LevelUpItem);
    }

    /// <summary>Holding the button buys several levels, but without enough coins it must explain what is missing.</summary>
    [Fact]
    public void LongPressOnTapUpgradeExplainsMissingCoins()
    {
        Ringwall.Register();
        var canvas = Scenes.Current.Add(new Canvas { Children = [new TouchSkillPanel()] });
        Player.money = 0;
        Engine.Play(0.1);
        canvas.UpdateLayout();
        var button = canvas.Find<PriceButton>()!;
        var position = button.PointToScreen(button.Size / 2);
        Input.Press(position);
        Engine.Play(0.5);
        Input.Release(position);
        Engine.Play(0.1);
        Assert.Contains(Engine.FindAll<Label>(), static label => label.Text == "alert_no_coins_upgrade");
    }
}
