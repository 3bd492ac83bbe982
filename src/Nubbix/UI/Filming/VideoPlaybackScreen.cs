using System.Numerics;
using Nubbix.Game.Filming;
using Nubbix.Game.Friends;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Filming;

/// <summary>Plays the new film to an audience of two friends and offers to save it. Leaving without saving discards it.</summary>
public sealed class VideoPlaybackScreen : FilmScreen
{
    private const float Corners = 44, SavedTime = 3, FadeTime = 0.4f;

    private static readonly Vector2 Size = new(540, 900);
    private static readonly string[] Guests = ["Peppy", "Egg", "Clower", "Dino", "Cucumber"];

    private readonly VideoPlayer _videoPlayer = new();
    private readonly Friend[] _audience;

    [Inject] private readonly ITutorialService _tutorial = null!;
    [Inject] private readonly Places _places = null!;
    [Inject] private readonly VideoAlbum _album = null!;
    [Inject] private readonly ILinks _links = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Localization _texts = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly Film _film = null!;

    private Task<string?>? _saving;

    private VideoPlaybackScreen(Random random) : base("video_playback_screen")
    {
        IsUnsaved = true;
        var first = random.Next(Guests.Length);
        _audience = [new Friend(Guests[first]), new Friend(Guests[(first + 1 + random.Next(Guests.Length - 1)) % Guests.Length])];
    }

    public required RawImage Picture { get; init; }
    public required PlayButton PlayButton { get; init; }
    public required RectNode SaveButton { get; init; }
    public required RectNode ShareButton { get; init; }

    /// <summary>Status display that replaces the save button during and after saving.</summary>
    public required RectNode SaveState { get; init; }
    public required Label SaveWords { get; init; }

    /// <summary>Panel that shows where the film was saved.</summary>
    public required CanvasGroup SavePanel { get; init; }
    public required Label PlaceWords { get; init; }

    public static RectNode Template(Container scope)
    {
        var words = new Label { Size = 36, Color = Look.Ink, Fits = true };
        var (picture, play) = (new RawImage { IsTouchable = false }, new PlayButton());
        var save = Wide("Save", "film/save", "save", Look.Energy, 236).On(170, 1180);
        var folder = Wide("Folder", "film/folder", "folder", Look.Level, 364).On(488, 1180);
        var saved = new RectNode("Saved", new Surface { Color = Look.Panel, Lip = Look.PanelLip },
            Icon.Template("check", Look.Energy, 50).In(-72, 2), new RectNode("Text", words).Sized(140, 60).In(26, 2)).Sized(236, 104).On(170, 1180);
        saved.IsActive = false;
        var (panel, placeWords) = (new CanvasGroup { Alpha = 0, BlocksPointer = false }, new Label { Size = 26, Font = Font.Body, Color = Look.Ink, Fits = true });
        var place = new RectNode("Place", panel, Look.Sheet(30), Caption.Template("film/place", new Label { Size = 28, Color = Look.Ink }).Sized(460, 40).In(0, 20),
            new RectNode("Folder name", placeWords).Sized(460, 40).In(0, -18)).Sized(500, 104).On(360, 176);
        var screen = new VideoPlaybackScreen(scope.Resolve<Random>())
        {
            Picture = picture, PlayButton = play, SaveButton = save, ShareButton = folder, SaveState = saved, SaveWords = words, SavePanel = panel, PlaceWords = placeWords,
        };
        var node = new RectNode("Film", screen, screen._videoPlayer, new CanvasGroup(),
            new RectNode("Curtain", Theatre.Picture(Camera.Screen, isOpen: false)).Stretch(),
            new RectNode("Border", Look.Sheet(58)).Sized(Size.X + 32, Size.Y + 32).On(360, 536),
            new RectNode("Picture", picture).Sized(Size.X, Size.Y).On(360, 536),
            screen.Audience().On(360, 944), play.Template().On(360, 968), play.Time().On(360, 1068), save, folder, saved, place, screen.BackButton).Stretch();
        scope.AddLesson<VideoPlaybackScreenTutorialManager>(TutorialStep.VideoRecordingSave, node, arguments: [screen]);
        return node;
    }

    protected override void OnStart()
    {
        base.OnStart();
        _videoPlayer.Clip = new VideoClip("", _film);
        Picture.Texture = _videoPlayer.Texture;
        // the film is taller than its frame: crop off the bottom strip, which shows the game's name and would be half covered by the audience
        Picture.Region = new Vector4(0, 0, 1, Size.Y / Size.X * _film.Width / _film.Height);
        Tableau.RoundCorners(Picture, Size, Corners);
        _videoPlayer.Ended += () =>
        {
            PlayButton.ResetView();
            Cheer();
        };
        PlayButton.OnChange.AddListener(isActive =>
        {
            if (isActive)
                _videoPlayer.Play();
            else
                _videoPlayer.Pause();
        }, Lifetime);
        BindData(() => _videoPlayer.Position, position => PlayButton.SetProgress((float)(position / _film.Length), (int)position));
        SaveButton.Get<Button>()!.Clicked += () => Waits.Forget(HandleSaveButtonPress);
        ShareButton.Get<Button>()!.Clicked += () => Waits.Forget(HandleShareButtonPress);
    }

    /// <summary>Waits for a save in progress.</summary>
    protected override Task PendingWork() => _saving ?? Task.CompletedTask;

    /// <summary>During the tutorial, returns to the pet's room instead of the recording screen.</summary>
    protected override void Leave()
    {
        if (_tutorial.IsGameFlowTutorialCompleted())
            Navigator.Pop();
        else
            _places.GoBack();
    }

    private async Task HandleSaveButtonPress()
    {
        Track("save");
        if (await Save() is { } file)
            _ = (await ShowPlace(file)).Wait(SavedTime).Append(_tweens.Fade(SavePanel, 0, FadeTime));
    }

    /// <summary>Saves the film and opens its folder. The path stays on screen, as the computer may have no file manager.</summary>
    private async Task HandleShareButtonPress()
    {
        var file = await Save();
        if (file is not null)
        {
            Waits.Forget(ShowPlace(file));
            _links.ShowFolder(Path.GetDirectoryName(file)!);
        }
        Track("share", new() { ["target"] = file is null ? "" : "folder" });
    }

    /// <summary>Saves the film, unless it is already saved or being saved. Returns its path, or null on failure, after which the player may retry.</summary>
    private async Task<string?> Save()
    {
        if (_saving is not null)
            return await Waits.Await(_saving);
        _saving = _album.Save(_film, _remoteConfig.GetValue("videoPlaybackShareText").StringValue);
        (SaveButton.IsActive, SaveState.IsActive) = (false, true);
        ShowState(isDone: false);
        var file = await Waits.Await(_saving);
        IsUnsaved = SaveButton.IsActive = file is null;
        SaveState.IsActive = file is not null;
        ShowState(isDone: true);
        if (file is null)
            _saving = null;
        if (file is null || file.EndsWith(".webm", StringComparison.Ordinal))
            Modals.Enqueue<FilmNewsModal>(FilmNewsModal.About(file is null ? "film/unsaved" : "film/webm"));
        return file;
    }

    private void ShowState(bool isDone)
    {
        SaveState.Find("Icon")!.IsActive = isDone;
        SaveWords.Rect.AnchoredPosition = new Vector2(isDone ? 26 : 0, 2);
        SaveWords.Text = _texts.Find(isDone ? "film/saved" : "film/saving") ?? "";
    }

    /// <summary>Shows the panel with the film's place, as soon as no modal covers it.</summary>
    private async Task<Sequence> ShowPlace(string file)
    {
        await Waits.Until(() => Modals.Current is null);
        PlaceWords.Text = Path.GetDirectoryName(file)!;
        _tweens.Kill(SavePanel);
        return _tweens.Sequence(SavePanel).Append(_tweens.Fade(SavePanel, 1, FadeTime));
    }

    private void Cheer()
    {
        foreach (var friend in _audience)
            friend.Animator.SetTrigger("Happy");
    }

    /// <summary>Builds the picture of the two friends, standing just above the buttons.</summary>
    private RectNode Audience() => new Tableau(new Vector2(720, 420),
        new Node("Left", _audience[0]) { Position = new Vector3(3.55f, 0, 0), Angles = new Vector3(0, -52, 0), Scale = new Vector3(1.1f) },
        new Node("Right", _audience[1]) { Position = new Vector3(-3.6f, 0, 0), Angles = new Vector3(0, 52, 0), Scale = new Vector3(1.1f) }) { Middle = new Vector2(0, 2.4f) }.Template();

    private static RectNode Wide(string name, string key, string icon, Color color, float width) => new RectNode(name, new Surface { Color = color }, new Button(), new ButtonSound(),
        Icon.Template(icon, Color.White, 54).In(62 - width / 2, 3),
        Caption.Template(key, new Label { Size = 38, Color = Color.White, Outline = color.Shade(2), Fits = true }).Sized(width - 120, 60).In(38, 3)).Sized(width, 104);
}
