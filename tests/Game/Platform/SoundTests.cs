namespace Tolvane.QV.Tests;

public sealed class SoundTests : TestHost
{
    [Fact]
    public void CueRespectsMinGapAndMaxVoices()
    {
        Assert.NotNull(Audio.Play("buy"));
        Assert.Null(Audio.Play("buy"));
        Engine.Play(0.2);
        Assert.NotNull(Audio.Play("buy"));
        Engine.Play(0.2);
        Assert.Null(Audio.Play("buy"));
        Audio.StopAll("buy");
        Assert.NotNull(Audio.Play("buy"));
        Assert.Equal(5, Audio.RequestedCues.Count);
        // While the player holds "Level up", or claims one quest after another, each time must be heard, even if the last
        // two sounds are still audible.
        foreach (var cue in (string[])[SoundManager.LevelUpItem, SoundManager.CollectReward])
            for (var i = 0; i < 10; i++, Engine.Play(0.2))
                Assert.NotNull(Audio.Play(cue));
    }

    [Fact]
    public void OnlyRapidShotsStartAtVaryingGaps()
    {
        HashSet<int> CollectGaps(string cue, int startCount, int frameInterval = 1)
        {
            HashSet<int> gaps = [];
            for (var frames = 0; startCount > 0; frames++, Engine.Step(1 / 60f))
            {
                if (frames % frameInterval > 0 || Audio.Play(cue) is null)
                    continue;
                gaps.Add(frames);
                frames = 0;
                startCount--;
                Audio.StopAll(cue);
            }
            return gaps;
        }
        Assert.True(CollectGaps("shot-assault", 40).Count > 4);
        // The flames of a cannon must sound continuous, so their gap doesn't vary after the first start.
        Assert.Equal(2, CollectGaps("flame-loop", 10).Count);
        // The typing sound of dialogues keeps an even beat.
        Assert.Equal([0, 4], CollectGaps("text_sound", 40, frameInterval: 4));
    }

    /// <summary>Checks that a gas cloud sounds without pauses. It requests its sound every three game seconds.</summary>
    [Theory, InlineData(1), InlineData(1.2), InlineData(1.3), InlineData(1.5), InlineData(2)]
    public void GasCloudSoundsWithoutPauses(double speed)
    {
        Sound? latest = null;
        for (var frame = 0; frame < 720; frame++, Engine.Step(1 / 60f))
        {
            if (frame % (int)(180 / speed) == 0)
                latest = Audio.Play("gas-loop") ?? latest;
            Assert.True(latest!.IsPlaying);
        }
    }

    [Fact]
    public void UnknownCueIsSilentAndLoggedOnce()
    {
        Assert.Null(Audio.Play("no such cue"));
        Assert.Null(Audio.Play("no such cue"));
        Assert.Single(Log.Errors);
    }

    [Fact]
    public void CueStopsAtEndOfRecording()
    {
        var sound = Audio.Play("You Win")!;
        Engine.Play(0.1);
        Assert.True(sound.IsPlaying);
        Engine.Play(3);
        Assert.True(sound.IsPlaying);
        Engine.Play(4);
        Assert.False(sound.IsPlaying);
    }

    [Fact]
    public void PausedMusicResumesAtSamePosition()
    {
        Sound home = new("music/home") { IsLooping = true, FadeSeconds = 0.5f };
        Sound battle = new("music/battle-1") { IsLooping = true, FadeSeconds = 0.5f };
        home.Play();
        Engine.Play(3);
        home.Pause();
        battle.Play();
        Engine.Play(5);
        Assert.True(home.IsPaused && battle.IsPlaying);
        Assert.InRange(home.PositionSeconds, 3, 3.6);
        battle.Stop();
        home.Resume();
        Engine.Play(1);
        Assert.InRange(home.PositionSeconds, 3.9, 4.7);
        Engine.Play(300);
        Assert.True(home.IsPlaying);
    }

    [Fact]
    public void MusicIsQuieterDuringFanfare()
    {
        var home = new Sound("music/home") { IsLooping = true };
        home.Play();
        Audio.Play("buy");
        // This cue doesn't lower the music, because an ally's skill also plays it during battles.
        Audio.Play("evolution");
        Engine.Play(0.3);
        Assert.Equal(1, Mixer.GetGain(home));
        var fanfare = Audio.Play("You Win")!;
        Engine.Play(0.25);
        Assert.Equal((0.25f, 1), (Mixer.GetGain(home), Mixer.GetGain(fanfare)));
        // The music also returns to full volume if the fanfare is stopped early.
        fanfare.Stop();
        Engine.Play(0.5);
        Assert.InRange(Mixer.GetGain(home), 0.5f, 0.75f);
        Engine.Play(0.6);
        Assert.Equal(1, Mixer.GetGain(home));
    }

    [Fact]
    public void BattleSoundsGetQuieterWhenManyPlay()
    {
        var shot = Audio.Play("shot-sniper")!;
        Engine.Play(0.1);
        Assert.InRange(Mixer.GetGain(shot), 0.9f, 1);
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
        Engine.Step(1 / 60f);
        // The volume falls gradually, because a sudden change would be audible.
        Assert.InRange(Mixer.GetGain(shot), 0.85f, 1);
        Engine.Play(0.5);
        Assert.InRange(Mixer.GetGain(shot), 0.5f, 0.65f);
        Assert.Equal((1, 1), (Mixer.GetGain(Audio.Play("button_click")!), Mixer.GetGain(Audio.Play("You Win")!)));
    }

    [Fact]
    public void MissingRecordingIsFoundAfterContentFolderChanges()
    {
        var content = Device.ContentFolder;
        Device.ContentFolder = Device.DataFolder;
        _ = new Sound("music/home");
        Device.ContentFolder = content;
        var home = new Sound("music/home");
        home.Play();
        Engine.Play(1);
        Assert.True(home.IsPlaying && home.PositionSeconds > 0.9);
    }

    [Fact]
    public void AllRecordingsCanBePlayed() =>
        Assert.Empty(
            from file in Directory.EnumerateFiles(
                Path.Combine(Device.ContentFolder, "sound"),
                "*.ogg",
                SearchOption.AllDirectories
            )
            let error = FindRecordingError(file)
            where error is not null
            select $"{Path.GetFileName(file)}: {error}"
        );

    /// <summary>Returns the reason why the game can't play a sound file, or null if it can.</summary>
    static string? FindRecordingError(string file)
    {
        try
        {
            using var reader = new MusicReader(file, loop: false, startSeconds: 0);
            return reader is { SampleRate: >= 8000 and <= 48000, Channels: 1 or 2 }
                ? null
                : $"{reader.SampleRate} Hz and {reader.Channels} channels, but at most 48000 Hz and 2 channels are possible";
        }
        catch (Exception e)
        {
            return e.Message;
        }
    }

    /// <summary>
    /// Checks that the first attempt to play a clip starts to decode it. Tests have no sound device, so this uses a
    /// damaged file, which is reported only after decoding.
    /// </summary>
    [Fact]
    public void ClipIsDecodedWhenFirstPlayed()
    {
        var file = Path.Combine(Device.DataFolder, "damaged.ogg");
        File.WriteAllText(file, "damaged");
        var clip = new SoundClip(file);
        Assert.True(SpinWait.SpinUntil(() => clip.TryGetEffect(out _), TimeSpan.FromSeconds(30)));
        Assert.Contains("damaged.ogg", Assert.Single(Log.Errors), StringComparison.Ordinal);
    }

    [Fact]
    public void EveryCueHasRecordings()
    {
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Device.ContentFolder, "sound", "music")))
            new Sound("music/" + Path.GetFileNameWithoutExtension(file)).Play();
        foreach (
            var name in Json.Read<Dictionary<string, object>>(
                File.ReadAllText(Path.Combine(Device.ContentFolder, "sound", "cues", "cues.json"))
            ).Keys
        )
            Audio.Play(name);
        Engine.Step(0.1f);
        Assert.Empty(Log.Errors);
    }
}
