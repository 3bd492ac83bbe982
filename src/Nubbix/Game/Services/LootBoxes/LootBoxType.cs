namespace Nubbix.Game.Services.LootBoxes;

public enum LootBoxType { AllReward, HatAndBrows, ChinAndTeeth, Color, NoseAndEye, TutorialEgg }
