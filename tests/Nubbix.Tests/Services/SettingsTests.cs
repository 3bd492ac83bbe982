/*
 * Tests the player's sound and vibration switches and the audio service on a game without a pet.
 * The effect of a switch is read from the mixer levels and the vibration service through Output,
 * not from the settings themselves. A second game on the same folder shows what was stored.
 */
using Nubbix.Services.Audio;
using Nubbix.Services.Settings;
using Nubbix.Services.Vibration;

namespace Nubbix.Tests.Services;

public sealed class SettingsTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Switches_are_on_at_first_and_stay_as_the_player_left_them()
    {
        using (var game = new ServicesGame(_folder.Path))
        {
            var settings = game.Get<ISettingsService>();
            settings.Bootstrap();
            // 0 is full level and -80 is muted, so a fresh folder has both channels and vibration
            // on.
            Assert.Equal((0, 0, true), Output(game));
            settings.SetMusicStatus(false);
            settings.SetVibrationStatus(false);
            Assert.Equal((-80, 0, false), Output(game));
        }
        // The first game ended without losing focus, so the switches must be stored without that
        // signal.
        using (var game = new ServicesGame(_folder.Path))
        {
            game.Get<ISettingsService>().Bootstrap();
            Assert.Equal((-80, 0, false), Output(game));
            // Pins the stored format, including the leading comma and the order of the keys;
            // changing it would affect settings already saved.
            Assert.Equal(",VIBRATION,MUSIC,SFX", game.Preferences.GetString("SETTINGS/FLAGS/__dic_keys__"));
        }
    }

    [Fact]
    public void Each_caller_gets_its_own_audio_source_and_unknown_ids_get_null()
    {
        using var game = new ServicesGame(_folder.Path);
        var audio = game.Get<IAudioService>();

        var (first, second) = (audio.GetSource("tap"), audio.GetSource("tap"));
        Assert.NotSame(first, second);
        Assert.Null(audio.GetSource("no such sound"));
        // Releasing destroys the source, so a caller must not use it afterwards.
        audio.ReleaseSource(first);
        Assert.True(first!.IsDestroyed);

        audio.SetMusicLevel(0.5f);
        // Half level lies midway between -80 and 0.
        Assert.Equal(-40, game.Get<AudioMixer>()[AudioMixer.Music]);
    }

    private static (float Music, float Effects, bool Vibration) Output(ServicesGame game)
    {
        var mixer = game.Get<AudioMixer>();
        return (mixer[AudioMixer.Music], mixer[AudioMixer.Effects], game.Get<IVibrationService>().IsAvailable);
    }
}
