using Corvadel.Navigation;
using Nubbix.Game.Vivarok;
using Nubbix.Services.AppState;

namespace Nubbix.Game.BackgroundMusic;

/// <summary>
/// The tune of a place beside the pet's room, as long as the place is there: new PlaceMusic("sounds/music/garden") on a node of its scene.
/// The room's own music waits meanwhile.
/// </summary>
public sealed class PlaceMusic(string tune) : DataBindingView
{
    private const float FadeTime = 1;

    [Inject] private readonly IAppStateService _appState = null!;
    [Inject] private readonly Scenes _scenes = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private readonly AudioSource _source = new() { Sound = tune, Loop = true, Volume = 0, Bus = AudioMixer.Music, Priority = 0 };

    private IBackgroundMusicManager? RoomMusic => _scenes.Find(HomeScene.Name)?.Container.TryResolve<IBackgroundMusicManager>();

    protected override void OnWake() => Node.Add(_source);

    protected override void OnStart()
    {
        Waits.Forget(RoomMusic?.Stop(immediate: false) ?? Task.CompletedTask);
        _tweens.To(_source, 0, BackgroundMusicManager.DefaultVolume, FadeTime, volume => _source.Volume = volume);
        BindData(() => _appState.HasFocus, Play);
    }

    protected override void OnDestroy() => _ = RoomMusic?.Play(immediate: false);

    private void Play(bool isHeard)
    {
        if (isHeard)
            _source.Play();
        else
            _source.Stop();
    }
}
