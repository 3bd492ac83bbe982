namespace Nubbix.Game.Services.LootBoxes;

/// <summary>Saved as numbers, and in rewards as names: add new values at the end, and rename none.</summary>
public enum LootBoxType { AllReward, HatAndBrows, ChinAndTeeth, Color, NoseAndEye, TutorialEgg }
