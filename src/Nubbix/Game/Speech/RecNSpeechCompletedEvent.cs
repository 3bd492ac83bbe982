namespace Nubbix.Game.Speech;

/// <summary>Fired when the pet starts to repeat what the player said. The duration is in seconds.</summary>
public readonly record struct RecNSpeechCompletedEvent(float Duration);
