namespace Nubbix.Game.Services.Tutorial;

/// <summary>A step was done for the first time.</summary>
public readonly record struct TutorialStepCompleted(TutorialStep Step);

/// <summary>The part of the tutorial that opens the rest of the game is over.</summary>
public readonly record struct GameFlowTutorialCompleted;
