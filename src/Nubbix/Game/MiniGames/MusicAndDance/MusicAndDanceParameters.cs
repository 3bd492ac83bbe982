namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>
/// Difficulty of the dance game. SpawnNotesDelay is the time between notes in seconds; at a NotesSpeed of 1 a note crosses the screen in 5 seconds. Every second
/// the delay shrinks and the speed grows. After every ChangeTargetNotesEvery hits the dancers change places, and a friend joins them if there is room.
/// </summary>
public sealed record MusicAndDanceParameters(
    float SpawnNotesDelay, float SpawnNoteDelayDecreaseAmountPerSecond, float NotesSpeed, float NotesSpeedIncreadeAmountPerSecond, int ChangeTargetNotesEvery)
{
    /// <summary>Lower limit of SpawnNotesDelay in seconds. Without it the rising difficulty would make the delay negative.</summary>
    private const float MinDelay = 0.05f;

    public MusicAndDanceParameters Harder() => this with
    {
        SpawnNotesDelay = Math.Max(MinDelay, SpawnNotesDelay - SpawnNoteDelayDecreaseAmountPerSecond),
        NotesSpeed = NotesSpeed + NotesSpeedIncreadeAmountPerSecond,
    };
}
