/*
 * Names the points in the game that can ask for an ad, as strings that callers pass to
 * AdsMonetizationService. That service compares them with the placement lists from the remote
 * config and sends them as the "placement" parameter of its analytics events. The comparison is
 * exact and case-sensitive, so a changed value would no longer match a configured restriction. A
 * switch at the end picks the rewarded placement for a mini game's result screen.
 */
using Nubbix.Game.Services.MiniGames;

namespace Nubbix.Game.Services.Monetization;

/// <summary>Placement ids of interstitial ads. The config and analytics events use these names.</summary>
public static class InterstitialPlacements
{
    public const string CLEANING_END = "cleaningEnd";
    public const string WASHING_END = "washingEnd";
    /// <summary>
    /// This id doesn't name a game, so restricting it affects each mini game that passes it. The
    /// rewarded result placements below can be restricted per game.
    /// </summary>
    public const string MINI_GAME_END = "miniGameEnd";
    public const string CONTEXT_CHANGED_TO = "contextChangedTo";
    public const string MELTING_END = "meltingEnd";
    public const string VIVAROK_SCREEN_SHOWN = "vivarokScreenShown";
    public const string MINI_GAME_SCREEN_SHOWN = "miniGameScreenShown";
    public const string CUSTOMIZATION_SCREEN_SHOWN = "customizationScreenShown";
    public const string TASKS_SCREEN_SHOWN = "tasksScreenShown";
    public const string LEVEL_MAP_SCREEN_SHOWN = "levelMapScreenShown";
    public const string CUSTOMIZATION_SCREEN_CATEGORY_CLOSE = "customizationScreenCategoryClose";
    public const string CUSTOMIZATION_SCREEN_CHESTS_CLOSE = "customizationScreenChestsClose";
    public const string GARDEN_CLOSE = "gardenClose";
    /// <summary>
    /// The lower-case "s" differs from "timeSkipButton" below, and a config entry must repeat it
    /// exactly.
    /// </summary>
    public const string TIME_SKIP_TUTORIAL = "timeskipTutorial";
    public const string SQUISHING_REWARD = "squishingReward";
    public const string LOOTBOX_OPENING_START = "lootboxOpeningStart";
    public const string CUSTOM_PREVIEW_SCREEN_TUTORIAL_CLOSE = "customPreviewScreenTutorialClose";
    /// <summary>
    /// Ids are compared whole, so restricting this one leaves "customPreviewScreenTutorialClose"
    /// available.
    /// </summary>
    public const string CUSTOM_PREVIEW_SCREEN_CLOSE = "customPreviewScreenClose";
    public const string SUB_SCREEN_CLOSE = "subScreenClose";
}

/// <summary>Placement ids of rewarded videos. The config and analytics events use these names, so their spelling must stay.</summary>
public static class RewardableVideoPlacements
{
    public const string TIME_SKIP_BUTTON = "timeSkipButton";
    public const string OFFLINE_XP_APPLY = "offlineXpApply";
    public const string FORTUNE_WHEEL_TRY_AGAIN = "fortuneWheelTryAgain";
    public const string BALOON_PRESENT = "baloonPresent";
    public const string REWARD_MODAL = "rewardModal";
    /// <summary>
    /// The value is spelled differently from the constant's name. Config entries must match the
    /// value, not the name.
    /// </summary>
    public const string NOT_ENOUGH_ENRGY_MODAL = "notEnoughtEnergyModal";
    public const string MINI_GAME_COMPLETE_MODAL = "miniGameCompleteModal";
    /// <summary>
    /// The capital "RE" is part of the id, and an entry spelled "offerServiceReceiveByAds" would
    /// not match it.
    /// </summary>
    public const string OFFER_SERVICE_RECEIVE_BY_ADS = "offerServiceREceiveByAds";
    public const string SHOPS_SERVICE_PAY_PRICE = "shopsServicePayPrice";
    public const string PRESENT_SERVICE_CLAIM_PRESENT = "presentServiceClaimPresent";
    /// <summary>
    /// Separate from "plankResultReward", which GetRewardableVideoPlacements returns for Plank.
    /// Restricting one doesn't restrict the other.
    /// </summary>
    public const string PLANK_REWARD_BUTTON = "plankRewardButton";
    public const string GARDEN_TAKE_IT_BUTTON = "gardenTakeItButton";
    public const string GARDEN_GET_BADGE = "gardenGetBadge";
    public const string FOOD_BOX = "foodBox";
    /// <summary>
    /// This id and the five after it are the values that GetRewardableVideoPlacements returns. A
    /// new game needs both a constant and a case there, or its result is null.
    /// </summary>
    public const string MUSIC_AND_DANCE_RESULT_REWARD = "musicAndDanceResultReward";
    public const string STUFF_NINJA_RESULT_REWARD = "stuffNinjaResultReward";
    public const string PLANK_RESULT_REWARD = "plankResultReward";
    public const string STAIR_MASTER_RESULT_REWARD = "stairMasterResultReward";
    public const string BUBBLE_SMILE_RESULT_REWARD = "bubbleSmileResultReward";
    public const string SNAKE_RESULT_REWARD = "snakeResultReward";
    /// <summary>
    /// Despite the similar ending, this id belongs to no mini game and is not returned by
    /// GetRewardableVideoPlacements.
    /// </summary>
    public const string SHOP_RANDOM_EGG_RESULT_REWARD = "shopRandomEggResultReward";
    public const string EGG_SCREEN_EGG_OFFER_BUTTON = "eggScreenEggOfferButton";
    public const string GARDEN_MOVES_MODAL = "gardenMovesModal";
    public const string EGG_OPEN_ALL = "eggOpenAll";
    public const string SUB_PLAY_WALL = "subPlayWall";

    /// <summary>The placement of the bonus on a game's result screen; null for a game that has none.</summary>
    public static string? GetRewardableVideoPlacements(MiniGameType type) => type switch
    {
        MiniGameType.MusicAndDance => MUSIC_AND_DANCE_RESULT_REWARD,
        MiniGameType.StairMaster => STAIR_MASTER_RESULT_REWARD,
        MiniGameType.Plank => PLANK_RESULT_REWARD,
        MiniGameType.StuffNinja => STUFF_NINJA_RESULT_REWARD,
        MiniGameType.BubbleSmile => BUBBLE_SMILE_RESULT_REWARD,
        MiniGameType.Snake => SNAKE_RESULT_REWARD,
        _ => null,
    };
}
