using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Services.AppState;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.BackgroundMusic;

public interface IBackgroundMusicManager
{
    Task Play(bool immediate);
    Task Stop(bool immediate);
    void SetVolume(float volume);

    /// <summary>Set to true while the pet listens to the microphone. The room's music is paused, and a call to Play is deferred until this is false again.</summary>
    bool IsResting { set; }
}

/// <summary>Plays the room's music, or the sleep music while the pet sleeps, and fades between them.</summary>
public sealed class BackgroundMusicManager(
    [Inject(BackgroundMusicInstaller.BackgroundMusicId)] AudioClip backgroundMusic,
    [Inject(BackgroundMusicInstaller.SleepBackgroundMusicId)] AudioClip sleepBackgroundMusic,
    [Inject(BackgroundMusicInstaller.BackgroundMusicId)] AudioSource source,
    VivarokInstance vivarok, IAppStateService appState, IRemoteConfigService remoteConfig, SignalBus signals, Tweens tweens, Waits waits) : IBackgroundMusicManager, IInitializable
{
    private const float FadeTime = 1;
    private const float DefaultVolume = 0.2f;

    private AudioClip? _wanted;
    private float _volume = DefaultVolume;
    private bool _isActive = true;
    private bool _isPlaying;

    /// <summary>True if Play was called but the music is waiting for the window to get focus or the pet to stop listening.</summary>
    private bool _isWaiting;

    /// <summary>True from when the pet wakes until Play is called or the pet stops listening to the microphone. No music plays meanwhile.</summary>
    private bool _isSilentAfterSleep;

    public bool IsResting
    {
        private get;
        set
        {
            if (field == value)
                return;
            field = value;
            _isWaiting |= _isSilentAfterSleep;
            Follow(immediate: false);
        }
    }

    private bool CanBeHeard => appState.HasFocus && (!IsResting || _wanted == sleepBackgroundMusic);

    public void Initialize()
    {
        source.Clip = _wanted = backgroundMusic;
        source.Loop = true;
        vivarok.StateMachine?.OnStateChange.AddListener(OnStateChanged, waits.Owner);
        signals.Subscribe<AppStateChangeSignal>(_ => Follow(immediate: true));

        SetVolume(Math.Max(0, (float)remoteConfig.GetValue("volumeBackgroudndMusic").DoubleValue));
        _isActive = remoteConfig.GetValue("isActiveBackgroundMisc").BoolValue;
        waits.Forget(Play(false));
    }

    public void SetVolume(float volume) => source.Volume = _volume = volume;

    public async Task Play(bool immediate)
    {
        if (!_isActive || _isPlaying)
            return;
        (_isWaiting, _isSilentAfterSleep) = (!CanBeHeard, false);
        if (_isWaiting)
            return;
        _isPlaying = true;
        tweens.Kill(source);
        source.Resume();
        if (immediate)
            source.Volume = _volume;
        else
            await Fade(_volume);
    }

    public async Task Stop(bool immediate)
    {
        (_isWaiting, _isSilentAfterSleep) = (false, false);
        if (!_isPlaying)
            return;
        _isPlaying = false;
        tweens.Kill(source);
        if (immediate)
            source.Volume = 0;
        else
            await Fade(0);
        // don't pause if the music was restarted during the fade-out
        if (!_isPlaying)
            source.Pause();
    }

    private async Task Fade(float to) => await tweens.To(source, source.Volume, to, FadeTime, volume => source.Volume = volume);

    private void OnStateChanged(VivarekStateChangeData change)
    {
        var wanted = change.CurrentState is SleepState ? sleepBackgroundMusic : backgroundMusic;
        if (wanted != _wanted)
            waits.Forget(ChangeClip(wanted));
    }

    private async Task ChangeClip(AudioClip clip)
    {
        _wanted = clip;
        // music that was playing when the window lost focus also returns with the focus if the pet wakes meanwhile
        var isWaiting = _isWaiting;
        await Stop(false);
        if (_wanted != clip)
            return;
        _isSilentAfterSleep = source.Clip == sleepBackgroundMusic && clip == backgroundMusic && !isWaiting;
        source.Clip = clip;
        if (!_isSilentAfterSleep)
            await Play(false);
    }

    private void Follow(bool immediate)
    {
        if (!CanBeHeard && _isPlaying)
        {
            waits.Forget(Stop(immediate));
            _isWaiting = true;
        }
        else if (CanBeHeard && _isWaiting)
        {
            waits.Forget(Play(false));
        }
    }
}
