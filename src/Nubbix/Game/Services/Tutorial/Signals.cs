namespace Nubbix.Game.Services.Tutorial;

/// <summary>Fired when a tutorial step is completed for the first time.</summary>
public readonly record struct TutorialStepCompleted(TutorialStep Step);

/// <summary>Fired when the part of the tutorial that unlocks the rest of the game is completed.</summary>
public readonly record struct GameFlowTutorialCompleted;
