using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>Starts every round with two notes that fall one at a time. Each stops halfway down under the tutorial hand until it is tapped.</summary>
public sealed class MusicAndDanceTutorialManager(HelpingHand hand, MusicAndDanceUI notes, MusicAndDanceModeProvider mode, IMiniGameManager game) : IInitializable, ITickable
{
    private const int Lessons = 2;

    private int _sortedNotesCount;

    public void Initialize()
    {
        notes.OnNoteSorted.AddListener(CountNote);
        hand.Tap(() => mode.IsMovementStoppedForTutorial && !game.IsPaused ? notes.NoteItems[0].MiddleOnScreen : null);
    }

    public void Tick()
    {
        if (_sortedNotesCount < Lessons && notes.NoteItems is [{ IsBelowTutorialHeight: true }, ..])
            mode.IsMovementStoppedForTutorial = true;
    }

    private void CountNote()
    {
        mode.IsMovementStoppedForTutorial = false;
        if (++_sortedNotesCount < Lessons)
            notes.CreateNoteItem();
        else if (_sortedNotesCount == Lessons)
            notes.SpawnNoteItems();
    }
}
