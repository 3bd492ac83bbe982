using System.Globalization;
using System.Numerics;
using Nubbix.Game.MiniGames;
using Nubbix.Game.MiniGames.MusicAndDance;
using Nubbix.Services.Analytics;
using Nubbix.Services.Audio;
using Nubbix.Services.RemoteConfig;
using Nubbix.Utils;

namespace Nubbix.UI.MiniGames;

/// <summary>The dance game itself: notes fall, and each that gets away costs a heart.</summary>
public sealed class MusicAndDanceUI : Component, IRespawnHandler
{
    /// <summary>Above the buttons, so that a note can be tapped also where it passes them.</summary>
    private const int CanvasOrder = 1;

    /// <summary>So many hits in a row climb a ladder of tones.</summary>
    private const int Steps = 5;

    private const double FlashTime = 0.25, Breath = 0.5;

    [Inject] private readonly MusicAndDanceModeProvider _mode = null!;
    [Inject] private readonly MusicAndDanceCompanionsManager _companions = null!;
    [Inject] private readonly MusicAndDanceMusicPlayer _music = null!;
    [Inject] private readonly IMiniGameManager _game = null!;
    [Inject] private readonly IMiniGamesEventsProvider _phases = null!;
    [Inject] private readonly IMiniGameProgressManager _progress = null!;
    [Inject] private readonly IMiniGameModalProcessor _results = null!;
    [Inject] private readonly MiniGameImpactAccumulator _impact = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly IAudioService _audio = null!;
    [Inject] private readonly Random _random = null!;

    private readonly List<NoteItem> _noteItems = [];
    private readonly InvokableEvent _onNoteSorted = new();
    private AudioSource?[] _successSources = [];
    private AudioSource? _mistakeSource;
    private int _notesPlaced, _inARow, _stage = 1;

    public required HealthBar HealthBar { get; init; }
    public required MinigameProgressBar ProgressBar { get; init; }
    public required ComboText Bubble { get; init; }

    /// <summary>The notes in the air, the oldest first.</summary>
    public IReadOnlyList<NoteItem> NoteItems => _noteItems;

    /// <summary>The player has hit one.</summary>
    public Event OnNoteSorted => _onNoteSorted;

    private int StageScoreCount => (int)_remoteConfig.GetValue("musicAndDanceStageScoreCount").LongValue;

    /// <summary>What lies below the notes belongs to the screen, the notes to a canvas above it.</summary>
    public static RectNode Template(Node screen)
    {
        var (health, bar, cheer) = (HealthBar.Template(), MinigameProgressBar.Template(color: Color.Hex("FF5FA8")), ComboText.Template());
        screen.Add(health);
        screen.Add(bar);
        screen.Add(cheer);
        var notes = new RectNode("Notes", new Canvas { Order = CanvasOrder },
            new MusicAndDanceUI { HealthBar = health.Get<HealthBar>()!, ProgressBar = bar.Get<MinigameProgressBar>()!, Bubble = cheer.Get<ComboText>()! });
        notes.Stretch();
        return notes;
    }

    /// <summary>Notes come one by one from now on.</summary>
    public void SpawnNoteItems() => Waits.Forget(async () =>
    {
        while (true)
        {
            CreateNoteItem();
            await Waits.Delay(FlashTime + _mode.MusicAndDanceParameters.SpawnNotesDelay, Scene.TimeScale);
            await Waits.Until(() => _mode.IsMoving);
        }
    });

    public void CreateNoteItem()
    {
        var note = NoteItem.Template(_random);
        Node.Add(note);
        _noteItems.Add(note.Get<NoteItem>()!);
        _noteItems[^1].OnNotePointerDown.AddListener(Hit);
    }

    /// <summary>With all hearts again and an empty screen. The notes stay as fast as they were.</summary>
    public Task Respawn()
    {
        HealthBar.Refill();
        foreach (var note in _noteItems)
            note.Node.Destroy();
        _noteItems.Clear();
        return Task.CompletedTask;
    }

    protected override void OnWake()
    {
        _phases.AddHandler(this);
        ProgressBar.SetSize(StageScoreCount);
        ProgressBar.OnActiveStar.AddListener(Cheer);
        _successSources = [.. Enumerable.Range(1, Steps).Select(step => _audio.GetSource($"success{step}"))];
        _mistakeSource = _audio.GetSource("mistake");
    }

    protected override void OnStart()
    {
        _game.StartGame();
        CreateNoteItem();
    }

    protected override void OnUpdate()
    {
        if (_game.IsPaused)
            return;
        var distance = _mode.IsMoving ? Camera.Screen.Y * _mode.MusicAndDanceParameters.NotesSpeed * Clock.Delta / 5 : 0;
        for (var i = _noteItems.Count - 1; i >= 0; i--)
        {
            _noteItems[i].Fall(distance);
            _noteItems[i].Follow(_music.Beats);
            if (_noteItems[i].IsOffscreen)
                Miss(_noteItems[i]);
        }
    }

    protected override void OnDestroy()
    {
        foreach (var source in _successSources.Append(_mistakeSource))
            _audio.ReleaseSource(source);
    }

    private void Hit(NoteItem note)
    {
        if (!_noteItems.Remove(note))
            return;
        note.Burst();
        _successSources[_inARow++ % Steps]?.Play();
        _impact.TriggerPositiveAction();
        _onNoteSorted.Invoke();

        var score = _progress.AddScore(1);
        ProgressBar.TryAddScore();
        if (score % 10 == 0 || score % 5 == 0 && score < 26)
            _analytics.TrackEvent("music", "game_notes_completed", new Dictionary<string, object> { ["level"] = score.ToString(CultureInfo.InvariantCulture) });
        if (++_notesPlaced >= _mode.MusicAndDanceParameters.ChangeTargetNotesEvery)
        {
            _notesPlaced = 0;
            _companions.SetNextStage();
        }
        if (score >= StageScoreCount * _stage)
        {
            _stage++;
            Waits.Forget(EndStage);
        }
    }

    private void Miss(NoteItem note)
    {
        _noteItems.Remove(note);
        note.Node.Destroy();
        _inARow = 0;
        _mistakeSource?.Play();
        if (!HealthBar.TryDecrementHealth())
            _game.GameOver();
    }

    private async Task EndStage()
    {
        await Waits.Delay(Breath, Scene.TimeScale);
        _results.TryRaiseRewardScreen(interOnQuit: true, isContinue: true);
    }

    private void Cheer(bool isLevelComplete)
    {
        if (!isLevelComplete)
            _companions.TriggerAnimationOnActiveCompanions(DanceTrigger.DanceAlt);
        Bubble.ShowText();
    }
}
