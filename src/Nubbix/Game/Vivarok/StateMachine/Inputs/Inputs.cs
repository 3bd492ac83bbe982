using Nubbix.Game.Services.Foods;

namespace Nubbix.Game.Vivarok.StateMachine;

/// Something that happens to the pet.
public abstract record AbstractStateMachineInput;

/// Food is in its mouth, for so many seconds.
public sealed record EatInput(FoodType FoodType, float Duration) : AbstractStateMachineInput;

/// It has swallowed.
public sealed record FoodReactionInput(FoodType FoodType) : AbstractStateMachineInput;

public sealed record SleepInput : AbstractStateMachineInput;

public sealed record WakeUpInput : AbstractStateMachineInput;

/// It says what the source plays. The mouth opens above EnergyPhrase (decibels); OpenMouthCoefficient moves the point below which it is shut.
public sealed record SpeakingInput(AudioSource SpeakingAudioSource, float EnergyPhrase, float OpenMouthCoefficient) : AbstractStateMachineInput;

/// Somebody talks to it.
public sealed record ListeningInput : AbstractStateMachineInput;

/// A finger touches it. Each finger counts, and each must say when it leaves.
public sealed record BodyInteractionInput : AbstractStateMachineInput;

public sealed record BodyInteractionEndInput : AbstractStateMachineInput;

public sealed record ResetInput : AbstractStateMachineInput;
