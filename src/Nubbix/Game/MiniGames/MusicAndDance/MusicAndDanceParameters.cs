namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>
/// Difficulty of the dance game. The delay is in seconds between notes; at speed 1 a note crosses the screen in 5 seconds. Both change every second. The dancers
/// move on after ChangeTargetNotesEvery hits.
/// </summary>
public sealed record MusicAndDanceParameters(
    float SpawnNotesDelay, float SpawnNoteDelayDecreaseAmountPerSecond, float NotesSpeed, float NotesSpeedIncreadeAmountPerSecond, int ChangeTargetNotesEvery)
{
    /// <summary>Minimum delay in seconds. Without it the difficulty ramp would make the delay negative.</summary>
    private const float MinDelay = 0.05f;

    public MusicAndDanceParameters Harder() => this with
    {
        SpawnNotesDelay = Math.Max(MinDelay, SpawnNotesDelay - SpawnNoteDelayDecreaseAmountPerSecond),
        NotesSpeed = NotesSpeed + NotesSpeedIncreadeAmountPerSecond,
    };
}
