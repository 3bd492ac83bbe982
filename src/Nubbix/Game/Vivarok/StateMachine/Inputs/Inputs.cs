using Nubbix.Game.Services.Foods;

namespace Nubbix.Game.Vivarok.StateMachine;

/// <summary>Something that happens to the pet.</summary>
public abstract record AbstractStateMachineInput;

/// <summary>Food is in its mouth, for so many seconds.</summary>
public sealed record EatInput(FoodType FoodType, float Duration) : AbstractStateMachineInput;

/// <summary>It has swallowed.</summary>
public sealed record FoodReactionInput(FoodType FoodType) : AbstractStateMachineInput;

public sealed record SleepInput : AbstractStateMachineInput;

public sealed record WakeUpInput : AbstractStateMachineInput;

/// <summary>It says what the source plays. The mouth opens above EnergyPhrase (decibels); OpenMouthCoefficient moves the point below which it is shut.</summary>
public sealed record SpeakingInput(AudioSource SpeakingAudioSource, float EnergyPhrase, float OpenMouthCoefficient) : AbstractStateMachineInput;

/// <summary>Somebody talks to it.</summary>
public sealed record ListeningInput : AbstractStateMachineInput;

/// <summary>A finger touches it. Each finger counts, and each must say when it leaves.</summary>
public sealed record BodyInteractionInput : AbstractStateMachineInput;

public sealed record BodyInteractionEndInput : AbstractStateMachineInput;

public sealed record ResetInput : AbstractStateMachineInput;
