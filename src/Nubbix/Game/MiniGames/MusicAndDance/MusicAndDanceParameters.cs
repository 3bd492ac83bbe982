namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>
/// How notes come. The delay counts seconds from one to the next; at speed 1 a note takes 5 seconds for the whole screen. Each second of play
/// changes both a little. After so many hits the dancers move on.
/// </summary>
public sealed record MusicAndDanceParameters(
    float SpawnNotesDelay, float SpawnNoteDelayDecreaseAmountPerSecond, float NotesSpeed, float NotesSpeedIncreadeAmountPerSecond, int ChangeTargetNotesEvery)
{
    /// <summary>It never gets faster than this, which no hand can follow for long.</summary>
    private const float LeastDelay = 0.05f, MostSpeed = 2.5f;

    public MusicAndDanceParameters Harder() => this with
    {
        SpawnNotesDelay = Math.Max(LeastDelay, SpawnNotesDelay - SpawnNoteDelayDecreaseAmountPerSecond),
        NotesSpeed = Math.Min(MostSpeed, NotesSpeed + NotesSpeedIncreadeAmountPerSecond),
    };
}
