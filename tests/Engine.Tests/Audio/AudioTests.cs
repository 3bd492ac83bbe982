/*
 * Tests audio sources and the mixer without a sound device. Sources are added to a test scene and
 * started inside the game through Do. Run only advances the game's clock, while Listen also
 * returns the mixed output, so tests can check positions as well as what would be heard. Most
 * expectations rest on Tone, whose peak equals its loudness, measured with Peak.
 */
namespace Engine.Tests.Audio;

public class AudioTests
{
    /// <summary>
    /// With 441 Hz, one second holds a whole number of waves, so a looped clip joins without a
    /// jump.
    /// </summary>
    private static AudioClip Tone(double seconds, float frequency = 441, float loudness = 0.5f) => new(
        Enumerable.Range(0, (int)(seconds * AudioClip.Rate)).Select(i => (short)(loudness * short.MaxValue * MathF.Sin(i * frequency * MathF.Tau / AudioClip.Rate))).ToArray());

    private static float Peak(ReadOnlySpan<float> samples)
    {
        var most = 0f;
        foreach (var sample in samples)
            most = Math.Max(most, MathF.Abs(sample));
        return most;
    }

    [Fact]
    public void A_source_runs_on_the_games_clock_without_any_device()
    {
        var source = new AudioSource { Clip = Tone(1) };
        using var host = TestScene.Play(scene => scene.Root.Add(source));
        host.Do(() => source.Play());

        host.Run(0.5);
        Assert.Equal(0.5, source.Position, 0.02);
        var samples = new float[1024];
        source.ReadOutput(samples);
        Assert.Equal(0.5f, Peak(samples), 0.01f);

        // Half a second of the clip is left, which takes a full second at half pitch: it still
        // plays after 0.8 seconds and has ended after 1.1.
        source.Pitch = 0.5f;
        host.Run(0.8);
        Assert.True(source.IsPlaying);
        host.Run(0.3);
        Assert.False(source.IsPlaying);
        source.ReadOutput(samples);
        Assert.Equal(0, Peak(samples));

        (source.Loop, source.Pitch) = (true, 1);
        host.Do(() => source.Play());
        // 2.25 seconds of a one-second loop end a quarter into the third round.
        host.Run(2.25);
        Assert.True(source.IsPlaying);
        Assert.Equal(0.25, source.Position, 0.02);
    }

    [Fact]
    public void A_paused_clip_resumes_at_its_position_and_a_new_clip_starts_from_zero()
    {
        var source = new AudioSource { Clip = Tone(2) };
        using var host = TestScene.Play(scene => scene.Root.Add(source));
        // Resume also starts a source that has never played.
        host.Do(source.Resume);
        host.Run(0.5);
        host.Do(source.Pause);
        host.Run(1);
        host.Do(source.Resume);
        Assert.Equal(0.5, source.Position, 0.02);
        host.Run(0.5);
        // On a source that is already playing, Resume must not jump back or restart.
        host.Do(source.Resume);
        Assert.Equal(1, source.Position, 0.02);
        host.Do(source.Pause);
        // The old clip was paused at 1 second; the new one must not inherit that position.
        source.Clip = Tone(1);
        host.Do(source.Resume);
        Assert.Equal(0, source.Position, 0.02);
    }

    [Fact]
    public void A_minimised_game_is_silent_while_its_sounds_continue()
    {
        var source = new AudioSource { Clip = Tone(1) };
        using var host = TestScene.Play(scene => scene.Root.Add(source));
        host.Do(() => source.Play());
        host.Listen(0.2);
        host.Game.SetMinimised(true);
        Assert.Equal(0, Peak(host.Listen(0.5)));

        host.Game.SetMinimised(false);
        Assert.Equal(0.5f, Peak(host.Listen(0.2)), 0.01f);
        // Time adds up over all calls: 0.2 + 0.5 minimised + 0.2 + 0.15 = 1.05 seconds, past the
        // end of the clip. The silence that follows shows that the clip also advanced while
        // minimised.
        host.Listen(0.15);
        Assert.Equal(0, Peak(host.Listen(0.2)));
    }

    /// <summary>Otherwise the microphone would take the end of a sound, which reaches it late, for speech.</summary>
    [Fact]
    public void A_sound_counts_as_playing_until_it_has_left_the_speakers()
    {
        var source = new AudioSource { Clip = Tone(0.2) };
        using var host = TestScene.Play(scene => scene.Root.Add(source));
        var mixer = host.Game.Container.Resolve<AudioMixer>();
        host.Do(() => source.Play());
        host.Listen(0.5);
        // After 0.5 seconds the clip of 0.2 has ended, but the mixer still counts its sound as
        // under way. After a full second it doesn't.
        Assert.True(!source.IsPlaying && mixer.IsSounding);
        host.Listen(0.5);
        Assert.False(mixer.IsSounding);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_next_sound_of_a_source_cuts_off_the_previous_one_unless_they_overlap(bool overlaps)
    {
        var source = new AudioSource { Clip = Tone(1), Overlaps = overlaps };
        using var host = TestScene.Play(scene => scene.Root.Add(source));
        host.Do(() => source.Play());
        host.Run(0.2);
        // Playing silence adds nothing audible, so whatever is heard afterwards comes from the
        // first tone, which would last until 1 second.
        source.Clip = AudioClip.Silence;
        host.Do(() => source.Play());
        var heard = host.Listen(0.5);
        // Just the second half is examined, so a short fade of the cut-off sound is allowed.
        Assert.Equal(overlaps, Peak(heard.AsSpan(heard.Length / 2)) > 0.1f);
    }

    [Fact]
    public void Pitch_and_volume_may_change_every_frame_without_a_click()
    {
        var source = new AudioSource { Clip = Tone(1), Loop = true };
        using var host = TestScene.Play(scene => scene.Root.Add(source));
        host.Do(() => source.Play());

        var frame = 0;
        var heard = host.Listen(3, () =>
        {
            frame++;
            // The volume jumps between 0 and 1 each frame and the pitch wanders between 0.5 and
            // 1.5, so any change applied without a ramp shows up as a step.
            source.Volume = frame % 2;
            source.Pitch = 1 + 0.5f * MathF.Sin(frame);
            if (frame == 150)
                host.Do(source.Stop);
        });

        // the largest difference between consecutive samples of the pure tone at its highest pitch; the assertion allows 10% more for the volume ramp
        var steepest = 0.5f * 441 * 1.5f * MathF.Tau / AudioClip.Rate;
        // Left and right samples alternate, so the previous sample of the same channel is two
        // back.
        for (var i = 2; i < heard.Length; i++)
            Assert.True(MathF.Abs(heard[i] - heard[i - 2]) < steepest * 1.1f, $"a click at sample {i / 2}");
        // A silent output would pass the check for clicks, so the tone must also be audible. The
        // end must be silent, because the source is stopped at frame 150.
        Assert.True(Peak(heard) > 0.3f);
        Assert.Equal(0, Peak(heard.AsSpan(^4410..)));
    }

    [Fact]
    public void Buses_attenuate_their_sources_and_many_sounds_together_never_clip()
    {
        var music = new AudioSource { Clip = Tone(1), Loop = true, Bus = AudioMixer.Music };
        var effects = Enumerable.Range(0, 6).Select(_ => new AudioSource { Clip = Tone(1), Loop = true }).ToArray();
        using var host = TestScene.Play(scene => scene.Root.Add(new Node("Sounds", [music, .. effects])));
        var mixer = host.Game.Container.Resolve<AudioMixer>();
        // Levels are in decibels: -80 scales by 0.0001, which leaves practically just the music at
        // 0.5.
        mixer[AudioMixer.Effects] = -80;
        host.Do(() =>
        {
            music.Play();
            foreach (var effect in effects)
                effect.Play();
        });

        Assert.Equal(0.5f, Peak(host.Listen(0.1)), 0.01f);
        mixer[AudioMixer.Music] = -6;
        // This output is discarded, so the change of level has settled before the next check. -6
        // dB halves the amplitude, from 0.5 to 0.25.
        host.Listen(0.1);
        Assert.Equal(0.25f, Peak(host.Listen(0.1)), 0.01f);
        mixer[AudioMixer.Effects] = 0;
        // Six effects at 0.5 and the music at 0.25 could add up to 3.25, yet the output has to
        // stay within 1.
        Assert.InRange(Peak(host.Listen(0.2)), 0.95f, 1);
    }

    [Fact]
    public void The_spectrum_shows_a_muted_tone_and_allocates_nothing()
    {
        const int bin = 20, bins = 512;
        // 512 bins cover half the sample rate, so a bin is Rate / 1024 wide. The tone sits exactly
        // on bin 20, with 20 waves in 1024 samples.
        var source = new AudioSource { Clip = Tone(1, frequency: bin * AudioClip.Rate / (2f * bins)), Loop = true };
        using var host = TestScene.Play(scene => scene.Root.Add(source));
        // The bus is all but muted, so the spectrum must come from the source before the bus
        // applies its level.
        host.Game.Container.Resolve<AudioMixer>()[AudioMixer.Effects] = -80;
        host.Do(() => source.Play());
        host.Run(0.5);
        var spectrum = new Spectrum(bins);
        var heard = spectrum.Read(source).ToArray();
        Assert.Equal(0.5f, heard[bin], 0.01f);
        // Bins 18 to 22 are left out, since a tone may spread into its neighbours.
        Assert.InRange(heard.Index().Where(tone => Math.Abs(tone.Index - bin) > 2).Max(tone => tone.Item), 0, 0.01f);

        Assert.Equal(0, Allocations.Of(5, () => spectrum.Read(source))[^1]);
        host.Do(source.Stop);
        Assert.Equal(0, Peak(spectrum.Read(source)));
    }

    [Fact]
    public void A_missing_sound_is_silent_and_ends_immediately()
    {
        var source = new AudioSource { Clip = AudioClip.Silence, Loop = true };
        using var host = TestScene.Play(scene => scene.Root.Add(source));
        // For an empty clip the start is -3, and there is nothing to loop. Play must cope with
        // both.
        host.Do(() => source.Play(source.Clip.Length - 3));
        Assert.False(source.IsPlaying);
        Assert.Equal(0, Peak(host.Listen(0.1)));
    }

    [Fact]
    public void Mixing_allocates_nothing()
    {
        // A pitch of 1.1 reads between samples, and the short loops wrap often, so the measurement
        // covers these paths too.
        var sources = Enumerable.Range(0, 12).Select(_ => new AudioSource { Clip = Tone(0.1), Loop = true, Pitch = 1.1f }).ToArray();
        using var host = TestScene.Play(scene => scene.Root.Add(new Node("Sounds", [.. sources])));
        host.Do(() => Array.ForEach(sources, source => source.Play()));
        var mixer = host.Game.Container.Resolve<AudioMixer>();
        var buffer = new float[2048];
        // The first call may allocate for one-time setup, so it happens before the measurement.
        mixer.Mix(buffer);

        Assert.Equal(0, Allocations.Of(100, () => mixer.Mix(buffer))[^1]);
    }
}
