using Nubbix.Game.Filming;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Permissions;
using Nubbix.Services.Scenes;
using Nubbix.UI.Customization;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Filming;

/// <summary>The recording screen: the pet mirrors the player's face, and the player can film it.</summary>
public sealed class VideoRecordingScreen() : FilmScreen("video_recording_screen")
{
    private readonly InvokableEvent _onRecStart = new(), _onRecFinish = new();
    private readonly InvokableEvent<bool> _onRecStatusChange = new();
    private readonly RectNode _controls = new RectNode("Controls").Stretch();
    private readonly RawImage _picture = new() { Color = Color.Clear, IsTouchable = false };

    [Inject(NavigatorId.RootAlerts)] private readonly QueueNavigator _alerts = null!;
    [Inject(NavigatorId.RootLoader)] private readonly QueueNavigator _loaders = null!;
    [Inject] private readonly IPermissionService _permissions = null!;
    [Inject] private readonly SceneTravel _travel = null!;
    [Inject] private readonly Scenes _scenes = null!;
    [Inject] private readonly UILocker _locker = null!;
    [Inject] private readonly Webcam _webcam = null!;
    [Inject] private readonly Microphone _microphone = null!;
    [Inject] private readonly Log _log = null!;

    private FilmSet? _set;
    private IRecorder _recorder = null!;
    private LoaderAlert? _loader;

    private Container FilmingScope => _scenes.Find(MirrorScene.Name)!.Container;

    public required RecButton RecButton { get; init; }
    public required RectNode OutfitButton { get; init; }
    public required RectNode AcceptButton { get; init; }
    public required RectNode NoFace { get; init; }
    public required RectNode MouseHint { get; init; }

    // state and events for the tutorial

    public bool IsReady => _set is not null;
    public Event OnRecStart => _onRecStart;

    /// <summary>Raised with false on pause and true on resume; not at the start of a recording.</summary>
    public Event<bool> OnRecStatusChange => _onRecStatusChange;

    public Event OnRecFinish => _onRecFinish;

    public static RectNode Template(Container scope)
    {
        var recButton = new RecButton();
        var outfit = Square("Outfit", Look.Panel, Icon.Template("hat", Look.Level, 70)).On(136, 1132);
        var accept = Square("Accept", Look.Energy, Icon.Template("check", Color.White, 70)).On(584, 1132);
        var noFace = NoFaceVisibleNotification.Template().On(360, 160);
        var hint = new RectNode("Hint", Look.Sheet(30),
            Caption.Template("film/by-mouse", new Label { Size = 25, Font = Font.Body, Color = Look.Ink, Wraps = true }).Stretch(left: 20, right: 20, bottom: 8, top: 8)).Sized(600, 84).On(360, 996);
        hint.IsActive = false;

        var screen = new VideoRecordingScreen { RecButton = recButton, OutfitButton = outfit, AcceptButton = accept, NoFace = noFace, MouseHint = hint };
        screen.BackButton.Add(new PopButton());
        var record = recButton.Template().On(360, 1132);
        var taunt = new RectNode("Taunt", new Surface { Color = Look.Mood, Radius = 34 },
            Caption.Template("film/taunt", new Label { Size = 34, Color = Color.White, Outline = Look.Mood.Shade(2), Fits = true }).Stretch(left: 20, right: 20, bottom: 8, top: 8)).Sized(480, 78).On(360, 996);
        taunt.IsActive = false;
        screen._controls.IsActive = false;
        foreach (var part in new[] { hint, noFace, recButton.Time().On(122, 74), outfit, record, accept, taunt })
            screen._controls.Add(part);
        var node = new RectNode("Filming", screen, new CanvasGroup(), new RectNode("Mirror", screen._picture).Stretch(), screen._controls, screen.BackButton).Stretch();
        scope.AddLesson<VideoRecordingScreenTutorialManager>(TutorialStep.VideoRecordingAccept, node, arguments: [screen, record, taunt]);
        return node;

        static RectNode Square(string name, Color color, RectNode picture) =>
            new RectNode(name, new Button(), new ButtonSound(), new PopButton(), new Surface { Color = color, Lip = color == Look.Panel ? Look.PanelLip : null, Radius = 42 }, picture.In(0, 4)).Sized(116, 116);
    }

    public override void OnBecameActive()
    {
        base.OnBecameActive();
        ShowSet(true);
    }

    public override void OnBecameInactive()
    {
        base.OnBecameInactive();
        ShowSet(false);
    }

    protected override void OnStart()
    {
        base.OnStart();
        RecButton.OnChange.AddListener(HandleRecChange, Lifetime);
        OutfitButton.Get<Button>()!.Clicked += () => Open(() => Navigator.Push<CustomizationChestsSliderScreen>());
        AcceptButton.Get<Button>()!.Clicked += () => Open(() => Waits.Forget(Finish));
        AcceptButton.Get<PopButton>()!.HideAtOnce();
        Waits.Forget(SetUp);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        _ = _loaders.CreateCloseRequest(_loader);
    }

    protected override void Leave() => Navigator.Pop();

    /// <summary>Covers the empty background that this screen would reveal, because the home is loaded only after the fade.</summary>
    protected override Task BeforeDisappearing()
    {
        if (_set is not null && Navigator.Front is VivarokScreen)
            _loader = _loaders.Enqueue<LoaderAlert>();
        return Task.CompletedTask;
    }

    private async Task SetUp()
    {
        await AskForCamera();
        // the player may have closed the screen meanwhile
        if (!IsOpen)
            return;
        // don't wait for the player to grant microphone permission: without it the film is just silent
        if (_microphone.State != SenseState.Missing)
            Waits.Forget(Ask(PermissionType.Microphone));
        try
        {
            await _travel.GoTo(MirrorScene.Name, arrive: Begin, getReady: StartCamera);
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            _log.Error("The filming scene can't be loaded", exception);
            _ = Navigator.CreateCloseRequest(this);
        }
    }

    private Task StartCamera()
    {
        var leader = FilmingScope.Resolve<FilmSet>().Leader;
        return Waits.Until(() => !leader.IsStarting);
    }

    private void Begin()
    {
        (_set, _recorder) = (FilmingScope.Resolve<FilmSet>(), FilmingScope.Resolve<IRecorder>());
        (_picture.Texture, _picture.Color, _controls.IsActive) = (_set.Picture, Color.White, true);
        _log.Message("Recording screen ready");
        BindData(() => _set.Face.IsSeen, isSeen =>
        {
            if (!isSeen)
                NoFace.Get<NoFaceVisibleNotification>()!.Show();
            else if (NoFace.Scale != default)
                NoFace.Get<NoFaceVisibleNotification>()!.Hide();
        });
        BindData(() => !_set.Leader.IsByCamera && !_recorder.IsRecording, isShown => MouseHint.IsActive = isShown);
    }

    /// <summary>Asks for camera permission. Without a camera or permission, the mouse controls the pet's face.</summary>
    private async Task AskForCamera()
    {
        // the webcam is only detected once it is used
        _webcam.Use(this);
        await Waits.NextFrame();
        await Waits.NextFrame();
        _webcam.Release(this);
        if (_webcam.State != SenseState.Missing && Game.FaceTracking.FaceTracker.IsThere)
            await Ask(PermissionType.Camera);
    }

    private async Task Ask(PermissionType type)
    {
        if (!_permissions.GetPermissionStatus(type) && !_permissions.IsSwitchedOff(type))
            await Waits.Await(Modals.Enqueue<PermissionRequestModal>(PermissionRequestModal.GetContextDecorator(type, force: true)).GetPermissionStatus());
    }

    private void HandleRecChange(bool isActive)
    {
        if (_set is null)
            return;
        if (!isActive)
        {
            _recorder.Pause();
        }
        else if (_recorder.IsRecording)
        {
            _recorder.Unpause();
        }
        else
        {
            _recorder.StartRecording(_permissions.GetPermissionStatus(PermissionType.Microphone));
            IsUnsaved = true;
            ShowButtons(isFilming: true);
            _onRecStart.Invoke();
            return;
        }
        _onRecStatusChange.Invoke(isActive);
        ShowButtons(isActive);
        if (!isActive)
            Track("recording_stop");
    }

    private void ShowButtons(bool isFilming)
    {
        OutfitButton.Get<PopButton>()!.Show(!isFilming);
        BackButton.Get<PopButton>()!.Show(!isFilming);
        AcceptButton.Get<PopButton>()!.Show(!isFilming && _recorder.IsRecording);
    }

    /// <summary>Finishes the film, then opens the playback screen. A progress screen shows meanwhile, except for a live recording, which is ready almost at once.</summary>
    private async Task Finish()
    {
        // pause face tracking, which would slow down the encoder
        _set!.Leader.Enabled = false;
        var processing = _recorder is LiveRecorder ? null : _alerts.Enqueue<VideoProcessingScreen>(scope => scope.Value(_set));
        var cancellation = processing?.Cancellation ?? default;
        if (processing is null)
            _locker.Activate(this);
        try
        {
            if (await _recorder.StopRecording(progress => processing?.SetProgress(progress), cancellation) is not { } film)
                return;
            IsUnsaved = false;
            RecButton.ResetView();
            AcceptButton.Get<PopButton>()!.HideAtOnce();
            _onRecFinish.Invoke();
            Track("accept");
            Navigator.Push<VideoPlaybackScreen>(scope => scope.Value(film));
        }
        catch (OperationCanceledException) when (cancellation.IsCancellationRequested)
        {
            // cancelled by the player: the recording stays paused and can be resumed
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            _log.Error("The film can't be encoded", exception);
            Modals.Enqueue<FilmNewsModal>(FilmNewsModal.About("film/failed"));
        }
        finally
        {
            _set.Leader.Enabled = true;
            _locker.Deactivate(this);
            _ = _alerts.CreateCloseRequest(processing);
        }
    }

    /// <summary>Runs the action only while this screen is the current one, so that a double click doesn't open two screens.</summary>
    private void Open(Action open)
    {
        if (_set is not null && Navigator.Current == this)
            open();
    }

    private void ShowSet(bool isShown) => _scenes.Find(MirrorScene.Name)?.Root.Find("Set")?.IsActive = isShown;
}
