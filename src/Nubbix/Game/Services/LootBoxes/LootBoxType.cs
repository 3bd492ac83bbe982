namespace Nubbix.Game.Services.LootBoxes;

/// <summary>Saved as numbers: add new values at the end.</summary>
public enum LootBoxType { AllReward, HatAndBrows, ChinAndTeeth, Color, NoseAndEye, TutorialEgg }
