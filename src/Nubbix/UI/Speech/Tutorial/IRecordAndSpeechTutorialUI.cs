namespace Nubbix.UI.Speech;

/// <summary>Invites the player to talk to the pet.</summary>
public interface IRecordAndSpeechTutorialUI
{
    Event OnSkipCalled { get; }
    bool IsActive { get; }
    void Show();
    void Hide();
}
