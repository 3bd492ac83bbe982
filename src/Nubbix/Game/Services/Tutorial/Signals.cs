namespace Nubbix.Game.Services.Tutorial;

/// A step was done for the first time.
public readonly record struct TutorialStepCompleted(TutorialStep Step);

/// The part of the tutorial that opens the rest of the game is over.
public readonly record struct GameFlowTutorialCompleted;
