using Nubbix.Game.Services.Foods;

namespace Nubbix.Game.Vivarok.StateMachine;

/// <summary>An input to the pet's state machine.</summary>
public abstract record AbstractStateMachineInput;

/// <summary>Starts eating a food. Duration is in seconds.</summary>
public sealed record EatInput(FoodType FoodType, float Duration) : AbstractStateMachineInput;

/// <summary>Starts the reaction to a swallowed food.</summary>
public sealed record FoodReactionInput(FoodType FoodType) : AbstractStateMachineInput;

public sealed record SleepInput : AbstractStateMachineInput;

public sealed record WakeUpInput : AbstractStateMachineInput;

/// <summary>
/// Makes the pet speak the source's clip. The mouth starts to open at the loudness EnergyPhrase (negative, in dB) and is fully open at half that
/// value. Below EnergyPhrase times OpenMouthCoefficient it is always shut, which makes a difference only for a coefficient below 1.
/// </summary>
public sealed record SpeakingInput(AudioSource SpeakingAudioSource, float EnergyPhrase, float OpenMouthCoefficient) : AbstractStateMachineInput;

/// <summary>The player has started talking to the pet.</summary>
public sealed record ListeningInput : AbstractStateMachineInput;

/// <summary>A pointer has started touching the pet. Touches are counted: each needs a matching BodyInteractionEndInput.</summary>
public sealed record BodyInteractionInput : AbstractStateMachineInput;

public sealed record BodyInteractionEndInput : AbstractStateMachineInput;

public sealed record ResetInput : AbstractStateMachineInput;
