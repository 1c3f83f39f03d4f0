namespace Tolvane.QV.Tests;

public sealed class SoundTests : TestHost
{
    [Fact]
    public void ACueKeepsItsGapAndItsNumberOfVoices()
    {
        Assert.NotNull(Audio.Play("buy"));
        Assert.Null(Audio.Play("buy"));
        Stage.Play(0.2);
        Assert.NotNull(Audio.Play("buy"));
        Stage.Play(0.2);
        Assert.Null(Audio.Play("buy"));
        Audio.StopAll("buy");
        Assert.NotNull(Audio.Play("buy"));
        Assert.Equal(5, Audio.Played.Count);
        // Who holds "Level up" hears each step, though the last two still sound.
        for (var level = 0; level < 10; level++, Stage.Play(0.2))
            Assert.NotNull(Audio.Play(SoundManager.LevelUpItem));
    }

    [Fact]
    public void OnlyQuickShotsOfACrowdKeepUnequalGaps()
    {
        HashSet<int> Gaps(string cue, int starts, int every = 1)
        {
            HashSet<int> gaps = [];
            for (var frames = 0; starts > 0; frames++, Stage.Step(1 / 60f))
            {
                if (frames % every > 0 || Audio.Play(cue) is null)
                    continue;
                gaps.Add(frames);
                frames = 0;
                starts = starts - 1;
                Audio.StopAll(cue);
            }
            return gaps;
        }
        Assert.True(Gaps("shot-assault", 40).Count > 4);
        // The flames of a cannon burn on.
        Assert.Equal(2, Gaps("flame-loop", 10).Count);
        // Words are typed in an even beat.
        Assert.Equal([0, 4], Gaps("text_sound", 40, every: 4));
    }

    [Fact]
    public void AnUnknownCueIsSilenceAndOneLine()
    {
        Assert.Null(Audio.Play("no such cue"));
        Assert.Null(Audio.Play("no such cue"));
        Assert.Single(Log.Errors);
    }

    [Fact]
    public void ACueEndsWithItsRecording()
    {
        var sound = Audio.Play("You Win")!;
        Stage.Play(0.1);
        Assert.True(sound.Playing);
        Stage.Play(3);
        Assert.True(sound.Playing);
        Stage.Play(4);
        Assert.False(sound.Playing);
    }

    [Fact]
    public void MusicGoesOnWhereItWasPaused()
    {
        Sound home = new("music/home") { Loop = true, Fade = 0.5f };
        Sound battle = new("music/battle-1") { Loop = true, Fade = 0.5f };
        home.Play();
        Stage.Play(3);
        home.Pause();
        battle.Play();
        Stage.Play(5);
        Assert.True(home.Paused && battle.Playing);
        Assert.InRange(home.Position, 3, 3.6);
        battle.Stop();
        home.Resume();
        Stage.Play(1);
        Assert.InRange(home.Position, 3.9, 4.7);
        Stage.Play(300);
        Assert.True(home.Playing);
    }

    [Fact]
    public void MusicStepsBackForAFanfareAndReturns()
    {
        var home = new Sound("music/home") { Loop = true };
        home.Play();
        Audio.Play("buy");
        // A dragon's fury sounds like it, in the middle of a fight.
        Audio.Play("evolution");
        Stage.Play(0.3);
        Assert.Equal(1, Mix.Of(home));
        var fanfare = Audio.Play("You Win")!;
        Stage.Play(0.25);
        Assert.Equal((0.25f, 1), (Mix.Of(home), Mix.Of(fanfare)));
        // Also when it is cut off.
        fanfare.Stop();
        Stage.Play(0.5);
        Assert.InRange(Mix.Of(home), 0.5f, 0.75f);
        Stage.Play(0.6);
        Assert.Equal(1, Mix.Of(home));
    }

    [Fact]
    public void EffectsOfTheFieldGetSofterInACrowd()
    {
        var shot = Audio.Play("shot-sniper")!;
        Stage.Play(0.1);
        Assert.InRange(Mix.Of(shot), 0.9f, 1);
        foreach (
            var cue in (string[])
                [
                    "gas-loop",
                    "drone-loop",
                    "warning",
                    "taunt",
                    "boss-roar",
                    "bird",
                    "plane",
                    "bomber",
                    "explosion-large",
                    "explosion-small",
                ]
        )
            Audio.Play(cue);
        Stage.Step(1 / 60f);
        // Not at once, or all of it would pump.
        Assert.InRange(Mix.Of(shot), 0.85f, 1);
        Stage.Play(0.5);
        Assert.InRange(Mix.Of(shot), 0.5f, 0.65f);
        Assert.Equal((1, 1), (Mix.Of(Audio.Play("button_click")!), Mix.Of(Audio.Play("You Win")!)));
    }

    [Fact]
    public void ARecordingIsLookedForAgainInAnotherFolder()
    {
        var content = Device.ContentFolder;
        Device.ContentFolder = Device.DataFolder;
        _ = new Sound("music/home");
        Device.ContentFolder = content;
        var home = new Sound("music/home");
        home.Play();
        Stage.Play(1);
        Assert.True(home.Playing && home.Position > 0.9);
    }

    [Fact]
    public void EveryCueHasItsRecordings()
    {
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Device.ContentFolder, "sound", "music")))
            new Sound("music/" + Path.GetFileNameWithoutExtension(file)).Play();
        foreach (
            var name in Json.Read<Dictionary<string, object>>(
                File.ReadAllText(Path.Combine(Device.ContentFolder, "sound", "cues", "cues.json"))
            ).Keys
        )
            Audio.Play(name);
        Stage.Step(0.1f);
        Assert.Empty(Log.Errors);
    }
}
