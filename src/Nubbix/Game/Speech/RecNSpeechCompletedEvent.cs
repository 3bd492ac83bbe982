namespace Nubbix.Game.Speech;

/// <summary>The pet says what the player said, for so many seconds.</summary>
public readonly record struct RecNSpeechCompletedEvent(float Duration);
