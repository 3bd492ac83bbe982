/*
 * Places form a chain: on start, each one marks the place that was playing as waiting, and on
 * destruction it hands the sound back to that place, or to the home scene's music when no such
 * place is left. The waiting flag and the app's focus together decide, through a data binding,
 * whether the looped source is heard. The source starts at volume 0 and is faded in once.
 */
using Nubbix.Game.Vivarok;
using Nubbix.Services.AppState;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.BackgroundMusic;

/// <summary>
/// Plays the music of a place other than the pet's room while its scene is open: put new PlaceMusic("sounds/music/garden") on a node. The previous music, of the
/// room or of another place, is paused meanwhile.
/// </summary>
public sealed class PlaceMusic(string tune) : DataBindingView
{
    private const float FadeTime = 0.5f;

    [Inject] private readonly IAppStateService _appState = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly Scenes _scenes = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private readonly AudioSource _source = new() { Sound = tune, Loop = true, Volume = 0, Bus = AudioMixer.Music, Priority = 0 };

    private PlaceMusic? _before;
    /// <summary>
    /// Set and cleared by the place opened on top of this one, never by this one itself.
    /// </summary>
    private bool _isWaiting;

    private IBackgroundMusicManager? RoomMusic => _scenes.Find(HomeScene.Name)?.Container.TryResolve<IBackgroundMusicManager>();

    protected override void OnWake() => Node.Add(_source);

    protected override void OnStart()
    {
        _before = _scenes.All.SelectMany(scene => scene.Root.GetInChildren<PlaceMusic>()).FirstOrDefault(place => place != this && !place._isWaiting);
        _before?._isWaiting = true;
        Waits.Forget(RoomMusic?.Stop(immediate: false) ?? Task.CompletedTask);
        if (!_remoteConfig.GetValue("isActiveBackgroundMisc").BoolValue)
            return;
        _tweens.To(_source, 0, Math.Max(0, (float)_remoteConfig.GetValue("volumeBackgroudndMusic").DoubleValue), FadeTime, volume => _source.Volume = volume);
        BindData(() => _appState.HasFocus && !_isWaiting, Play);
    }

    protected override void OnDestroy()
    {
        // A later place has taken over and will find this one destroyed when it ends, so starting
        // the room's music here would sound over it.
        if (_isWaiting)
            return;
        if (_before is { IsDestroyed: false })
            _before._isWaiting = false;
        else
            _ = RoomMusic?.Play(immediate: false);
    }

    private void Play(bool isHeard)
    {
        if (isHeard)
            _source.Resume();
        else
            _source.Pause();
    }
}
