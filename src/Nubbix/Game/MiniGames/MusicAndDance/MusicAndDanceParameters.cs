namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>
/// How notes come. The delay counts seconds from one to the next; at speed 1 a note takes 5 seconds for the whole screen. Each second of play
/// changes both a little. After so many hits the dancers move on.
/// </summary>
public sealed record MusicAndDanceParameters(
    float SpawnNotesDelay, float SpawnNoteDelayDecreaseAmountPerSecond, float NotesSpeed, float NotesSpeedIncreadeAmountPerSecond, int ChangeTargetNotesEvery)
{
    /// <summary>In seconds. The ramp would take the delay below zero.</summary>
    private const float LeastDelay = 0.05f;

    public MusicAndDanceParameters Harder() => this with
    {
        SpawnNotesDelay = Math.Max(LeastDelay, SpawnNotesDelay - SpawnNoteDelayDecreaseAmountPerSecond),
        NotesSpeed = NotesSpeed + NotesSpeedIncreadeAmountPerSecond,
    };
}
