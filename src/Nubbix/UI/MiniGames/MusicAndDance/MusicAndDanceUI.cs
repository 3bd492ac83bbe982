/*
 * Keeps the list of falling notes on which the round turns: spawning appends to it, while a tap, a
 * fall off the screen or a respawn takes notes out. OnWake prepares the progress bar and OnStart
 * starts the game with a single note; the steady stream begins once SpawnNoteItems is called.
 * OnUpdate moves the listed notes unless the game is paused and turns those past the bottom into
 * misses, while taps reach Hit through each note's event. Hits feed the score, the bar and the
 * dancers' stages.
 */
using Nubbix.Game.MiniGames;
using Nubbix.Game.MiniGames.MusicAndDance;

namespace Nubbix.UI.MiniGames;

/// <summary>Runs the dance game's notes: spawns and moves them, scores hits and takes a heart for each miss.</summary>
public sealed class MusicAndDanceUI : Component, IRespawnHandler
{
    [Inject] private readonly MusicAndDanceModeProvider _mode = null!;
    [Inject] private readonly MusicAndDanceCompanionsManager _companions = null!;
    [Inject] private readonly MusicAndDanceSounds _sounds = null!;
    [Inject] private readonly ScoreStages _stages = null!;
    [Inject] private readonly IMiniGameManager _game = null!;
    [Inject] private readonly IMiniGamesEventsProvider _phases = null!;
    [Inject] private readonly IMiniGameProgressManager _progress = null!;
    [Inject] private readonly MiniGameImpactAccumulator _impact = null!;
    [Inject] private readonly Random _random = null!;

    private readonly List<NoteItem> _noteItems = [];
    private readonly InvokableEvent _onNoteSorted = new();
    /// <summary>
    /// Hits since the dancers last changed stage. Misses and Respawn leave it alone, so the count
    /// carries on after a refill.
    /// </summary>
    private int _notesPlaced;

    public required HealthBar HealthBar { get; init; }
    public required MinigameProgressBar ProgressBar { get; init; }
    public required ComboText Bubble { get; init; }

    /// <summary>The falling notes, oldest first.</summary>
    public IReadOnlyList<NoteItem> NoteItems => _noteItems;

    /// <summary>Raised when the player hits a note.</summary>
    public Event OnNoteSorted => _onNoteSorted;

    /// <summary>Adds the hearts, progress bar and praise text to the screen, and returns a canvas above it for the notes.</summary>
    public static RectNode Template(Node screen)
    {
        var (health, bar, cheer) = (HealthBar.Template(), MinigameProgressBar.Template(color: Color.Hex("FF5FA8")), ComboText.Template());
        screen.Add(health);
        screen.Add(bar);
        screen.Add(cheer);
        return new RectNode("Notes", new Canvas { Order = CanvasOrder.Play },
            new MusicAndDanceUI { HealthBar = health.Get<HealthBar>()!, ProgressBar = bar.Get<MinigameProgressBar>()!, Bubble = cheer.Get<ComboText>()! }).Stretch();
    }

    /// <summary>Starts the loop that spawns notes.</summary>
    public void SpawnNoteItems() => Waits.Forget(async () =>
    {
        while (true)
        {
            CreateNoteItem();
            // The gap between two notes is the sum of both waits: the 0.25 seconds of the flash,
            // then the mode's own delay.
            await Waits.Delay(NoteItem.FlashTime);
            await _mode.Delay(() => _mode.MusicAndDanceParameters.SpawnNotesDelay);
        }
    });

    public void CreateNoteItem()
    {
        var note = NoteItem.Template(_random);
        Node.Add(note);
        _noteItems.Add(note.Get<NoteItem>()!);
        _noteItems[^1].OnNotePointerDown.AddListener(Hit);
    }

    /// <summary>Refills the hearts and removes all notes. The speed stays as it was.</summary>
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
        ProgressBar.SetSize(_stages.ScoreCount);
        ProgressBar.OnActiveStar.AddListener(Cheer);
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
        // At NotesSpeed 1 a note crosses the screen's height in 5 units of clock time, at 2 in
        // 2.5. While IsMoving is false the distance is 0 and the notes hang still.
        var distance = _mode.IsMoving ? Camera.Screen.Y * _mode.MusicAndDanceParameters.NotesSpeed * Clock.Delta / 5 : 0;
        // Runs backwards because Miss removes the current note, which would make a forward loop
        // skip the one after it.
        for (var i = _noteItems.Count - 1; i >= 0; i--)
        {
            _noteItems[i].Fall(distance);
            if (_noteItems[i].IsOffscreen)
                Miss(_noteItems[i]);
        }
    }

    private void Hit(NoteItem note)
    {
        // Remove doubles as the check for a second tap: a bursting note stays on screen for 0.6
        // seconds but is no longer listed, so it can't score again, fall or be missed.
        if (!_noteItems.Remove(note))
            return;
        note.Burst();
        _sounds.Hit();
        _impact.TriggerPositiveAction();
        _onNoteSorted.Invoke();
        _progress.AddScore(1);
        ProgressBar.TryAddScore();
        // With ChangeTargetNotesEvery at 3, the first two hits return here, and the third resets
        // the count and moves the dancers on.
        if (++_notesPlaced < _mode.MusicAndDanceParameters.ChangeTargetNotesEvery)
            return;
        _notesPlaced = 0;
        _companions.SetNextStage();
    }

    private void Miss(NoteItem note)
    {
        _noteItems.Remove(note);
        note.Node.Destroy();
        _sounds.Miss();
        if (!HealthBar.TryDecrementHealth())
            _game.GameOver();
    }

    private void Cheer(bool isLevelComplete)
    {
        if (!isLevelComplete)
            _companions.TriggerAnimationOnActiveCompanions(DanceTrigger.DanceAlt);
        Bubble.ShowText();
    }
}
