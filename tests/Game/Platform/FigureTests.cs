namespace Tolvane.QV.Tests;

public sealed class FigureTests : TestHost
{
    readonly List<string> events = [];

    Figure AddFigure(string key)
    {
        var figure = Scenes.Current.Add(new Figure(key));
        figure.EventReached += events.Add;
        return figure;
    }

    [Fact]
    public void DrawingIsReadFromFolderWithEscapeSequenceInItsName()
    {
        const string Drawing = "art/enemies/01-shambler.svg";
        var content = Device.ContentFolder;
        var renamed = Path.Combine(Device.DataFolder, "Jürgen", "Ringwall%201.0");
        Directory.CreateDirectory(Path.Combine(renamed, "art", "enemies"));
        File.Copy(Path.Combine(content, Drawing), Path.Combine(renamed, Drawing));
        Device.ContentFolder = renamed;
        var slots = Cutout.Get("enemies/01-shambler").Slots;
        Device.ContentFolder = content;
        Assert.True(slots.Count > 5);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void EveryCharacterHasArtworkClipsAndMuzzle()
    {
        RigLibrary.ClearCache();
        RigLibrary.Validate();
        Assert.Empty(Log.Errors);
        var folder = Path.Combine(Device.ContentFolder, "art");
        var files = new[] { "enemies", "bosses", "heroes", "allies", "pets" }
            .SelectMany(f => Directory.GetFiles(Path.Combine(folder, f), "*.svg"))
            .Where(f => !f.Contains("variants"))
            .ToDictionary(f => Path.GetFileNameWithoutExtension(f), f => Path.GetRelativePath(folder, f)[..^4]);
        Assert.Equal(files.Keys.Order(), RigLibrary.Profiles.Keys.Order());
        foreach (var (name, role) in RigLibrary.Profiles)
        {
            var figure = AddFigure(files[name]);
            foreach (
                var clip in new[] { "idle", "walk", "attack", "die" }.Where(c => c != "attack" || role.Rig != "hero")
            )
                Assert.True(figure.GetClipSeconds(clip) > 0, name + " " + clip);
            if (role.Muzzle is { } spot)
                Assert.True(figure.GetSlotPosition(spot) != figure.Bounds.Centre, name);
        }
        Assert.Empty(Log.Errors);
    }

    [Theory]
    [InlineData(1, 1 / 60f)]
    [InlineData(7, 1 / 60f)]
    [InlineData(30, 0.1f)]
    public void ClipEventsAreRaisedOnceAtAnySpeed(float speed, float step)
    {
        var figure = AddFigure("heroes/03-red-eyes");
        figure.Play("jump-slash", speed: speed);
        figure.Queue("shoot-rifle");
        for (var i = 0; i < 3 / speed / step + 2; i++)
            Engine.Step(step);
        Assert.Equal(["jump", "slash", "land", "shot"], events);
        Assert.True(figure.IsClipFinished);
    }

    [Fact]
    public void LoopRaisesEventsEachRoundAndQueuedClipWaits()
    {
        var figure = AddFigure("enemies/01-shambler");
        figure.Play("walk");
        Engine.Play(0.7 * 3 - 0.05);
        Assert.Equal(6, events.Count);
        figure.Queue("attack");
        Assert.Equal("walk", figure.CurrentClip);
        Engine.Play(0.1);
        Assert.Equal("attack", figure.CurrentClip);
    }

    [Fact]
    public void PlayContinuesCurrentClipButRestartsAfterAnother()
    {
        var figure = AddFigure("heroes/01-punker");
        void PlayTwice(bool playOther)
        {
            events.Clear();
            figure.Replay("throw");
            Engine.Play(0.4);
            if (playOther)
                figure.Play("idle");
            figure.Play("throw");
            Engine.Play(0.2);
        }
        PlayTwice(playOther: false);
        Assert.Equal(["release"], events);
        PlayTwice(playOther: true);
        Assert.Empty(events);
    }

    [Fact]
    public void ClipPlayedByEventHandlerStartsFromBeginning()
    {
        var figure = AddFigure("heroes/01-punker");
        figure.EventReached += name =>
        {
            if (name == "jump")
                figure.Play("reload");
        };
        figure.Play("jump-slash", speed: 20);
        Engine.Step(0.1f);
        Assert.Equal(["jump"], events);
        Assert.Equal("reload", figure.CurrentClip);
    }

    [Fact]
    public void FiguresStopWhilePausedUnlessUsingRealTime()
    {
        Figure field = AddFigure("enemies/01-shambler");
        Figure popup = AddFigure("enemies/04-schoolboy");
        popup.UsesRealTime = true;
        field.Play("die");
        popup.Play("die");
        Time.Pause();
        Engine.Play(2);
        Assert.Equal((false, true), (field.IsClipFinished, popup.IsClipFinished));
    }

    [Fact]
    public void MissingClipsAndSlotsAreLoggedOnce()
    {
        var figure = AddFigure("enemies/01-shambler");
        figure.Play("fly");
        figure.Play("fly");
        figure.ReplaceSlot("Wing", "enemies/02-butcher", "Wing");
        Assert.Equal(("idle", 0f), (figure.CurrentClip, figure.GetClipSeconds("fly")));
        Assert.Equal(2, Log.Errors.Count);
        Assert.NotNull(new Figure("enemies/nobody").DrawingKey);
    }

    [Fact]
    public void MuzzlePositionFollowsAimAndWeapon()
    {
        var figure = AddFigure("heroes/01-punker");
        figure.Position = new(0, -5);
        figure.AimAt(new(6, -4));
        Engine.Play(0.5);
        var flat = figure.MuzzlePosition;
        figure.AimAt(new(-1, 6));
        var steep = figure.MuzzlePosition;
        Assert.True(flat.X > 0.5f && steep.X < 0 && steep.Y > flat.Y, $"The muzzle is at {flat}, then at {steep}");
        figure.EquipWeapon("weapons/18-rail-lance");
        Assert.True(Vector2.Distance(steep, figure.MuzzlePosition) is > 0.01f and < 1);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void TurretMuzzleFollowsHeadRotation()
    {
        var turret = AddFigure("defences/01-gun-turret");
        var up = turret.MuzzlePosition - turret.GetSlotPosition("Head");
        turret.SetSlotTransform("Head", clockwiseDegrees: 90);
        var right = turret.MuzzlePosition - turret.GetSlotPosition("Head");
        Assert.True(
            up.Y > 0.2f && MathF.Abs(up.X) < 0.1f && MathF.Abs(right.X - up.Y) < 0.01f,
            $"The muzzle is at {up}, then at {right}"
        );
    }
}
